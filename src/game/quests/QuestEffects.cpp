/*
 * Turns the raw multipliers that quest rewards raise into terms of the stats. Each effect refers
 * to a double in one of the two save objects and damps it on reading, so the save keeps the raw
 * sum and a change there shows at the next read. The container first builds its effects with their
 * thresholds, then registers functions that multiply an effect for this life with its permanent
 * counterpart. That order matters, as those functions hold pointers to the effects.
 */
#include "game/quests/QuestEffects.h"

#include <cmath>

#include "game/Main.h"
#include "game/stats/Stats.h"
#include "game/texts/Texts.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/QuestCompleteEffectKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/SingleEffectKind.h"
#include "kinds/generated/StatusKind.h"

// Up to the threshold the value counts in full; above it only the root of what exceeds threshold -
// 1 is added to threshold - 1. Both branches give the threshold itself where they meet, since the
// root of 1 is 1, so there is no jump. With threshold 2 a raw 1.8 stays 1.8, and a raw 5 gives 1 +
// sqrt(4) = 3.
double QuestMulEffect::DecayMethod(double value) const {
  const double linear = _threshold - 1;
  return value <= _threshold ? value : linear + std::sqrt(value - linear);
}

std::string QuestMulEffect::ValueToString() const {
  return _main.numbers.tDigit((Value() - 1) * 100, {.decimal_point = _decimal_point}) + '%';
}

// Compares two damped values, so above the threshold the same reward shows a smaller gain the more
// has been gathered. With threshold 2 and factor 1, a raw 2 needs 3 more to gain 100%, from 2 to
// 3; a raw 5 needs 5 more, from 3 to 4.
std::string QuestMulEffect::DeltaToString(double increase_amount, double factor) const {
  const double delta = DecayMethod(_rawValue + increase_amount) - Value();
  return _main.numbers.tDigit(delta * 100 * factor, {.decimal_point = _decimal_point, .toShowSign = true}) +
         '%';
}

QuestEffectContainer::QuestEffectContainer(Main& main) {
  Define(main);
  Register(main);
}

void QuestEffectContainer::Define(Main& main) {
  using enum QuestCompleteEffectKind;
  const auto add = [&](QuestCompleteEffectKind kind, double& rawValue, double threshold, int decimal_point) {
    // A deque leaves its elements in place when it grows at the end, so the pointers kept in
    // _container stay valid.
    _container.Add(kind, &_effects.emplace_back(main, kind, rawValue, threshold, decimal_point));
  };
  SaveR& life = main.SR;
  add(sacred_ritual, life.sacred_ritual_mul_quest, 100, 0);
  add(dark_ritual, life.dark_ritual_mul_quest, 100, 0);
  add(exp_drop_mul, life.exp_drop_amount_mul_quest, 2, 2);
  add(research_drop_mul, life.research_drop_amount_mul_quest, 2, 2);
  add(seed_drop_mul, life.seed_drop_amount_mul_quest, 2, 2);
  add(equipment_gold_mul, life.equipment_gold_mul_quest, 2, 2);
  add(dungeon_reward_mul, life.dungeon_reward_mul_quest, 2, 2);
  add(loop_effct_mul, life.loop_action_effect_mul_quest, 2, 2);
  add(instant_effect_mul, life.instant_action_effect_mul_quest, 2, 2);
  add(formation_interval_mul, life.formation_interval_mul_quest, 2, 2);
  // Damped from 1.5 on: a raw 2.75 counts as 0.5 + sqrt(2.25) = 2.
  add(formation_cooltime_mul, life.formation_cooldown_mul_quest, 1.5, 2);
  Save& lasting = main.S;
  add(sacred_ritual_permanent, lasting.sacred_ritual_mul_quest, 100, 1);
  add(dark_ritual_permanent, lasting.dark_ritual_mul_quest, 100, 1);
  add(exp_drop_mul_permanent, lasting.exp_drop_amount_mul_quest, 2, 2);
  add(research_drop_mul_permanent, lasting.research_drop_amount_mul_quest, 2, 2);
  add(seed_drop_mul_permanent, lasting.seed_drop_amount_mul_quest, 2, 2);
  add(equipment_gold_mul_permanent, lasting.equipment_gold_mul_quest, 2, 2);
  add(dungeon_reward_mul_permanent, lasting.dungeon_reward_mul_quest, 2, 2);
  add(loop_effct_mul_permanent, lasting.loop_action_effect_mul_quest, 2, 2);
  add(instant_effect_mul_permanent, lasting.instant_action_effect_mul_quest, 2, 2);
  add(formation_interval_mul_permanent, lasting.formation_interval_mul_quest, 2, 2);
  add(formation_cooltime_mul_permanent, lasting.formation_cooldown_mul_quest, 1.5, 2);
  // From here on the kinds have no counterpart for this life, so Register passes them alone.
  add(habit_permanent, lasting.habit_efficiency_mul_quest, 2, 1);
  add(status_permanent, lasting.status_mul_quest, 2, 1);
  add(floor_interval_mul_permanent, lasting.floor_interval_mul_quest, 2, 2);
  add(dungeon_interval_mul_permanent, lasting.dungeon_interval_mul_quest, 2, 2);
  add(quest_mul_permanent, lasting.quest_complete_effect_mul_quest, 2, 2);
}

void QuestEffectContainer::Register(Main& main) {
  using enum QuestCompleteEffectKind;
  using Single = SingleEffectKind;
  const auto add = [&](const EffectKind& number, StatsName label, QuestCompleteEffectKind one,
                       QuestCompleteEffectKind other = nothing, int digit = 3) {
    // The first kind must have been defined, as its pointer is used unchecked. Define adds no
    // effect for the kind "nothing", so second is then null and counts as 1.
    const QuestMulEffect *const first = _container[one], *const second = _container[other];
    // Evaluated whenever the stats ask, not now. Each part is damped by itself before the product:
    // two raw values of 5 with threshold 2 give 3 * 3 = 9.
    const auto value = [first, second](const Main&) {
      return first->Value() * (second ? second->Value() : 1);
    };
    main.stats->Register(number, {std::move(label), StatsType::Multiplicative, value, digit},
                         TermOrder::quests);
  };
  // Hands on the remaining arguments as they are, so the defaults of add hold where a call leaves
  // out the second kind or the digits.
  const auto single = [&](Single number, StatsName label, auto... rest) {
    add(EffectKind::Single(number), std::move(label), rest...);
  };
  const StatsName page = ElementKind::quest_party, quest = OtherKind::Quest;
  single(Single::sacred_ritual, page, sacred_ritual, sacred_ritual_permanent);
  single(Single::dark_ritual, page, dark_ritual, dark_ritual_permanent, 2);
  single(Single::seeds_drop_amount, quest, seed_drop_mul, seed_drop_mul_permanent);
  single(Single::research_drop_amount, quest, research_drop_mul, research_drop_mul_permanent);
  single(Single::equipment_gold, page, equipment_gold_mul, equipment_gold_mul_permanent);
  single(Single::dungeon_reward, page, dungeon_reward_mul, dungeon_reward_mul_permanent);
  single(Single::loop_effect, page, loop_effct_mul, loop_effct_mul_permanent);
  single(Single::instant_effect, page, instant_effect_mul, instant_effect_mul_permanent);
  single(Single::formation_duration, page, formation_interval_mul, formation_interval_mul_permanent);
  single(Single::formation_cooldown, page, formation_cooltime_mul, formation_cooltime_mul_permanent);
  single(Single::habit_effi, page, habit_permanent);
  single(Single::dungeon_floor_interval, page, floor_interval_mul_permanent);
  single(Single::dungeon_interval, page, dungeon_interval_mul_permanent);
  single(Single::quest_complete_effect, page, quest_mul_permanent);
  add(EffectKind::Multiple(MultipleEffectKind::m_resource_drop_amount, ResourceId(ResourceKind::exp).Order),
      quest, exp_drop_mul, exp_drop_mul_permanent);
  // One raw value serves all five, so a single reward of this kind raises each of these statuses
  // by the same factor.
  for (const StatusId status : {StatusKind::maxHp, StatusKind::attack, StatusKind::m_attack,
                                StatusKind::defense, StatusKind::m_defense}) {
    add(EffectKind::Multiple(MultipleEffectKind::m_status, status.Order), page, status_permanent);
  }
}

// Follows the order of Define: effects for this life come before the permanent ones.
std::string QuestEffectContainer::GetSummary() const {
  std::string summary;
  for (const QuestMulEffect& effect : _effects) {
    if (!effect.ToShowInList()) continue;
    if (!summary.empty()) summary += '\n';
    summary += Name(effect.kind) + " : " + effect.ValueToString();
  }
  return summary;
}
