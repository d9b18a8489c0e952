#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string_view>
#include <vector>

#include "game/sloth/Slothable.h"
#include "kinds/generated/Ids.h"

struct Main;
class Sloth;

// The highest number of runs in a step, to limit the calculation time: 250 for each second, and at least 5.
int MostRunsIn(float seconds);

// The current line of a queue.
struct CurrentCellResult {
  const CellSetting* Cell;
  uint32_t CurrentCount;         // runs done
  float CurrentProgressForEach;  // of the current run, 0 to 1

  float GetProgressPercent() const;  // of the whole line, 0 to 1
};

// A queue: runs its lines one after the other. The lines are in the save, the current place is not.
class Queue final {
 public:
  Queue(Main& main, Sloth& sloth, QueueId kind, QueueSave& save);

  const QueueId kind;

  // Enabled: switched on by the player. Moving: also has lines that replace what was selected by hand.
  bool Enabled() const { return _save.moving; }
  void SetEnabled(bool enabled);
  bool Moving() const;
  bool Runs(const SlothId& id) const;  // this is the current line, and possible
  bool GoesOn() const;                 // is moving, and has a line to run now
  // Skip: passes over lines that can't run now. Loop: starts again after the last line.
  bool EnableSkip() const { return _save.enableSkip; }
  void SetEnableSkip(bool skip) { _save.enableSkip = skip; }
  bool EnableLoop() const { return _save.enableLoop; }
  void SetEnableLoop(bool loop) { _save.enableLoop = loop; }

  // The lines. After each change a running queue starts again with the first.
  const std::vector<CellSetting>& Cells() const { return _save.cells; }
  int IndexOf(std::string_view cellId) const;  // -1: not here
  const CellSetting* Find(const SlothId& id) const;
  bool Contains(SlothKindId kind) const;
  void Add(CellSetting cell);
  void Update(std::string_view previousCellId, CellSetting cell);  // added if there is no such line
  bool Remove(std::string_view cellId);
  void ChangeOrder(std::string_view cellId1, std::string_view cellId2);
  void OverrideAll(std::vector<CellSetting> cells);

  void ExecuteAll(float seconds);
  std::optional<CurrentCellResult> GetCurrentCellInformation() const;

  // For FormerActivities: the lines, the switches, and the place in them.
  bool HasChanged(const FormerActivity& since) const { return _save != since.lines; }
  bool GoesOn(const FormerActivity& since) const;  // the change has not interrupted it
  void Note(FormerActivity& now) const;
  void Exchange(FormerActivity& other);

  std::function<void()> OnNoneCanWork = [] {};
  std::function<void()> OnBegunAnew = [] {};  // it was switched on, or changed while on

 private:
  void Restart();
  void Begin(uint32_t place);
  bool MoveOn();
  bool ReplaceByReserved(const ISlothable& finished);
  bool CanExecute(const CellSetting& cell) const;
  bool GivesWay() const;

  // In long steps of an absence a queue does some runs, and repeats what they have brought.
  struct Part;
  void RepeatLine(std::optional<Part>& line, float& seconds, int runsLeft);
  void RepeatLap(std::optional<Part>& lap, float& seconds, int runsLeft);
  double Repeat(Part& part, float& seconds, double atMost) const;

  Main& _main;
  Sloth& _sloth;
  QueueSave& _save;
  uint32_t _place = 0;     // the current line, if there are any
  uint32_t _finished = 0;  // how often it has been done
  int64_t _linesBegun = 0;
};
