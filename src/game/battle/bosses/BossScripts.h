#pragma once

#include <vector>

#include "kinds/generated/Ids.h"

class ContentReport;
class NewIdReplacer;
struct Enemy;
struct MasterData;

// Some enemies have a will of their own that no table can describe: bosses, and those they call.
void SetUpBossScript(Enemy& enemy, const NewIdReplacer& ids);

// Whom its script calls to the field.
std::vector<EnemyId> CalledBy(EnemyId enemy, const NewIdReplacer& ids);

// Whoever stands in a dungeon needs a row in the enemy table, and so does everybody whom he calls.
void CheckEnemiesOfDungeons(const MasterData& data, ContentReport& report);
