#include "game/sloth/Queue.h"

#include <algorithm>
#include <stdexcept>
#include <utility>

#include "game/clock/DiffRecorder.h"
#include "game/Main.h"
#include "game/sloth/Sloth.h"
#include "kinds/generated/QueueKind.h"
#include "kinds/generated/SlothKind.h"

namespace {

// An action that says the same again and again and uses no time would never end.
class StuckChecker {
 public:
  void AddResult(const ExecuteOnceResult& result) {
    _count = result == _last ? _count + 1 : 1;
    _last = result;
    if (_count >= COUNT_OF_STUCK) throw std::runtime_error("Sloth has got stuck.");
  }

 private:
  static constexpr int COUNT_OF_STUCK = 3;
  std::optional<ExecuteOnceResult> _last;
  int _count = 0;
};

}  // namespace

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
  // Without a dungeon on its list, the player's own choice of dungeon goes on; so with work.
  if (kind == DomainQueue::DungeonQueue) return Contains(SlothKind::dungeon);
  if (kind == DomainQueue::LoopActionQueue) return Contains(SlothKind::loopAction);
  return true;
}

// ---- Its lines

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

// ---- At work

void Queue::Restart() {
  _place = -1;
  if (Enabled()) OnBegunAnew();
}

void Queue::Begin(size_t place) {
  _place = static_cast<int>(place);
  _finished = 0;
}

// False: that was the last line.
bool Queue::MoveOn() {
  const size_t next = static_cast<size_t>(_place) + 1;
  if (next < _save.cells.size()) {
    Begin(next);
  } else if (EnableLoop()) {
    Begin(0);
  } else {
    SetEnabled(false);
    return false;
  }
  return true;
}

// A story goes on by itself: the next step takes the place of the one that is done for good.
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
  if (_save.cells.empty()) return;
  if (_place < 0) Begin(0);

  // Lines that can be done but take no time could pass the turn to each other for ever.
  size_t turnsWithoutTime = 0;
  while (seconds > 0 && turnsWithoutTime <= 2 * _save.cells.size()) {
    if (std::ranges::none_of(_save.cells, [this](const CellSetting& cell) { return CanExecute(cell); }))
      return OnNoneCanWork();

    if (!CanExecute(_save.cells[_place])) {
      if (!EnableSkip() || !MoveOn()) return;
      ++turnsWithoutTime;
      continue;
    }
    const ISlothable& action = *_sloth.Get(_save.cells[_place].SlothId);
    const ExecuteResult result = Execute(seconds);
    if (result.ToCancel) return;
    turnsWithoutTime = result.RemainingTime < seconds ? 0 : turnsWithoutTime + 1;
    seconds = result.RemainingTime;
    if (result.Finished && !ReplaceByReserved(action) && !MoveOn()) return;
  }
}

Queue::ExecuteResult Queue::Execute(float seconds) {
  const CellSetting& cell = _save.cells[_place];
  const uint32_t count = cell.Count.Count;
  ISlothable& action = *_sloth.Get(cell.SlothId);
  StuckChecker stuckChecker;
  while (seconds > 0 && _finished < count) {
    if (!CanExecute(_save.cells[_place])) {
      _main.diffRecorder->ResetOngoingDiff();
      return {false, seconds, false};
    }
    const ExecuteOnceResult result = action.ExecuteOnce(seconds);
    seconds = result.RemainingTime;
    // It may have changed this very queue: a template does.
    if (result.ToCancel || _place < 0) return {true, seconds, true};
    stuckChecker.AddResult(result);
    if (!result.Finished) continue;
    ++_finished;
    if (action.Available())
      _main.diffRecorder->RecordDiff(action.Id(), action.ToStopWhenMaxedOnOfflineBonus());
    else
      _main.diffRecorder->ResetOngoingDiff();
    if (_finished >= count) action.OnAllFinished();
  }
  return {_finished >= count, seconds, false};
}

std::optional<CurrentCellResult> Queue::GetCurrentCellInformation() const {
  if (_place < 0 || !Enabled()) return std::nullopt;
  const CellSetting& cell = _save.cells[_place];
  const ISlothable* action = _sloth.Get(cell.SlothId);
  return CurrentCellResult{&cell, _finished, action ? action->ProgressItSelf() : 0};
}
