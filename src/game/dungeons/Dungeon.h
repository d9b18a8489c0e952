#pragma once

#include <memory>
#include <string>
#include <vector>

#include "game/battle/BattleStats.h"
#include "game/conditions/Condition.h"
#include "game/conditions/ReleaseComplete.h"
#include "game/dealings/Dealing.h"
#include "kinds/generated/Ids.h"

class Highlights;
struct DungeonMasterData;
struct DungeonUnlockInfo;
struct IPopUpInfo;
struct ISpecificFactorToPlayerInDungeon;
struct Main;
struct PopUp;

// A dungeon: its row in the list, its entrance and its rewards. DungeonProcessor runs the fights.
class Dungeon : public IReleaseComplete {
 public:
  Dungeon(Main& main, const DungeonMasterData& data);

  const DungeonId kind;
  const DungeonMasterData& data;

  // The row in the list. While the dungeon is locked, title and tooltip describe only how to unlock it.
  bool IsActiveSelf() const;  // released, not completed, and its conditions to be shown hold
  bool IsShown() const;       // and in the selected area
  bool Interactable() const;  // its conditions to be entered hold
  bool CanChoose() const { return IsActiveSelf() && Interactable(); }
  Obstacle WhyNot() const;  // why it can't be entered, or unlocked
  const std::string& Title() const;
  std::shared_ptr<const IPopUpInfo> Info() const;
  std::string Description() const;  // for the tooltips of shortcuts and queues
  void Highlight(Highlights& highlights) const;
  float CurrentProgress() const;  // of the run, 0 to 1

  // Enters, and opens the battle page. Shift, or the option `reverseDungeonHotkey`, makes a click only enter;
  // both cancel each other out.
  void EnterButtonOnClick(bool shift);
  void Sneak();

  // An obstacle that has to be unlocked first, at a cost.
  const DungeonUnlockInfo* GetUnlockInfo() const;  // null: there is none
  bool Locked() const;
  bool CanUnlock() const;
  void Unlock();

  // A run.
  int MaxFloor() const;
  std::vector<EnemyId> NextEnemy(int floor);          // floors count from 0
  const IBaseStats& Stats() const { return _stats; }  // base stats of its enemies
  const IMagStats& MagnificationToPlayers() const;    // factors on the party's stats
  void OnEnter();
  void OnExit();
  void WonAction();
  bool CanLoop() const;  // the run repeats after a win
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
