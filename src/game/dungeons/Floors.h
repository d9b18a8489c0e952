#pragma once

#include <span>
#include <vector>

#include "game/content/rows/DungeonMasterData.h"

struct Main;

// Who waits on a floor: those whom the table names, or some of them, drawn until their weights add up.
std::vector<EnemyId> NextEnemy(Main& main, const FloorData& floor);

// Or somebody whom nobody expected. The player can set a limit to how often that happens.
bool ToSpawnMimic(Main& main);
std::vector<EnemyId> ToSpawnRareEnemy(Main& main, std::span<const RareEnemyData> rareEnemies);  // or nobody
// How many of them there would have been in so many tries.
int ToSpawnRareEnemyInBulk(Main& main, const RareEnemyData& rareEnemy, int countToJudge);
