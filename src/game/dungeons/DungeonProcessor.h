#pragma once

#include <memory>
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
  ~DungeonProcessor() override;

  BattleUnitContainer unitsContainer;
  int currentFloor = 1;

  DungeonId CurrentDungeon() const override { return _current; }
  void Enter(DungeonId dungeon) override;  // from the first floor
  void Exit(bool enableAnnounce, bool closeCanvas) override;
  Result ExecuteOnce(float seconds);  // a run that is done leaves the dungeon
  Result ExecuteOnceAutoRestart(float seconds) override;
  void ResumeAfterOffline();

  // Party, gear or skills have changed: the run begins anew before the next blow. Without `force` only if the
  // queue chooses the dungeons.
  void Reset(bool force);

  // What the player sees of it.
  void OpenBattleCanvas();
  void CloseBattleCanvas();
  bool DungeonCanvasIsActive() const { return _canvasIsActive; }
  std::string GetFloorString() const;
  float GetProgress() const;

 private:
  class StateProcessor;

  Main& _main;
  DungeonId _current;
  bool _canvasIsActive = false;
  std::unique_ptr<StateProcessor> _states;
};
