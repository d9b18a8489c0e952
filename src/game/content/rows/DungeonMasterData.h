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

// Who waits on one floor: certain enemies, or some drawn from candidates until their weights add up.
struct FloorData {
  bool isRandom = false;
  int sumWeight = 0, averageWeight = 0, sigmaWeight = 0;
  std::vector<EnemyId> enemies;  // in their order, or the candidates
};

struct RareEnemyData {
  EnemyId Enemy;
  float Possibility100 = 0;  // percent
};

// An obstacle at the entrance that someone must pay to clear away.
struct DungeonUnlockInfo {
  DungeonUnlockId UnlockKind;
  DungeonSentenceId UnlockedAnnounce;
  DealingList cost;
  ConditionList restrictions;
};

// What every enemy of a dungeon starts from.
struct DungeonStatsData {
  double maxHp = 0, attack = 0, defense = 0, magicalAttack = 0, magicalDefense = 0;
};

struct DungeonMasterData {
  DungeonId kind;
  DungeonStatsData DungeonParameter;
  // What the party is worth there, for the running game that asks; none: as much as anywhere.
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
