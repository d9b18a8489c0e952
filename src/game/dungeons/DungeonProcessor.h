#pragma once

#include <string>

#include "game/actions/Doppelganger.h"
#include "game/battle/BattleUnitContainer.h"

struct Main;
class Dungeon;

// Runs the current dungeon: floors, wins, defeats and restarts. It has no timer: the queues (Sloth) pass the
// seconds to play, also for time away.
class DungeonProcessor final : public IDungeonProcessor {
 public:
  explicit DungeonProcessor(Main& main);

  BattleUnitContainer unitsContainer;
  int currentFloor = 1;

  DungeonId CurrentDungeon() const override { return _current; }
  void Enter(DungeonId dungeon) override;  // starts at the first floor
  void Exit() override;                    // and closes the battle screen
  Result ExecuteOnce(float seconds);       // leaves the dungeon after a clear
  Result ExecuteOnceAutoRestart(float seconds) override;
  bool RepeatsWhileAway() const override;
  bool HasFallen() const { return _hasFallen; }  // the party was defeated since it entered
  // At the start of the game: enters the dungeon that was running when it was saved, on the first floor.
  void ResumeAfterOffline();

  // After a change of party, gear, skills or queue: restarts the run with the next step.
  void Reset() { _toBeginAnew = true; }

  // For the screens.
  void OpenBattleCanvas();
  void CloseBattleCanvas() { _canvasIsActive = false; }
  bool DungeonCanvasIsActive() const { return _canvasIsActive; }
  Signal<> canvasOpened;               // also if it is open already
  std::string GetFloorString() const;  // "2 / 5"
  bool BeginsAnew() const;             // waiting for the next run, after a win or a defeat
  float GetProgress() const;           // floors done, or the share of that wait; 0 to 1

 private:
  enum class State { Outside, AccumulateSkill, Summon, GetReward, DungeonLoopInterval, Fail, Interrupted };
  enum class Ending { None, CompletedAndResume, CompletedAndExit };

  Dungeon* Current() const;
  void BeginRun();
  void Leave();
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
  float _interval = 0, _remainingSeconds = 0;  // of the states that wait
  bool _toBeginAnew = false;
  bool _hasFallen = false;
  bool _canvasIsActive = false;
};
