/*
 * Decides by chance what appears on a dungeon floor: its regular enemies, a mimic or a rare enemy.
 * Regular enemies of a random floor are drawn by weight first and by identity second, while the
 * extra ones are rolled against chances in percent. All draws take their numbers from the game's
 * one generator.
 */
#include "game/dungeons/Floors.h"

#include <algorithm>
#include <ranges>

#include "engine/Collections.h"
#include "game/battle/BattleUnitContainer.h"
#include "game/content/MasterData.h"
#include "game/dungeons/GameEvents.h"
#include "game/Main.h"
#include "game/numbers/GameFormulas.h"
#include "game/numbers/MathUtility.h"
#include "game/Process.h"
#include "game/save/Option.h"
#include "game/stats/Stats.h"
#include "kinds/generated/SingleEffectKind.h"
#include "kinds/generated/ValueOptionKind.h"

namespace {

constexpr float MimicPossibility100 = 0.02f;

// In percent.
float Possibility100(const Main& main, const RareEnemyData& rare) {
  // The cap comes after the factor: 0.5 percent times 3 is 1.5, and a limit of 1 cuts that to 1.
  const auto factor = static_cast<float>(main.stats->MulValue(SingleEffectKind::rare_enemy_spawn_chance));
  return std::min(rare.Possibility100 * factor,
                  static_cast<float>(ValueOf(main, ValueOptionKind::rareEnemyLimit)));
}

}  // namespace

std::vector<EnemyId> NextEnemy(Main& main, const FloorData& floor) {
  if (!floor.isRandom) return floor.enemies;

  const auto weightOf = [&](EnemyId enemy) {
    const EnemyMasterData* const data = main.process.masterData->enemies[enemy];
    return data ? data->EnemyParameter.Weight : 0;
  };
  std::vector<int> weights;
  // Each distinct weight goes in once. With A and B at weight 3 and C at 5, the draw sees 3 and 5;
  // a drawn 3 then picks A or B, and a drawn 5 takes C without using a random number.
  AddRangeWithoutDuplication(weights, std::views::transform(floor.enemies, weightOf));
  std::vector<EnemyId> enemies;
  for (const int weight :
       GetWeightsFromND(main.process.random, floor.sumWeight, weights, BattleUnitContainer::MAX_ENEMY_NUM,
                        static_cast<float>(floor.averageWeight), static_cast<float>(floor.sigmaWeight))) {
    std::vector<EnemyId> equals;
    std::ranges::copy_if(floor.enemies, std::back_inserter(equals),
                         [&](EnemyId enemy) { return weightOf(enemy) == weight; });
    const int chosen = equals.size() == 1 ? 0 : main.process.random.Range(0, static_cast<int>(equals.size()));
    enemies.push_back(equals[static_cast<size_t>(chosen)]);
  }
  return enemies;
}

bool ToSpawnMimic(Main& main) {
  return Happens(main.process.random, MimicPossibility100 * GetMimicSpawnChanceMultiplier(main));
}

std::vector<EnemyId> ToSpawnRareEnemy(Main& main, std::span<const RareEnemyData> rareEnemies) {
  // The list is rolled in order and the first hit ends it, so at most one comes back. Of two with
  // 10 percent each, the second appears in 9 percent of the calls.
  for (const RareEnemyData& rare : rareEnemies) {
    if (Happens(main.process.random, Possibility100(main, rare))) return {rare.Enemy};
  }
  return {};
}

int ToSpawnRareEnemyInBulk(Main& main, const RareEnemyData& rareEnemy, int countToJudge) {
  return SimulateBinomialDistributionSum(main.process.random, Possibility100(main, rareEnemy) / 100,
                                         countToJudge);
}
