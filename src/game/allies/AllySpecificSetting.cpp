/*
 * Completes the ally table in code once its rows and those of the enemies are loaded. Gaps are
 * first filled from the enemy an ally is linked to; then three particular allies get passive
 * effects of their own, built from the curves below. A last pass over the table reports rows that
 * have no default skill.
 */
#include "game/allies/AllySpecificSetting.h"

#include <fmt/format.h>

#include <cmath>

#include "game/content/ContentReport.h"
#include "game/content/MasterData.h"
#include "game/Main.h"
#include "game/numbers/CalculateMethod.h"
#include "game/resources/BulkResourceDealings.h"
#include "kinds/generated/AllyKind.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/SingleEffectKind.h"
#include "kinds/generated/StatusKind.h"
#include "kinds/generated/UpgradeKind.h"

namespace {

using Curve = std::shared_ptr<const ICalculateMethod>;
constexpr StatsType Adds = StatsType::Additive, Multiplies = StatsType::Multiplicative;

Curve PerLevel(double amount) { return std::make_shared<LinearMethod>(0, 0, amount); }

// Linear up to level 30, logarithmic from there.
constexpr int64_t Threshold = 30;
Curve Slowing(double perLevel, LogMethod later) {
  return std::make_shared<ChangeMethod>(PerLevel(perLevel), std::make_shared<LogMethod>(later), Threshold);
}
Curve SlowingOfHero(double perLevel, double later) {
  return std::make_shared<FreeMethod>([=](int64_t level, double factor) {
    const auto L = static_cast<double>(level);
    // Dividing by 10 makes the logarithm 1 at level 30, where the two parts meet: with 0.1667 and
    // 5, and a factor of 1, the line reaches 5.001 and the curve starts from 5. Level 90 gives 5 *
    // 2^1.05, about 10.35. Low levels must stay on the line, since below 10 the logarithm is
    // negative and the power would not be a number.
    return level <= Threshold ? perLevel * L * factor
                              : later * std::pow(std::log(L / 10) / std::log(3.0) * factor, 1.05);
  });
}

EffectId Single(SingleEffectKind kind, StatsType type) { return {EffectKind::Single(kind), type}; }

void SetUpNormalAlliesFromTheirEnemies(MasterData& data) {
  for (AllyMasterData& ally : data.allies) {
    const EnemyMasterData* const enemy = ally.EnemyId.Order != 0 ? data.enemies[ally.EnemyId] : nullptr;
    if (!enemy) continue;
    const EnemyParameter& as = enemy->EnemyParameter;
    // What the ally's own row states wins; the enemy only fills what is absent, a rank of 0 or an
    // empty list. Enemy parameters are per level: maxHp 12 at level 5 becomes 60.
    if (!ally.magStats) {
      ally.magStats = MagStatsData{as.maxHp * as.level, as.attack * as.level, as.defense * as.level,
                                   as.mentalAttack * as.level, as.mentalDefense * as.level};
    }
    if (ally.rank == 0) ally.rank = as.Rank;
    if (ally.attributes.empty()) ally.attributes = as.Attributes;
  }
}

// The cost and the level factor replace those of the row, but passive effects are appended, here
// and in the two functions below. A second run on the same data would double them.
void SetUpYou(AllyMasterData& you) {
  you.summonCost = {std::make_shared<YousBulkDealing>()};
  you.levelFactor = std::make_shared<ChangeAdditiveMethod>(PerLevel(0.9), PerLevel(0.8), 10);
  const EffectKind exp =
      EffectKind::Multiple(MultipleEffectKind::m_resource_drop_amount, ResourceId(ResourceKind::exp).Order);
  you.passiveSkill.push_back({{exp, Adds}, SlowingOfHero(0.1667, 5)});
  you.passiveSkill.push_back({Single(SingleEffectKind::sacred_ritual, Multiplies), SlowingOfHero(0.033, 1)});
  you.passiveSkill.push_back(
      {Single(SingleEffectKind::habit_effi, Multiplies), SlowingOfHero(0.00167, 0.05)});
}

// The clears of the story step that strengthens the aura in this life.
int BlazingAuraImprovedNumber(const Main& main) {
  return main.SR.clearNum_upgrade[UpgradeKind::improveInfinityAlly1];
}

void SetUpBlazingAura(AllyMasterData& ally) {
  const Curve aura = Slowing(0.17, LogMethod(5, 3, -10.47951637));
  for (const StatusKind status : {StatusKind::maxHp, StatusKind::attack, StatusKind::defense,
                                  StatusKind::m_attack, StatusKind::m_defense}) {
    ally.passiveSkill.push_back(
        {{EffectKind::Multiple(MultipleEffectKind::m_status, StatusId(status).Order), Adds}, aura});
  }
  // Both functions read the save when called, so the effect follows the story: it needs at least
  // one clear, and 3 clears give 0.3. The divisor is 10.0 because integer division would give 0 up
  // to 9 clears.
  ally.passiveSkill.push_back({Single(SingleEffectKind::status, Multiplies),
                               Slowing(0.0017, LogMethod(0.05, 3, -0.1047951637)),
                               [](const Main& main) { return BlazingAuraImprovedNumber(main) > 0; },
                               [](const Main& main) { return BlazingAuraImprovedNumber(main) / 10.0; }});
}

void SetUpDarkRitual(AllyMasterData& ally) {
  ally.passiveSkill.push_back(
      {Single(SingleEffectKind::dark_ritual, Multiplies), Slowing(0.033, LogMethod(1, 3, -2.0959032742894))});
}

}  // namespace

void SetUpAllies(MasterData& data, ContentReport& report) {
  SetUpNormalAlliesFromTheirEnemies(data);

  // A missing row is only remarked on, and the other allies are still set up.
  const auto setUp = [&](AllyKind kind, void (*work)(AllyMasterData&)) {
    if (AllyMasterData* const ally = data.allies[AllyId(kind)])
      work(*ally);
    else
      report.Remark(fmt::format("The ally {} has no row in the ally table.", AllyId(kind).Name()));
  };
  setUp(AllyKind::You, SetUpYou);
  setUp(AllyKind::infinity1, SetUpBlazingAura);
  setUp(AllyKind::infinity2, SetUpDarkRitual);

  for (const AllyMasterData& ally : data.allies) {
    if (!ally.defaultSkill) report.Error(fmt::format("The ally {} needs a DefaultSkill.", ally.kind.Name()));
  }
}
