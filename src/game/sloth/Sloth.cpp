/*
 * Owns the queues and the table of what they can run, and moves them forward in GetProgress, which
 * is called both for the steps of play and for the longer ones of an absence. In play the queues
 * run in their order, between a look for the player's changes and a new snapshot. In an absence
 * the fights come last, unless FightUntil is called for a part of them earlier. Where the dungeon
 * or work queue isn't moving, Execute goes on with what was selected by hand.
 */
#include "game/sloth/Sloth.h"

#include <algorithm>
#include <ranges>
#include <utility>

#include "engine/Frame.h"
#include "engine/Log.h"
#include "game/actions/Doppelganger.h"
#include "game/actions/LoopActions.h"
#include "game/clock/DiffRecorder.h"
#include "game/Main.h"
#include "game/sloth/ActionSlothables.h"
#include "game/stats/Stats.h"
#include "game/texts/Texts.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/QueueKind.h"
#include "kinds/generated/SlothKind.h"
#include "kinds/generated/SlothQueueLabelKind.h"
#include "kinds/generated/SlotKind.h"

// The queues must stand in the order of QueueId, because SelectedQueue and HoldsBack index them by
// Order. The callbacks refer to this object and its queues, so it must stay at its address.
Sloth::Sloth(Main& main)
    : _main(main),
      _queues{Queue(main, *this, DomainQueue::DungeonQueue, main.S.slothSave.dungeonQueue),
              Queue(main, *this, DomainQueue::LoopActionQueue, main.S.slothSave.loopActionQueue),
              Queue(main, *this, DomainQueue::OtherQueue, main.S.slothSave.otherQueue)} {
  AddActionSlothables(main, *this);

  Queue& dungeons = (*this)[DomainQueue::DungeonQueue];
  dungeons.OnNoneCanWork = [&main] {
    if (IDungeonProcessor* processor = main.doppelganger->dungeonProcessor) processor->Exit();
  };
  main.doppelganger->dungeonQueueIsMoving = [&dungeons] { return dungeons.Moving(); };
  main.doppelganger->workQueueIsMoving = [this] { return (*this)[DomainQueue::LoopActionQueue].Moving(); };
  main.doppelganger->workQueueHoldsBack = [this](LoopId work) { return HoldsBack(work); };
  // This waits for the start, because so far only the adapters of AddActionSlothables exist, and
  // lines with dungeons would be dropped as unknown. The snapshot comes after the dropping, so
  // that this doesn't count as a change by the player.
  main.atStart.Add("the queues", [this] {
    DropUnknownCells();
    _former.Note();
  });
  main.timing.Called50psList.Add("the queues", WhenAway::Elsewhere, [this] { GetProgress(PhysicsStep); });
  main.whileAway.activities.Add(TimePlace::sloth, [this](float seconds) { GetProgress(seconds); });
  main.whileAway.queueGoesOn = [this](QueueId kind) { return (*this)[kind].GoesOn(); };
}

bool Sloth::IsReleased() const { return _main.SR.released_element[ElementKind::parent_sloth]; }

void Sloth::Add(std::unique_ptr<ISlothable> slothable) {
  const SlothId id = slothable->Id();
  auto& ofKind = _slothables[static_cast<size_t>(id.Kind.Order)];
  const auto index = static_cast<size_t>(id.Index);
  // Indexes may come in any order: gaps hold null until they are filled, and a second adapter with
  // the same id replaces the first.
  if (index >= ofKind.size()) ofKind.resize(index + 1);
  ofKind[index] = std::move(slothable);
}

ISlothable* Sloth::Get(const SlothId& id) const {
  // A negative number from a save becomes a huge one in the cast, so the bounds check below turns
  // it away as well.
  const auto kind = static_cast<size_t>(id.Kind.Order), index = static_cast<size_t>(id.Index);
  return kind < _slothables.size() && index < _slothables[kind].size() ? _slothables[kind][index].get()
                                                                       : nullptr;
}

void Sloth::DropUnknownCells() {
  for (Queue& queue : _queues) {
    const auto isKnown = [this](const CellSetting& cell) { return Get(cell.SlothId) != nullptr; };
    if (std::ranges::all_of(queue.Cells(), isKnown)) continue;
    // A copy, since Remove erases from the vector that Cells refers to.
    const std::vector<CellSetting> cells = queue.Cells();
    for (const CellSetting& cell : cells) {
      if (isKnown(cell)) continue;
      Debug::Log("Sloth", "a queue held what doesn't exist: " + std::string(cell.SlothId.Kind.Name()) + " " +
                              std::to_string(cell.SlothId.Index));
      queue.Remove(cell.CellId);
    }
  }
}

// ---- Running

void Sloth::GetProgress(float seconds) {
  if (_main.PlayerIsHere()) {
    // Must come before the queues run, or their own progress would be mixed with what the player
    // has changed.
    _former.SeeChanges();
    for (Queue& queue : _queues) Execute(queue, seconds);
    return _former.Note();
  }
  // The loot of a long step of an absence may fill the stores at once: there, fights come last.
  _toFight = seconds;
  Execute((*this)[DomainQueue::OtherQueue], seconds);
  Execute((*this)[DomainQueue::LoopActionQueue], seconds);
  FightUntil(0);
}

// Fights until only `secondsLeft` of the step are left to fight. In a step of 100 seconds, a call
// with 40 fights for 60, a second call with 40 does nothing, and the final call with 0 fights for
// the other 40.
void Sloth::FightUntil(float secondsLeft) {
  if (const float seconds = _toFight - secondsLeft; seconds > 0) {
    // Set before the fights, so that a call from within them doesn't spend the same seconds again.
    _toFight = secondsLeft;
    Execute((*this)[DomainQueue::DungeonQueue], seconds);
  }
}

void Sloth::Execute(Queue& queue, float seconds) {
  // An exception in one queue must not stop the others.
  try {
    // An enabled dungeon or work queue without a line of its own kind isn't moving, so what was
    // selected by hand goes on and its other lines wait.
    if (queue.Moving()) {
      _workWasQueued |= queue.kind == DomainQueue::LoopActionQueue;
      queue.ExecuteAll(seconds);
    } else if (queue.kind == DomainQueue::DungeonQueue) {
      ExecuteDungeon(seconds);
    } else if (queue.kind == DomainQueue::LoopActionQueue) {
      // Only in the first step after the queue has stopped: its last work may still be selected in
      // the shared processor.
      if (std::exchange(_workWasQueued, false)) SelectWorkByHand();
      ExecuteLoopAction(seconds);
    }
  } catch (const std::exception& error) {
    // The rest of the step is lost for this queue, but it is tried again in the next. The name of
    // the current line is added if the queue is still enabled and has lines.
    std::string culprit(queue.kind.Name());
    if (const auto current = queue.GetCurrentCellInformation()) {
      if (const ISlothable* action = Get(current->Cell->SlothId)) culprit += " at " + action->Name();
    }
    Debug::Log(culprit, error.what());
  }
}

void Sloth::SelectWorkByHand() {
  LoopActionProcessor& processor = _main.loopActions->processor;
  // Comes first, so that nothing from the queue stays selected if the work chosen by hand doesn't
  // exist or isn't active.
  processor.Unselect();
  LoopAction* const byHand = (*_main.loopActions)[_main.SR.lastPlayedLoopAction];
  if (byHand && byHand->IsActive()) processor.Select(byHand);
}

void Sloth::ExecuteDungeon(float seconds) {
  IDungeonProcessor* processor = _main.doppelganger->dungeonProcessor;
  if (!processor) return;
  // Bounds the calculation when runs take next to no time: one second allows 250 runs, an hour
  // 900000.
  for (int runs = MostRunsIn(seconds); runs > 0; --runs) {
    const auto [isFinished, remaining] = processor->ExecuteOnceAutoRestart(seconds);
    if (!isFinished) return;
    seconds = remaining;
  }
}

void Sloth::ExecuteLoopAction(float seconds) {
  LoopActionProcessor& processor = _main.loopActions->processor;
  // A longer step of an absence repeats what a minute or a hundred runs have brought, until a store is full.
  constexpr float Minute = 60;
  constexpr int Runs = 100;
  const bool isLong = !_main.PlayerIsHere() && seconds > Minute;
  DiffRecorder changes(*_main.gameParameters);
  float begun = seconds;
  if (isLong) changes.Start();
  const int most = isLong ? 5 * Runs : MostRunsIn(seconds);
  for (int runs = 1; runs <= most; ++runs) {
    const auto [isFinished, remaining] = processor.ExecuteOnce(seconds);
    if (!isFinished) return;
    seconds = remaining;
    // With 3600 seconds and runs of 1 second, the first sample ends after 60 runs. The other 3540
    // seconds would be 59 repeats; if only 20 are possible, 1200 seconds are taken off and real
    // runs go on with 2340. With runs of 0.1 seconds, the sample ends at the hundredth run, after
    // 10 seconds.
    if (const float passed = begun - seconds; isLong && (passed >= Minute || runs % Runs == 0)) {
      seconds -= static_cast<float>(changes.Repeat(seconds / passed, false)) * passed;
      begun = seconds;
      // Starts a new sample, so that the next repeat covers only the runs that come after this
      // one.
      changes.Start();
    }
  }
}

// ---- Selecting queues

Queue& Sloth::SelectedQueue() {
  const int selected = _main.S.slothSave.selectedQueue.Order;
  // The number comes from the save, so one that is out of range selects the first queue.
  return _queues[selected >= 0 && selected < QueueId::Length ? selected : 0];
}

void Sloth::Select(QueueId kind) { _main.S.slothSave.selectedQueue = kind; }

void Sloth::SelectNeighbour(int step) {
  // Length is added because % keeps the sign in C++: with three queues, a step of -1 from the
  // first gives (0 - 1 + 3) % 3 = 2, the last. The step must not be below -Length.
  Select(QueueId((SelectedQueue().kind.Order + step + QueueId::Length) % QueueId::Length));
}

Queue& Sloth::ProperQueue(const SlothId& id) {
  if (id.Kind == SlothKind::dungeon) return (*this)[DomainQueue::DungeonQueue];
  if (id.Kind == SlothKind::loopAction) return (*this)[DomainQueue::LoopActionQueue];
  // So instant actions and story steps may also stand in the dungeon or work queue, if that one is
  // selected.
  return _main.S.slothSave.toAssignOtherQueueAlways ? (*this)[DomainQueue::OtherQueue] : SelectedQueue();
}

void Sloth::SetAssignOtherQueueAlways(bool isOn) { _main.S.slothSave.toAssignOtherQueueAlways = isOn; }

Queue* Sloth::FindQueue(std::string_view cellId) {
  const auto found =
      std::ranges::find_if(_queues, [&](const Queue& queue) { return queue.IndexOf(cellId) >= 0; });
  return found == _queues.end() ? nullptr : &*found;
}

const CellSetting* Sloth::FindCell(const SlothId& id) const {
  for (const Queue& queue : _queues) {
    // The pointer leads into the queue's own vector and holds only until its lines change.
    if (const CellSetting* cell = queue.Find(id)) return cell;
  }
  return nullptr;
}

int Sloth::SumAllCellCount() const {
  size_t sum = 0;
  for (const Queue& queue : _queues) sum += queue.Cells().size();
  return static_cast<int>(sum);
}

int Sloth::GetMaxQueueSlotCount() const { return _main.stats->Slots(SlotKind::slothQueueSlot); }

void Sloth::SwitchAll() {
  // Decided once before the loop, since the first queue switched on would change the answer for
  // the next. If at least one queue is on, all are switched off.
  const bool toStart = ShouldStartNext();
  for (Queue& queue : _queues) queue.SetEnabled(toStart);
}

void Sloth::SwitchSelectedByKey() {
  if (!_main.S.slothSave.enablePlayShortcut) return;
  Queue& queue = SelectedQueue();
  queue.SetEnabled(!queue.Enabled());
}

void Sloth::SetEnablePlayShortcut(bool isOn) { _main.S.slothSave.enablePlayShortcut = isOn; }

bool Sloth::HoldsBack(LoopId work) const {
  const Queue& queue = _queues[DomainQueue::LoopActionQueue.Order];
  // Also true for the work of the current line while that can't be executed, since Runs asks for
  // both.
  return queue.Moving() && !queue.Runs({SlothKind::loopAction, work.Order});
}

bool Sloth::ShouldStartNext() const {
  return std::ranges::none_of(_queues, [](const Queue& queue) { return queue.Enabled(); });
}

const std::string& Sloth::FullName(QueueId kind) {
  // Indexed by Order, so the labels must stand in the order of QueueId, here and in SimpleName.
  constexpr SlothQueueLabelId names[] = {DomainSlothQueueLabel::dungeonQueue,
                                         DomainSlothQueueLabel::loopQueue, DomainSlothQueueLabel::otherQueue};
  return Name(names[kind.Order]);
}

const std::string& Sloth::SimpleName(QueueId kind) {
  constexpr SlothQueueLabelId names[] = {DomainSlothQueueLabel::shortDungeonQueue,
                                         DomainSlothQueueLabel::shortLoopQueue,
                                         DomainSlothQueueLabel::shortOtherQueue};
  return Name(names[kind.Order]);
}

std::string Sloth::Describe(const std::vector<CellSetting>& cells) const {
  constexpr int MAX_LINE_COUNT = 16;
  std::string text;
  int lines = 0;
  for (const CellSetting& cell : cells) {
    const ISlothable* action = Get(cell.SlothId);
    if (!action) continue;
    if (!text.empty()) text += '\n';
    // The seventeenth known action ends the text with dots. Unknown ones are left out above and
    // don't count.
    if (++lines > MAX_LINE_COUNT) return text + "\n...";
    text += "-" + action->Name();
  }
  return text;
}
