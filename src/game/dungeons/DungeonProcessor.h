#pragma once

#include <deque>
#include <string>
#include <utility>
#include <vector>

#include "engine/Remembered.h"
#include "game/actions/Doppelganger.h"
#include "game/battle/BattleUnitContainer.h"

struct Main;
class Dungeon;

// Runs the current dungeon: floors, wins, defeats and restarts. It has no timer: the queues (Sloth) pass the
// seconds to play, also for time away. An absence begins with real fights. When they have shown how fast the
// party wins a dungeon, its further runs take the average time and bring the average number of victories.
class DungeonProcessor final : public IDungeonProcessor {
 public:
  explicit DungeonProcessor(Main& main);

  BattleUnitContainer unitsContainer;
  int currentFloor = 1;

  DungeonId CurrentDungeon() const override { return _current; }
  void Enter(DungeonId dungeon) override;  // starts at the first floor
  void Exit() override;                    // and closes the battle screen
  void Resume(DungeonId dungeon) override;
  Result ExecuteOnce(float seconds);  // leaves the dungeon after a clear
  Result ExecuteOnceAutoRestart(float seconds) override;
  // At the start of the game: enters the dungeon that was running when it was saved, on the first floor.
  void ResumeAfterOffline();

  // After a change of party, gear, skills or queue: restarts the run with the next step. A long step of an
  // absence may come after many of them.
  void Reset() { ++_restarts; }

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

  // What the real fights of an absence have shown for a dungeon and a party with its gear.
  struct Pace {
    DungeonId dungeon;
    std::vector<AllyId> party;
    std::vector<int> gear, uniqueGear;
    double strength;

    double seconds = 0, restarts = 0;  // of these fights
    int wins = -1;  // the first run doesn't count, since it may have begun before the absence
    std::vector<std::pair<EnemyId, double>> victories;  // over its enemies
    double wolvesOfNorn = 0;                            // that she has defeated herself
    bool isKnown = false;

    double elapsed = 0;  // of the current run
    double paid = 0;     // runs that were not fought
  };

  Dungeon* Current() const;
  void BeginRun();
  void Leave();
  State JudgeNextState() const;
  void ChangeState(State state);
  float Interval(State state) const;
  Ending Fight(float& seconds);
  double Strength();
  Pace NewPace();
  Pace& CurrentPace();
  bool HasPace();
  Ending FightWhileAway(float& seconds, double restarts, bool again);
  Ending FightAtPace(Pace& pace, float& seconds, double restarts, bool again);
  void Defeat(EnemyId enemy, double count);
  void CountForNorn(double wolves);
  bool Wait(float& seconds);
  Result Execute(float seconds, bool again);
  std::string Announcement(SentenceId sentence) const;

  Main& _main;
  DungeonId _current;
  State _state = State::Outside;
  float _interval = 0, _remainingSeconds = 0;  // of the states that wait
  double _restarts = 0;
  std::deque<Pace> _paces;                // of the current or last absence
  int _measurements = 0;                  // how often one of them has become known
  Remembered<double, int64_t> _strength;  // by the stats' recalculation
  bool _canvasIsActive = false;
};
