#pragma once

#include <array>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "game/sloth/FormerActivities.h"
#include "game/sloth/Queue.h"

struct Main;

// The automation: three queues, for dungeons, for work and for everything else. It also runs the work and the
// dungeon that the player has selected by hand, while no queue replaces them.
class Sloth final {
 public:
  explicit Sloth(Main& main);
  Sloth(const Sloth&) = delete;

  bool IsReleased() const;  // before that no queue can be switched on

  // Registers what can be in queues. Replaces an adapter with the same id.
  void Add(std::unique_ptr<ISlothable> slothable);
  ISlothable* Get(const SlothId& id) const;  // nullptr: not in the content
  void DropUnknownCells();                   // removes lines that are not in the content

  void GetProgress(float seconds);
  // A template is about to replace the queues, with so much of a step left. In an absence, whose steps are
  // long, the fights first get the time until now.
  void FightUntil(float secondsLeft);
  void SelectWorkByHand();  // in place of that of the work queue
  float SecondsToFight() const { return _toFight; }
  void SkipFights(float seconds) { _toFight -= seconds; }  // they have been repeated with a queue's work

  Queue& operator[](QueueId kind) { return _queues[kind.Order]; }
  std::array<Queue, 3>& Queues() { return _queues; }
  Queue& SelectedQueue();  // the one that is shown
  void Select(QueueId kind);
  void SelectNeighbour(int step);  // -1: the previous one, +1: the next; wraps around
  // The queue for new lines of this kind.
  Queue& ProperQueue(const SlothId& id);
  // Off: what is neither a dungeon nor work goes to the selected queue.
  void SetAssignOtherQueueAlways(bool isOn);
  // nullptr if there is no such line.
  Queue* FindQueue(std::string_view cellId);
  const CellSetting* FindCell(const SlothId& id) const;

  // The limit on the number of lines holds for all queues together.
  int SumAllCellCount() const;
  int GetMaxQueueSlotCount() const;
  bool CanAdd() const { return SumAllCellCount() < GetMaxQueueSlotCount(); }
  // Starts all queues if none is on, and else stops them.
  void SwitchAll();
  // Whether the work queue keeps this work, selected by hand, from running.
  bool HoldsBack(LoopId work) const;
  bool ShouldStartNext() const;
  void SwitchSelectedByKey();  // no effect unless the player has enabled the key
  void SetEnablePlayShortcut(bool isOn);

  static const std::string& FullName(QueueId kind);
  static const std::string& SimpleName(QueueId kind);
  // The names of the lines, at most 16.
  std::string Describe(const std::vector<CellSetting>& cells) const;

 private:
  void Execute(Queue& queue, float seconds);
  void ExecuteDungeon(float seconds);
  void ExecuteLoopAction(float seconds);

  Main& _main;
  std::array<std::vector<std::unique_ptr<ISlothable>>, SlothKindId::Length> _slothables;  // by kind, index
  std::array<Queue, 3> _queues;
  FormerActivities _former{_main, *this};
  float _toFight = 0;           // seconds of the current step of an absence
  bool _workWasQueued = false;  // in the last step
};
