#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "game/conditions/Condition.h"
#include "game/conditions/ConditionalList.h"
#include "game/content/rows/FlagMasterData.h"
#include "game/dealings/Dealing.h"
#include "kinds/generated/Ids.h"

struct ISpecificFactorToPlayerInDungeon;

// The enemies of a floor: either a fixed list, or a random group of the given total weight.
struct FloorData {
  bool isRandom = false;
  int sumWeight = 0, averageWeight = 0, sigmaWeight = 0;
  std::vector<EnemyId> enemies;  // the list, or the candidates
};

struct RareEnemyData {
  EnemyId Enemy;
  float Possibility100 = 0;  // percent
};

// An obstacle at the entrance, with the price for removing it.
struct DungeonUnlockInfo {
  DungeonUnlockId UnlockKind;
  DungeonSentenceId UnlockedAnnounce;
  DealingList cost;
  ConditionList restrictions;
};

// The base status of all enemies in a dungeon.
struct DungeonStatsData {
  double maxHp = 0, attack = 0, defense = 0, magicalAttack = 0, magicalDefense = 0;
};

struct DungeonMasterData {
  DungeonId kind;
  DungeonStatsData DungeonParameter;
  // Makes the factor on the party's status in this dungeon; empty: 1.
  std::function<std::shared_ptr<const ISpecificFactorToPlayerInDungeon>(const Main&)> MagnificationToPlayers;
  std::vector<FloorData> enemyList;
  DealingList reward, firstReward;
  ConditionList restrictions, requireConditions, completeConditions, setActives;
  ConditionalList<DungeonUnlockInfo> unlockInfoList;
  std::vector<EnemyId> main_enemies;
  std::vector<RareEnemyData> rare_enemies;
  std::vector<AreaId> Areas;
  std::vector<std::function<void(Main&)>> onEnter, onExit;
  Dependency Event;
  FolderDungeonId FolderId;
  bool IsOnlyForYou = false;
  bool EnableMimic = false;
  bool WorkInOffline = true;
  bool ToResetAfterReincarnation = true;
  bool ToResetFirstClearBonus = false;
  bool CanLoop = true;
  bool IsSlothable = true;
};
