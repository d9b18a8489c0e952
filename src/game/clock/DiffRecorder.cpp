#include "game/clock/DiffRecorder.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace {

constexpr double SmallestChange = 0.001;

}  // namespace

void DiffRecorder::Start() {
  _isRecording = true;
  _isOutdated = false;
  _activities.clear();
  ResetOngoingDiff();
}

std::vector<DiffRecorder::Activity> DiffRecorder::Finish() {
  _isRecording = false;
  return std::exchange(_activities, {});
}

void DiffRecorder::ResetOngoingDiff() {
  if (_isRecording) _last = _parameters.CurrentState();
}

void DiffRecorder::RecordDiff(const SerializableSlothId& id, bool toStop, IWorker* worker, bool isFinished) {
  if (!_isRecording) return;
  GameParameters::Row now = _parameters.CurrentState();
  auto activity = std::ranges::find_if(
      _activities, [&](const Activity& each) { return each.id == id && each.worker == worker; });
  if (activity == _activities.end())
    activity = _activities.insert(activity, {id, toStop, worker, GameParameters::Row(now.size())});

  if (isFinished) ++activity->runs;
  for (size_t i = 0; i < now.size(); i++) {
    const double change = now[i] - _last[i];
    if (!(std::abs(change) >= SmallestChange)) continue;
    activity->diff[i] += change;
    if (!isFinished) activity->isDivisible = true;
  }
  _last = std::move(now);
}
