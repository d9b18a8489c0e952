#include "game/sloth/Sloth.h"

#include <algorithm>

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
  main.atStart.Add("the queues", [this] { DropUnknownCells(); });
  main.timing.Called50psList.Add("the queues", [this] { GetProgress(PhysicsStep); });
  main.whileAway.activities.Add(TimePlace::sloth, [this](float seconds) { GetProgress(seconds); });
  main.whileAway.purchases.Add(
      TimePlace::sloth,
      [this](float) {
        for (Queue& queue : _queues) queue.ExecuteNotExtrapolated();
      },
      [this] { return std::ranges::any_of(_queues, &Queue::Moving); });
}

bool Sloth::IsReleased() const { return _main.SR.released_element[ElementKind::parent_sloth]; }

void Sloth::Add(std::unique_ptr<ISlothable> slothable) {
  const SlothId id = slothable->Id();
  _slothables[id] = std::move(slothable);
}

ISlothable* Sloth::Get(const SlothId& id) const {
  const auto found = _slothables.find(id);
  return found == _slothables.end() ? nullptr : found->second.get();
}

void Sloth::DropUnknownCells() {
  for (Queue& queue : _queues) {
    const std::vector<CellSetting> cells = queue.Cells();
    for (const CellSetting& cell : cells) {
      if (Get(cell.SlothId)) continue;
      Debug::Log("Sloth", "a queue held what doesn't exist: " + std::string(cell.SlothId.Kind.Name()) + " " +
                              std::to_string(cell.SlothId.Index));
      queue.Remove(cell.CellId);
    }
  }
}

// ---- Running

void Sloth::GetProgress(float seconds) {
  for (Queue& queue : _queues) {
    // An exception in one queue must not stop the others.
    try {
      _main.diffRecorder->ResetOngoingDiff();
      if (queue.Moving())
        queue.ExecuteAll(seconds);
      else if (queue.kind == DomainQueue::DungeonQueue)
        ExecuteDungeon(seconds);
      else if (queue.kind == DomainQueue::LoopActionQueue)
        ExecuteLoopAction(seconds);
    } catch (const std::exception& error) {
      std::string culprit(queue.kind.Name());
      if (const auto current = queue.GetCurrentCellInformation()) {
        if (const ISlothable* action = Get(current->Cell->SlothId)) culprit += " at " + action->Name();
      }
      Debug::Log(culprit, error.what());
    }
  }
}

void Sloth::ExecuteDungeon(float seconds) {
  IDungeonProcessor* processor = _main.doppelganger->dungeonProcessor;
  if (!processor) return;
  for (int runs = MostRunsIn(seconds); runs > 0; --runs) {
    const DungeonId dungeon = processor->CurrentDungeon();
    const auto [isFinished, remaining] = processor->ExecuteOnceAutoRestart(seconds);
    if (dungeon != DungeonId())
      _main.diffRecorder->RecordDiff({SlothKind::dungeon, dungeon.Order}, false, this, isFinished);
    if (!isFinished) return;
    seconds = remaining;
  }
}

void Sloth::ExecuteLoopAction(float seconds) {
  LoopActionProcessor& processor = _main.loopActions->processor;
  for (int runs = MostRunsIn(seconds); runs > 0 && processor.Selected(); --runs) {
    const SlothId work{SlothKind::loopAction, processor.Selected()->kind.Order};
    const auto [isFinished, remaining] = processor.ExecuteOnce(seconds);
    _main.diffRecorder->RecordDiff(work, false, this, isFinished);
    if (!isFinished) return;
    seconds = remaining;
  }
}

double Sloth::RunsLeft(const SlothId& id) const {
  if (id.Kind == SlothKind::dungeon) {
    const IDungeonProcessor& processor = *_main.doppelganger->dungeonProcessor;
    return processor.CurrentDungeon().Order == id.Index && processor.RepeatsWhileAway() ? EndlessRuns : 0;
  }
  const LoopAction* work = _main.loopActions->processor.Selected();
  return work && work->kind.Order == id.Index && work->IsActive() && work->MeetsRestrictions() ? EndlessRuns
                                                                                               : 0;
}

// ---- Selecting queues

Queue& Sloth::SelectedQueue() {
  const int selected = _main.S.slothSave.selectedQueue.Order;
  return _queues[selected >= 0 && selected < QueueId::Length ? selected : 0];
}

void Sloth::Select(QueueId kind) { _main.S.slothSave.selectedQueue = kind; }

void Sloth::SelectNeighbour(int step) {
  Select(QueueId((SelectedQueue().kind.Order + step + QueueId::Length) % QueueId::Length));
}

Queue& Sloth::ProperQueue(const SlothId& id) {
  if (id.Kind == SlothKind::dungeon) return (*this)[DomainQueue::DungeonQueue];
  if (id.Kind == SlothKind::loopAction) return (*this)[DomainQueue::LoopActionQueue];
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
  const bool toStart = ShouldStartNext();
  for (Queue& queue : _queues) queue.SetEnabled(toStart);
}

void Sloth::SwitchSelectedByKey() {
  if (!_main.S.slothSave.enablePlayShortcut) return;
  Queue& queue = SelectedQueue();
  queue.SetEnabled(!queue.Enabled());
}

void Sloth::SetEnablePlayShortcut(bool isOn) { _main.S.slothSave.enablePlayShortcut = isOn; }

bool Sloth::ShouldStartNext() const {
  return std::ranges::none_of(_queues, [](const Queue& queue) { return queue.Enabled(); });
}

const std::string& Sloth::FullName(QueueId kind) {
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
    if (++lines > MAX_LINE_COUNT) return text + "\n...";
    text += "-" + action->Name();
  }
  return text;
}
