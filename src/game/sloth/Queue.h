#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string_view>
#include <vector>

#include "game/clock/DiffRecorder.h"
#include "game/sloth/Slothable.h"
#include "kinds/generated/Ids.h"

struct Main;
class Sloth;

// Bounds the work of a step whatever the hero's speed: five runs in a step of play, 250 in a second away.
int MostRunsIn(float seconds);

// The line that a queue is at.
struct CurrentCellResult {
  const CellSetting* Cell;
  uint32_t CurrentCount;         // runs done
  float CurrentProgressForEach;  // of the present run

  float GetProgressPercent() const;  // of the whole line, 0 to 1
};

// A list of things to do, one after the other, while the player does something else. It works on the save's
// own list; where it stands in it is forgotten with the running game.
class Queue final : private IWorker {
 public:
  Queue(Main& main, const Sloth& sloth, QueueId kind, QueueSave& save);

  const QueueId kind;

  // Switched on by the player; and really at work, instead of what he does by hand.
  bool Enabled() const { return _save.moving; }
  void SetEnabled(bool enabled);
  bool Moving() const;
  // Pass over what can't be done now; begin anew after the last line.
  bool EnableSkip() const { return _save.enableSkip; }
  void SetEnableSkip(bool skip) { _save.enableSkip = skip; }
  bool EnableLoop() const { return _save.enableLoop; }
  void SetEnableLoop(bool loop) { _save.enableLoop = loop; }

  // Its lines. After any change a running queue begins again with the first.
  const std::vector<CellSetting>& Cells() const { return _save.cells; }
  int IndexOf(std::string_view cellId) const;  // -1: not here
  const CellSetting* Find(const SlothId& id) const;
  bool Contains(SlothKindId kind) const;
  void Add(CellSetting cell);
  void Update(std::string_view previousCellId, CellSetting cell);  // added when there is no such line
  bool Remove(std::string_view cellId);
  void ChangeOrder(std::string_view cellId1, std::string_view cellId2);
  void OverrideAll(std::vector<CellSetting> cells);

  void ExecuteAll(float seconds);
  // During an absence: one real run of each line that can't be reckoned, if the queue keeps coming by it.
  void ExecuteUnreckoned();
  std::optional<CurrentCellResult> GetCurrentCellInformation() const;

  std::function<void()> OnNoneCanWork = [] {};
  std::function<void()> OnBegunAnew = [] {};  // it was switched on, or changed while it was

 private:
  struct ExecuteResult {
    bool Finished;
    float RemainingTime;
    bool ToCancel;
  };

  void Restart();
  void Begin(size_t place);
  bool MoveOn();
  bool ReplaceByReserved(const ISlothable& finished);
  bool CanExecute(const CellSetting& cell) const;
  ExecuteResult Execute(float seconds);
  void Record(const ISlothable& action, bool isFinished);
  bool GoesOn() const;
  double RunsLeft(const SlothId& id) const override;
  ResourceId SelfRestored(const SlothId& id) const override;
  void OnReckoned(const SlothId& id, double runs) override;

  Main& _main;
  const Sloth& _sloth;
  QueueSave& _save;
  int _place = -1;             // the current line, or none
  uint32_t _finished = 0;      // how often it has been done
  double _reckoned = 0;        // below 1: the reckoned part of its next run
  bool _hasComeRound = false;  // it has got past its last line since it was started
  int _runsAllowed = 0;        // in the present step
};
