#pragma once

#include <span>

#include "support/player/PlayerState.h"

namespace autoplay {

// Plans one turn of work. The hero works for the most urgent goal that needs him. Instant actions are used
// for every goal, as long as they take nothing from a more urgent one. The costs of each way are worked for
// recursively.
class WorkPlanner {
 public:
  WorkPlanner(Main& main, PlayerState& state);

  void Do();
  // Before the game is closed: selects what yields most during the absence.
  void PrepareAbsence();

  bool HasClicked() const { return _hasClicked; }  // whether it used instant actions for a goal

 private:
  // For the goals that can be reached within this range of time.
  void WorkFor(std::span<const Goal> goals, double fromSeconds, double toSeconds);
  void WorkFor(const Amounts& price, double times, int depth);
  void WorkFor(Good good, double amount, int depth);
  void Follow(const Way& way, Good good, double amount, int depth);
  void Run(const Way& way, double times);
  void SpeedUpMissing();
  void GrowStronger();
  void Train(bool whileAway);
  void UseSurplus();

  bool IsAt(const Way& way) const;
  bool IsWorkingFor(const Amount& ingredient, double times) const;
  bool CanAssignHero(const Way& way) const { return way.loopAction ? !_hasWork : !_hasDungeon; }
  void AssignHero(const Way& way);
  bool IsDone() const { return _hasWork && _hasDungeon; }
  double TimesFree(const Amounts& costs) const;

  Main& _main;
  PlayerState& _state;
  Demands& _demands;
  const bool _canDoBoth;  // a loop action and a dungeon at the same time
  bool _hasWork = false, _hasDungeon = false;
  int _clicksLeft;
  bool _hasClicked = false;
  Amounts _kept;     // reserved for more urgent goals
  Amounts _needed;   // for the current goal
  Amounts _missing;  // for all goals so far, the most urgent first
};

}  // namespace autoplay
