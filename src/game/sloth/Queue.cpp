#include "game/sloth/Queue.h"

#include <algorithm>
#include <stdexcept>
#include <utility>

#include "engine/Cast.h"
#include "engine/Frame.h"
#include "game/Main.h"
#include "game/sloth/Sloth.h"
#include "kinds/generated/QueueKind.h"
#include "kinds/generated/SlothKind.h"

int MostRunsIn(float seconds) { return std::max(Saturate<int>(250.0 * seconds), 5); }

float CurrentCellResult::GetProgressPercent() const {
  return (static_cast<float>(CurrentCount) + CurrentProgressForEach) / static_cast<float>(Cell->Count.Count);
}

Queue::Queue(Main& main, const Sloth& sloth, QueueId a_kind, QueueSave& save)
    : kind(a_kind), _main(main), _sloth(sloth), _save(save) {
  RepairCells(_save.cells);
}

void Queue::SetEnabled(bool enabled) {
  if (enabled == _save.moving) return;
  _save.moving = enabled;
  Restart();
}

bool Queue::Moving() const {
  if (!Enabled()) return false;
  // Without such a line, the dungeon or the work that the player has selected by hand goes on.
  if (kind == DomainQueue::DungeonQueue) return Contains(SlothKind::dungeon);
  if (kind == DomainQueue::LoopActionQueue) return Contains(SlothKind::loopAction);
  return true;
}

// ---- The lines

int Queue::IndexOf(std::string_view cellId) const {
  const auto found = std::ranges::find(_save.cells, cellId, &CellSetting::CellId);
  return found == _save.cells.end() ? -1 : static_cast<int>(found - _save.cells.begin());
}

const CellSetting* Queue::Find(const SlothId& id) const {
  const auto found = std::ranges::find(_save.cells, id, &CellSetting::SlothId);
  return found == _save.cells.end() ? nullptr : &*found;
}

bool Queue::Contains(SlothKindId slothKind) const {
  return std::ranges::any_of(_save.cells,
                             [=](const CellSetting& cell) { return cell.SlothId.Kind == slothKind; });
}

void Queue::Add(CellSetting cell) {
  _save.cells.push_back(std::move(cell));
  Restart();
}

void Queue::Update(std::string_view previousCellId, CellSetting cell) {
  const int index = IndexOf(previousCellId);
  if (index < 0) return Add(std::move(cell));
  _save.cells[index] = std::move(cell);
  Restart();
}

bool Queue::Remove(std::string_view cellId) {
  const int index = IndexOf(cellId);
  if (index < 0) return false;
  _save.cells.erase(_save.cells.begin() + index);
  Restart();
  return true;
}

void Queue::ChangeOrder(std::string_view cellId1, std::string_view cellId2) {
  const int index1 = IndexOf(cellId1), index2 = IndexOf(cellId2);
  if (index1 < 0 || index2 < 0) return;
  std::swap(_save.cells[index1], _save.cells[index2]);
  Restart();
}

void Queue::OverrideAll(std::vector<CellSetting> cells) {
  _save.cells = std::move(cells);
  Restart();
}

// ---- Running

void Queue::Restart() {
  Begin(0);
  _hasComeRound = false;
  if (Enabled()) OnBegunAnew();
}

void Queue::Begin(size_t place) {
  _place = place;
  _finished = 0;
  _extrapolated = 0;
}

// Returns false if the queue has ended.
bool Queue::MoveOn() {
  if (!EnableLoop()) _main.diffRecorder->MarkOutdated();
  if (_place + 1 < _save.cells.size()) {
    Begin(_place + 1);
  } else if (EnableLoop()) {
    _hasComeRound = true;
    Begin(0);
  } else {
    SetEnabled(false);
    return false;
  }
  return true;
}

// When a story step can't be done again, the step after it replaces it in the queue.
bool Queue::ReplaceByReserved(const ISlothable& finished) {
  const SlothId next = finished.NextReservedId();
  if (next == SlothId() || finished.Available()) return false;
  const ISlothable* successor = _sloth.Get(next);
  if (!successor || !successor->Available()) return false;
  _save.cells[_place] = NewCell(next);
  _finished = 0;
  return true;
}

bool Queue::CanExecute(const CellSetting& cell) const {
  const ISlothable* action = _sloth.Get(cell.SlothId);
  return action && action->CanExecute() && (action->CanWorkInOffline() || _main.executedOfflineBonus);
}

void Queue::ExecuteAll(float seconds) {
  const float given = seconds;
  // The limit is reached only if runs take next to no time.
  for (int runs = MostRunsIn(seconds); seconds > 0; --runs) {
    if (runs == 0) {
      if (seconds == given) throw std::runtime_error("Sloth has got stuck.");
      return;
    }
    if (std::ranges::none_of(_save.cells, [this](const CellSetting& cell) { return CanExecute(cell); })) {
      if (!_save.cells.empty()) OnNoneCanWork();
      return;
    }
    while (!CanExecute(_save.cells[_place])) {
      if (!EnableSkip() || !MoveOn()) return;
    }

    ISlothable& action = *_sloth.Get(_save.cells[_place].SlothId);
    const ExecuteOnceResult result = action.ExecuteOnce(seconds);
    if (result.ToCancel) {
      // It has replaced this queue. The rest of the physics step is lost.
      seconds = result.RemainingTime - PhysicsStep;
      continue;
    }
    seconds = result.RemainingTime;
    Record(action, result.Finished);
    if (!result.Finished || ++_finished < _save.cells[_place].Count.Count) continue;
    action.OnAllFinished();
    if (!ReplaceByReserved(action) && !MoveOn()) return;
  }
}

std::optional<CurrentCellResult> Queue::GetCurrentCellInformation() const {
  if (!Enabled() || _save.cells.empty()) return std::nullopt;
  const CellSetting& cell = _save.cells[_place];
  const ISlothable* action = _sloth.Get(cell.SlothId);
  return CurrentCellResult{&cell, _finished, action ? action->ProgressItSelf() : 0};
}

// ---- While the player is away

void Queue::Record(const ISlothable& action, bool isFinished) {
  DiffRecorder& recorder = *_main.diffRecorder;
  if (action.CanBeExtrapolated())
    return recorder.RecordDiff(action.Id(), action.ToStopWhenMaxedOnOfflineBonus(), this, isFinished);
  recorder.ResetOngoingDiff();
  if (!EnableLoop()) recorder.MarkOutdated();  // this line must be played to get to the next one
}

// Whether the queue is running and not waiting at a line that it may not skip.
bool Queue::GoesOn() const { return Moving() && (EnableSkip() || CanExecute(_save.cells[_place])); }

double Queue::RunsLeft(const SlothId& id) const {
  if (!GoesOn() || !Find(id) || !_sloth.Get(id)->Available()) return 0;
  const CellSetting& cell = _save.cells[_place];
  const ISlothable* current = _sloth.Get(cell.SlothId);
  // While it fails in a fight that it has never won, it doesn't reach its other lines.
  if (!_hasComeRound && _finished == 0 && current && current->IsFailing())
    return cell.SlothId == id ? EndlessRuns : 0;
  if (EnableLoop()) return EndlessRuns;
  // Without repetition: only the rest of the current line, since the speed of the others is unknown.
  return cell.SlothId == id ? cell.Count.Count - _finished - _extrapolated : 0;
}

ResourceId Queue::SelfRestored(const SlothId& id) const { return _sloth.Get(id)->SelfRestored(); }

void Queue::OnExtrapolated(const SlothId& id, double runs) {
  if (EnableLoop() || (_finished == 0 && _sloth.Get(id)->IsFailing())) return;
  _extrapolated += runs;
  const auto whole = static_cast<uint32_t>(_extrapolated + 1e-6);  // at most the line's count
  _extrapolated -= whole;
  _finished += whole;
  if (_finished < _save.cells[_place].Count.Count) return;
  _sloth.Get(id)->OnAllFinished();
  MoveOn();
}

void Queue::ExecuteNotExtrapolated() {
  if (!EnableLoop() || !GoesOn()) return;
  for (const CellSetting& cell : _save.cells) {
    ISlothable* action = _sloth.Get(cell.SlothId);
    if (action && !action->CanBeExtrapolated() && CanExecute(cell))
      action->ExecuteOnce(OneTime_Slothable::INTERVAL);
  }
}
