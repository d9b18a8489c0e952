#pragma once

#include <span>
#include <vector>

#include "game/content/rows/DungeonMasterData.h"

struct Main;

// The enemies of a floor: the listed ones, or a random draw of them whose weights add up to the floor's sum.
std::vector<EnemyId> NextEnemy(Main& main, const FloorData& floor);

// Chances per floor that something else appears. The option `rareEnemyLimit` caps the rare enemies' chance.
bool ToSpawnMimic(Main& main);
std::vector<EnemyId> ToSpawnRareEnemy(Main& main, std::span<const RareEnemyData> rareEnemies);  // empty: none
// How many appear in `countToJudge` floors, drawn at once.
int ToSpawnRareEnemyInBulk(Main& main, const RareEnemyData& rareEnemy, int countToJudge);
