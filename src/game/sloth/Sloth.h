#pragma once

#include <array>
#include <map>
#include <memory>
#include <string>
#include <string_view>

#include "game/sloth/Queue.h"

struct Main;

// The hands that go on while the player does something else: three queues, for dungeons, for work and for
// everything else. All work and every battle passes through here, also what the player has chosen by hand: it
// goes on as long as no queue takes its place.
class Sloth final : private IWorker {
 public:
  explicit Sloth(Main& main);
  Sloth(const Sloth&) = delete;

  bool IsReleased() const;  // before that no queue can be switched on

  // Everything that can stand in a queue; a later adapter replaces one with the same id.
  void Add(std::unique_ptr<ISlothable> slothable);
  ISlothable* Get(const SlothId& id) const;  // null: not in this game
  void DropUnknownCells();                   // removes lines whose thing is not in this game

  // Time passes.
  void GetProgress(float seconds);

  Queue& operator[](QueueId kind) { return _queues[kind.Order]; }
  std::array<Queue, 3>& Queues() { return _queues; }
  Queue& SelectedQueue();  // the one that the player looks at
  void Select(QueueId kind);
  void SelectNeighbour(int step);  // -1: the one before, +1: the next; wraps around
  // Where a thing belongs, and where a line is (null: nowhere).
  Queue& ProperQueue(const SlothId& id);
  void SetAssignOtherQueueAlways(
      bool isOn);  // off: what is neither dungeon nor work goes to the selected one
  Queue* FindQueue(std::string_view cellId);
  const CellSetting* FindCell(const SlothId& id) const;

  // All queues together have so many places.
  int SumAllCellCount() const;
  int GetMaxQueueSlotCount() const;
  bool CanAdd() const { return SumAllCellCount() < GetMaxQueueSlotCount(); }
  // One switch for all: it starts them if none is on, and else stops them.
  void SwitchAll();
  bool ShouldStartNext() const;
  void SwitchSelectedByKey();  // nothing unless the player has allowed the key
  void SetEnablePlayShortcut(bool isOn);

  static const std::string& FullName(QueueId kind);
  static const std::string& SimpleName(QueueId kind);
  // What stands in a queue, one name a line; a long one is cut short.
  std::string Describe(const std::vector<CellSetting>& cells) const;

 private:
  void ExecuteDungeon(float seconds);
  void ExecuteLoopAction(float seconds);
  double RunsLeft(const SlothId& id) const override;  // of what the player has chosen by hand

  Main& _main;
  std::map<SlothId, std::unique_ptr<ISlothable>> _slothables;
  std::array<Queue, 3> _queues;
};
