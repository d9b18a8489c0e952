#pragma once

#include <string>

#include "game/actions/Doppelganger.h"
#include "game/battle/BattleUnitContainer.h"

struct Main;
class Dungeon;

// The run through a dungeon, floor after floor, with nobody's help. It has no clock of its own: whoever lets
// the hero live lets him fight.
class DungeonProcessor final : public IDungeonProcessor {
 public:
  explicit DungeonProcessor(Main& main);

  BattleUnitContainer unitsContainer;
  int currentFloor = 1;

  DungeonId CurrentDungeon() const override { return _current; }
  void Enter(DungeonId dungeon) override;  // from the first floor
  void Exit(bool enableAnnounce, bool closeCanvas) override;
  Result ExecuteOnce(float seconds);  // a run that is done leaves the dungeon
  Result ExecuteOnceAutoRestart(float seconds) override;
  bool RepeatsWhileAway() const override;
  bool HasFallen() const { return _hasFallen; }  // since the hero entered
  // The hero is where he was when the game was closed, on the first floor again.
  void ResumeAfterOffline();

  // Party, gear, skills or the queue have changed: the run begins anew before the next blow.
  void Reset() { _toBeginAnew = true; }

  // What the player sees of it.
  void OpenBattleCanvas();
  void CloseBattleCanvas() { _canvasIsActive = false; }
  bool DungeonCanvasIsActive() const { return _canvasIsActive; }
  Signal<> canvasOpened;               // also when it was open, somewhere in the book
  std::string GetFloorString() const;  // "2 / 5"
  bool BeginsAnew() const;             // after a victory or a defeat: a moment of rest
  float GetProgress() const;           // through the floors, or of the time until it begins again

 private:
  enum class State { Outside, AccumulateSkill, Summon, GetReward, DungeonLoopInterval, Fail, Interrupted };
  enum class Ending { None, CompletedAndResume, CompletedAndExit };

  Dungeon* Current() const;
  void BeginRun();
  State JudgeNextState() const;
  void ChangeState(State state);
  float Interval(State state) const;
  Ending Fight(float& seconds);
  bool Wait(float& seconds);
  Result Execute(float seconds, bool again);
  std::string Announcement(SentenceId sentence) const;

  Main& _main;
  DungeonId _current;
  State _state = State::Outside;
  float _interval = 0, _remainingSeconds = 0;  // of a state that is nothing but waiting
  bool _toBeginAnew = false;
  bool _hasFallen = false;
  bool _canvasIsActive = false;
};
