/*
 * Lists the effects that unique equipment can draw, each with the values between which quality
 * interpolates, and computes the two factors by which levels scale such a value. FindRange
 * searches the same array that EffectRanges hands out, so a place in the span and a found pointer
 * refer to the same entries. The level factors don't look at the list and depend on their argument
 * alone. Both grow in a straight line up to Halfway and with a square root beyond it, without a
 * jump where the two meet.
 */
#include "game/equipment/EffectRanges.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/RoutineKind.h"
#include "kinds/generated/SingleEffectKind.h"
#include "kinds/generated/StatusKind.h"

namespace {

constexpr EffectRange One(SingleEffectKind kind, float min, float max) {
  return {EffectKind::Single(kind), min, max};
}
template <class Kind>
constexpr EffectRange Of(MultipleEffectKind family, Kind which, float min, float max) {
  // The effect is stored as a family and a plain number, so the compiler can't tell whether Kind
  // belongs to that family; each entry below has to pair them itself.
  return {EffectKind::Multiple(family, Id<Kind>(which).Order), min, max};
}

constexpr double Halfway = 100;  // the level from which on it grows more slowly

}  // namespace

std::span<const EffectRange> EffectRanges() {
  using enum MultipleEffectKind;
  using S = SingleEffectKind;
  using R = RoutineKind;
  // Draws are places in this list: it may only grow at its end.
  static constexpr std::array ranges{
      Of(m_resource_drop_amount, ResourceKind::exp, 0.2f, 4),
      One(S::habit_effi, 0.2f, 4),
      One(S::sacred_ritual, 0.2f, 4),
      One(S::dark_ritual, 0.1f, 2),
      One(S::reincarnation, 0.02f, 0.4f),
      One(S::seeds_drop_chance, 0.2f, 4),
      One(S::seeds_drop_amount, 0.2f, 4),
      One(S::research_drop_amount, 0.2f, 4),
      One(S::research_drop_chance, 0.2f, 4),
      One(S::offline_factor_m, 0.2f, 2),
      One(S::resource_drop_amount, 0.02f, 0.4f),
      One(S::resource_drop_chance, 0.02f, 0.4f),
      One(S::inspiration, 0.02f, 0.4f),
      One(S::instant_effect, 0.02f, 0.4f),
      One(S::loop_effect, 0.02f, 0.4f),
      One(S::dungeon_reward, 0.02f, 0.4f),
      One(S::loop_speed, 0.002f, 0.4f),
      Of(m_ability_effect, R::willGain, 0.1f, 1),
      Of(m_ability_speed, R::main_separate, 0.1f, 1),
      Of(m_ability_effect, R::destinyRegen_separate, 0.02f, 12),
      Of(m_ability_effect, R::pSeedCap_separate, 0.02f, 12),
      Of(m_ability_effect, R::mSeedCap_separate, 0.02f, 12),
      Of(m_ability_effect, R::sSeedCap_separate, 0.02f, 12),
      Of(m_ability_effect, R::pSeedAmount_separate, 0.02f, 12),
      Of(m_ability_effect, R::mSeedAmount_separate, 0.02f, 12),
      Of(m_ability_effect, R::sSeedAmount_separate, 0.02f, 12),
      Of(m_ability_effect, R::researchDropRate_separate, 0.2f, 4),
      Of(m_ability_effect, R::statusMul_separate, 0.02f, 0.4f),
      Of(m_ability_effect, R::gluttonyExpMul_separate, 0.02f, 0.4f),
      One(S::equipment_gold, 0.02f, 0.3f),
      One(S::gluttony_exp, 0.02f, 0.3f),
      One(S::greed_exp, 0.02f, 0.3f),
      One(S::gluttony_power, 0.02f, 0.3f),
      One(S::greed_power, 0.02f, 0.3f),
      One(S::quest_complete_effect, 0.02f, 0.3f),
      One(S::gluttony_cap, 0.002f, 0.3f),
      One(S::quest_refreshing_speed, 0.002f, 0.1f),
      One(S::rare_enemy_spawn_chance, 0.002f, 0.1f),
      One(S::dungeon_interval, 0.002f, 0.1f),
      One(S::dungeon_floor_interval, 0.002f, 0.1f),
      One(S::status, 0.02f, 0.14f),
      Of(m_status, StatusKind::maxHp, 0.1f, 0.7f),
      Of(m_status, StatusKind::attack, 0.1f, 0.7f),
      Of(m_status, StatusKind::defense, 0.1f, 0.7f),
      Of(m_status, StatusKind::m_attack, 0.1f, 0.7f),
      Of(m_status, StatusKind::m_defense, 0.1f, 0.7f),
  };
  // The array is static, so the span stays valid after the return.
  return ranges;
}

const EffectRange* FindRange(const EffectKind& kind) {
  // Both calls give spans over the same array, which is why their iterators can be compared.
  const auto found = std::ranges::find(EffectRanges(), kind, &EffectRange::kind);
  return found == EffectRanges().end() ? nullptr : &*found;
}

double SizeAtLevel(int64_t level) {
  const double way = static_cast<double>(std::max<int64_t>(level, 0)) / Halfway;
  // Level 0 gives 0.3, level 100 gives 0.6 and level 400 gives 0.9, as the root of 4 is 2.
  // Negative levels count as 0.
  return 0.3 * (1 + (way <= 1 ? way : std::sqrt(way)));
}

double InnerLevelMultiplier(int64_t innerLevel) {
  const double way = static_cast<double>(std::max<int64_t>(innerLevel, 0)) / Halfway;
  // Both branches give 0.6 at level 100, so a change to a constant in one needs a matching change
  // in the other. Level 0 gives 0.2, and level 400 gives 0.3 + 0.3 * 2 = 0.9.
  return way <= 1 ? 0.2 + 0.4 * way : 0.3 + 0.3 * std::sqrt(way);
}
