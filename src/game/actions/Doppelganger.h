#pragma once

#include <functional>

#include "kinds/generated/Ids.h"

struct Main;
class LoopAction;

// The battle, as far as the choice between work and adventure and the queues need it. It makes itself known
// here when the running game is made: `main.doppelganger->dungeonProcessor = this`.
struct IDungeonProcessor {
  struct Result {
    bool Finished;        // a run came to its end
    float RemainingTime;  // seconds not used
  };

  virtual ~IDungeonProcessor() = default;
  virtual DungeonId CurrentDungeon() const = 0;  // `nothing` outside
  virtual void Enter(DungeonId dungeon) = 0;
  virtual void Exit(bool enableAnnounce, bool closeCanvas) = 0;  // nothing happens outside
  // Fights on in the dungeon that the player chose, run after run; up to the end of one.
  virtual Result ExecuteOnceAutoRestart(float seconds) = 0;
  // Whether the present run will be followed by others like it, also while the player is away.
  virtual bool RepeatsWhileAway() const { return false; }
};

// Work and dungeon exclude each other, until a step of the story sets `enableIndependentLoopAction`.
class Doppelganger {
 public:
  explicit Doppelganger(Main& main) : _main(main) {}

  bool AllowRunningAtTheSameTime() const;
  void SelectLoopAction(LoopAction& loopAction);
  // Nothing happens while the queue chooses the dungeons.
  void SelectDungeon(DungeonId dungeon);

  IDungeonProcessor* dungeonProcessor = nullptr;  // none: there are no dungeons
  std::function<bool()> dungeonQueueIsMoving = [] { return false; };
  std::function<bool()> workQueueIsMoving = [] { return false; };

 private:
  Main& _main;
};
