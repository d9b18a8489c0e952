#include "game/sloth/Queue.h"

#include <algorithm>
#include <limits>
#include <stdexcept>
#include <utility>

#include "engine/Cast.h"
#include "engine/Frame.h"
#include "game/clock/DiffRecorder.h"
#include "game/Main.h"
#include "game/resources/Resources.h"
#include "game/sloth/Sloth.h"
#include "kinds/generated/QueueKind.h"
#include "kinds/generated/SlothKind.h"

namespace {

constexpr float LongStep = 3;  // seconds. Absences of up to eight hours have shorter ones
constexpr int RunsOfPart = 16;

bool AreSame(const std::vector<CellSetting>& some, const std::vector<CellSetting>& others) {
  return std::ranges::equal(some, others, [](const CellSetting& a, const CellSetting& b) {
    return a.SlothId == b.SlothId && a.CellId == b.CellId && a.Count == b.Count;
  });
}

}  // namespace

// What a queue has done since a moment of a long step, which the rest of the step repeats.
struct Queue::Part {
  Part(const Queue& queue, float a_secondsLeft, int a_runsLeft)
      : changes(*queue._main.gameParameters),
        cells(queue._save.cells),
        place(queue._place),
        finished(queue._finished),
        linesBegun(queue._linesBegun),
        secondsLeft(a_secondsLeft),
        secondsToFight(queue._sloth.SecondsToFight()),
        runsLeft(a_runsLeft) {
    changes.Start();
  }

  DiffRecorder changes;
  std::vector<CellSetting> cells;
  uint32_t place;
  uint32_t finished;
  int64_t linesBegun;
  float secondsLeft, secondsToFight;
  int runsLeft;
  bool canBeRepeated = true;
};

int MostRunsIn(float seconds) { return std::max(Saturate<int>(250.0 * seconds), 5); }

float CurrentCellResult::GetProgressPercent() const {
  return (static_cast<float>(CurrentCount) + CurrentProgressForEach) / static_cast<float>(Cell->Count.Count);
}

Queue::Queue(Main& main, Sloth& sloth, QueueId a_kind, QueueSave& save)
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

bool Queue::Runs(const SlothId& id) const {
  return Moving() && _save.cells[_place].SlothId == id && CanExecute(_save.cells[_place]);
}

bool Queue::GoesOn() const {
  if (!Moving() || _save.cells.empty()) return false;
  return CanExecute(_save.cells[_place]) ||
         (EnableSkip() &&
          std::ranges::any_of(_save.cells, [this](const CellSetting& cell) { return CanExecute(cell); }));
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

bool Queue::GoesOn(const FormerActivity& since) const {
  const QueueSave& lines = since.lines;
  return lines.cells == _save.cells && lines.moving == _save.moving && lines.enableLoop == _save.enableLoop;
}

void Queue::Note(FormerActivity& now) const {
  if (now.lines != _save) now.lines = _save;
  now.place = _place;
  now.finished = _finished;
}

void Queue::Exchange(FormerActivity& other) {
  if (other.goesOn) return std::swap(_save.enableSkip, other.lines.enableSkip);
  std::swap(_save, other.lines);
  std::swap(_place, other.place);
  std::swap(_finished, other.finished);
  ++_linesBegun;
  if (_place >= _save.cells.size()) Begin(0);
}

// ---- Running

void Queue::Restart() {
  Begin(0);
  if (Enabled()) OnBegunAnew();
}

void Queue::Begin(uint32_t place) {
  _place = place;
  _finished = 0;
  ++_linesBegun;
}

// Returns false if the queue has ended.
bool Queue::MoveOn() {
  if (_place + 1 < _save.cells.size()) {
    Begin(_place + 1);
  } else if (EnableLoop()) {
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
  return action && action->CanExecute() && (action->CanWorkInOffline() || _main.PlayerIsHere());
}

// Whether the current line lets others run when it can't pay. Then what regenerates meanwhile comes later.
bool Queue::GivesWay() const {
  const SlothId current = _save.cells[_place].SlothId;
  return EnableSkip() && current.Kind != SlothKind::loopAction &&
         std::ranges::any_of(_save.cells, [&](const CellSetting& cell) {
           return !(cell.SlothId == current) && CanExecute(cell);
         });
}

void Queue::ExecuteAll(float seconds) {
  const float given = seconds;
  const bool isLong = !_main.PlayerIsHere() && seconds > LongStep;
  std::optional<Part> line, lap;  // of a long step
  // In play the limit is reached only if runs take next to no time.
  int runs = isLong ? 10 * RunsOfPart : MostRunsIn(seconds);
  int64_t checkedLine = -1;
  bool givesWay = false;
  const auto keepSurplusIfLineGivesWay = [&] {
    if (std::exchange(checkedLine, _linesBegun) != _linesBegun) givesWay = GivesWay();
    _main.resources->KeepSurplus(givesWay);
  };
  float elapsed = 0;  // since resources have last regenerated
  for (; seconds > 0; --runs) {
    if (runs == 0) {
      if (seconds == given) throw std::runtime_error("Sloth has got stuck.");
      return;
    }
    if (_save.cells.empty()) return;
    if (isLong) {
      RepeatLap(lap, seconds, runs);
      keepSurplusIfLineGivesWay();
      RepeatLine(line, seconds, runs);
      _main.resources->KeepSurplus(false);
      if (!(seconds > 0)) return;
    }
    if (!CanExecute(_save.cells[_place])) {
      if (std::ranges::none_of(_save.cells, [this](const CellSetting& cell) { return CanExecute(cell); }))
        return OnNoneCanWork();
      do {
        if (!EnableSkip() || !MoveOn()) return;
      } while (!CanExecute(_save.cells[_place]));
    }

    ISlothable& action = *_sloth.Get(_save.cells[_place].SlothId);
    if (isLong) keepSurplusIfLineGivesWay();  // perhaps another line than before
    const ExecuteOnceResult result = action.ExecuteOnce(seconds);
    _main.resources->KeepSurplus(false);
    if (isLong && (elapsed += seconds - result.RemainingTime) >= 1)
      _main.resources->Elapse(std::exchange(elapsed, 0.f));
    if (line) line->canBeRepeated &= action.CanBeExtrapolated();
    if (lap) lap->canBeRepeated &= action.CanBeExtrapolated();
    if (result.ToCancel) {
      // It has replaced this queue. The rest of the physics step is lost.
      seconds = result.RemainingTime - PhysicsStep;
      if (!Moving()) return;
      if (lap && lap->place != 0) lap.reset();  // it will always begin at the first line now
      continue;
    }
    seconds = result.RemainingTime;
    if (!result.Finished || ++_finished < _save.cells[_place].Count.Count) continue;
    action.OnAllFinished();
    if (!ReplaceByReserved(action) && !MoveOn()) return;
  }
}

// ---- In a long step of an absence

// The runs of a long line, except for the last, which is a real one.
void Queue::RepeatLine(std::optional<Part>& line, float& seconds, int runsLeft) {
  const uint32_t count = _save.cells[_place].Count.Count;
  if (line && line->linesBegun == _linesBegun) {
    const uint32_t runs = _finished - line->finished;
    if (runs < RunsOfPart) return;
    const double times = Repeat(*line, seconds, (count - _finished - 1.0) / runs);
    _finished += static_cast<uint32_t>(times * runs);
  }
  line.reset();
  if (count - _finished > 2 * RunsOfPart) line.emplace(*this, seconds, runsLeft);
}

// All lines, when the queue has come round to where it began, also by way of templates.
void Queue::RepeatLap(std::optional<Part>& lap, float& seconds, int runsLeft) {
  if (_finished > 0) return;
  if (lap) {
    if (lap->runsLeft - runsLeft < RunsOfPart || lap->linesBegun == _linesBegun || lap->place != _place ||
        !AreSame(lap->cells, _save.cells))
      return;
    Repeat(*lap, seconds, std::numeric_limits<double>::infinity());
  }
  lap.emplace(*this, seconds, runsLeft);
}

// Returns how often that was possible.
double Queue::Repeat(Part& part, float& seconds, double atMost) const {
  const float length = part.secondsLeft - seconds;
  if (!part.canBeRepeated || !(length > 0)) return 0;
  const double times =
      part.changes.Repeat(std::min<double>(seconds / length, atMost), kind == DomainQueue::DungeonQueue);
  const auto repeated = static_cast<float>(times * length);
  seconds -= repeated;
  // A template that it has loaded has interrupted the fights, and will do so again.
  if (kind != DomainQueue::DungeonQueue && _sloth.SecondsToFight() < part.secondsToFight)
    _sloth.SkipFights(repeated);
  return times;
}

std::optional<CurrentCellResult> Queue::GetCurrentCellInformation() const {
  if (!Enabled() || _save.cells.empty()) return std::nullopt;
  const CellSetting& cell = _save.cells[_place];
  const ISlothable* action = _sloth.Get(cell.SlothId);
  return CurrentCellResult{&cell, _finished, action ? action->ProgressItSelf() : 0};
}
