#pragma once

#include <vector>

#include "kinds/generated/Ids.h"

class ContentReport;
class NewIdReplacer;
struct Enemy;
struct MasterData;

// Replaces the skill choice of bosses and their summons, which the enemy table can't express.
void SetUpBossScript(Enemy& enemy, const NewIdReplacer& ids);

// The enemies that its script summons.
std::vector<EnemyId> CalledBy(EnemyId enemy, const NewIdReplacer& ids);

// Reports enemies of dungeons, and their summons, that have no row in the enemy table.
void CheckEnemiesOfDungeons(const MasterData& data, ContentReport& report);
