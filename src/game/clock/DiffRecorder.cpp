#include "game/clock/DiffRecorder.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "kinds/generated/SlothKind.h"

namespace {

constexpr double SmallestChange = 0.001;

}  // namespace

void DiffRecorder::Start() {
  _isRecording = true;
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

void DiffRecorder::RecordDiff(const SerializableSlothId& id, bool toStop) {
  if (!_isRecording) return;
  GameParameters::Row now = _parameters.CurrentState();
  auto activity = std::ranges::find_if(_activities, [&](const Activity& each) { return each.id == id; });
  if (activity == _activities.end())
    activity = _activities.insert(activity, {id, toStop, GameParameters::Row(now.size())});

  for (size_t i = 0; i < now.size(); i++) {
    const double change = now[i] - _last[i];
    if (std::abs(change) >= SmallestChange) activity->diff[i] += change;
  }
  if (id.Kind == SlothKind::dungeon) GameParameters::KeepOnlyFights(activity->diff);
  _last = std::move(now);
}
