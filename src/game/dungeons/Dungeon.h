#pragma once

#include <memory>
#include <string>
#include <vector>

#include "game/battle/BattleStats.h"
#include "game/conditions/Condition.h"
#include "game/conditions/ReleaseComplete.h"
#include "kinds/generated/Ids.h"

class Highlights;
struct DungeonMasterData;
struct DungeonUnlockInfo;
struct IPopUpInfo;
struct ISpecificFactorToPlayerInDungeon;
struct Main;
struct PopUp;

// A place with enemies on every floor and something at its end.
class Dungeon : private IReleaseComplete {
 public:
  Dungeon(Main& main, const DungeonMasterData& data);

  const DungeonId kind;
  const DungeonMasterData& data;

  // Its row. While something lies across the entrance, it is all that can be read there.
  bool IsActiveSelf() const;  // it is to be had in this life
  bool IsShown() const;       // and on this page
  bool Interactable() const;  // its conditions let the hero in
  bool CanChoose() const { return IsActiveSelf() && Interactable(); }
  const std::string& Title() const;
  std::shared_ptr<const IPopUpInfo> Info() const;
  std::string Description() const;  // for tooltips that speak of something else too
  void Highlight(Highlights& highlights) const;
  float CurrentProgress() const;  // of the run, 0 to 1

  // The hero goes in, and the page of the battle opens; or he only goes in. With Shift a click does the other
  // of the two; an option says which is which.
  void EnterButtonOnClick(bool shift);
  void Sneak();

  // Something may lie across the entrance, to be cleared away at a price.
  const DungeonUnlockInfo* GetUnlockInfo() const;  // null: the way is free
  bool Locked() const;
  bool CanUnlock() const;
  void Unlock();

  // A run.
  int MaxFloor() const;
  std::vector<EnemyId> NextEnemy(int floor);          // counted from 0
  const IBaseStats& Stats() const { return _stats; }  // what its enemies start from
  const IMagStats& MagnificationToPlayers() const;    // and what it makes of the party
  void OnEnter();
  void OnExit();
  void WonAction();
  bool CanLoop() const;  // again, after a victory
  void GetReward(double factor);
  void ApplyReleaseComplete();

 private:
  struct BaseStats : IBaseStats {
    explicit BaseStats(const DungeonMasterData& of) : data(of) {}
    double Get(StatusId status) const override;
    const DungeonMasterData& data;
  };

  ConditionList Restrictions() const;
  double RewardFactor() const;
  void ApplyPopUp(PopUp& popUp) const;

  bool Requires() const override;
  void ReleasedAction() override;
  bool CompleteCondition() const override;
  void CompletedAction() override;

  Main& _main;
  BaseStats _stats;
  std::shared_ptr<const ISpecificFactorToPlayerInDungeon> _magnificationToPlayers;  // null: none
};
