#pragma once

#include <functional>

#include "kinds/generated/Ids.h"

struct Main;
class LoopAction;

// The part of the battle that this folder and the queues need. The battle registers itself when the game is
// made: `main.doppelganger->dungeonProcessor = this`.
struct IDungeonProcessor {
  struct Result {
    bool Finished;        // a run has ended
    float RemainingTime;  // seconds not used
  };

  virtual ~IDungeonProcessor() = default;
  virtual DungeonId CurrentDungeon() const = 0;  // `nothing`: in none
  virtual void Enter(DungeonId dungeon) = 0;
  virtual void Exit() = 0;  // and closes the battle screen
  // Goes on with this dungeon, or with none, as if the hero had been there all the time.
  virtual void Resume(DungeonId dungeon) = 0;
  // Continues in the dungeon that the player has chosen, up to the end of a run. Starts a new run if needed.
  virtual Result ExecuteOnceAutoRestart(float seconds) = 0;
};

// Starts the work or the dungeon that the player clicks. Each ends the other, until a story step sets
// `enableIndependentLoopAction`: then a double of the hero works meanwhile.
class Doppelganger_Click {
 public:
  explicit Doppelganger_Click(Main& main) : _main(main) {}

  bool AllowRunningAtTheSameTime() const;
  void SelectLoopAction(LoopAction& loopAction);
  void StopLoopAction();  // not that of the work queue, which would go on; the player is told
  // No effect while the dungeon queue is running.
  void SelectDungeon(DungeonId dungeon);
  void LeaveDungeon();  // the queue would go back in at once; the player is told

  IDungeonProcessor* dungeonProcessor = nullptr;  // set by the battle; nullptr in tests without it
  std::function<bool()> dungeonQueueIsMoving = [] { return false; };
  std::function<bool()> workQueueIsMoving = [] { return false; };
  std::function<bool(LoopId)> workQueueHoldsBack = [](LoopId) { return false; };  // this work, by hand

 private:
  Main& _main;
};
