/*
 * Defines the envy routines of each strategy and turns them into master data for the Envy
 * constructor. DefinitionsOf holds what differs between routines: kind, effects, strength and
 * tier. EnvyRoutines adds what they share, such as the release condition, the interval and the
 * growth of the effects. The position in a list matters, because the first routine gets its own
 * envy level prices and the others get a restriction instead.
 */
#include "game/sins/EnvyContent.h"

#include "game/Main.h"
#include "game/numbers/CalculateMethod.h"
#include "game/texts/Texts.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/LevelEffectSummaryKind.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/RoutineKind.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/SingleEffectKind.h"
#include "kinds/generated/StatusKind.h"

namespace {

// The routine needs an envy level of its own.
ConditionPtr EnvyLevel_Restriction(RoutineId kind) {
  // Reads the same stored number that Envy_Routine raises when an envy level is bought, so the
  // first purchase lifts the restriction. The kind is captured by value because the condition
  // outlives this call.
  return std::make_shared<DelegateCondition>(
      [kind](const Main& main) { return main.S.subLevels_ability[kind] > 0; },
      [](const Main&) { return Sentence(DomainSentence::EnvyLevel_Restriction); }, DelegateCondition::Lacks(),
      ToHide::IfAvailable);
}

// Each level takes three times as long as the last. A0 is 0 because sums that begin at the first level
// subtract it.
enum class Tier { Usual, Slow };
std::shared_ptr<const IBigCalculateMethod> IntervalOf(Tier tier) {
  // Both methods are created once and shared by the routines of their tier. A slow routine takes
  // ten times as long as a usual one at the same level.
  static const auto usual = std::make_shared<const BigExponentialMethod>(0, 1.2e6, 3);
  static const auto slow = std::make_shared<const BigExponentialMethod>(0, 1.2e7, 3);
  return tier == Tier::Usual ? usual : slow;
}

// One row of the tables below. All effects of a row grow alike, by atLevel100; a row that names no
// tier is a usual one.
struct Definition {
  RoutineKind kind;
  std::vector<EffectKind> effects;
  double atLevel100;
  Tier tier = Tier::Usual;
};

// Put the routine that should be open without an envy level first. Each strategy has seven rows,
// and the last is its slow one.
std::vector<Definition> DefinitionsOf(Strategy strategy) {
  using enum RoutineKind;
  // A single effect is a stat of its own, while a multiple one also needs the order number of the
  // member it applies to, such as a status or a resource.
  const auto single = [](SingleEffectKind kind) { return EffectKind::Single(kind); };
  const auto status = [](StatusKind kind) {
    return EffectKind::Multiple(MultipleEffectKind::m_status, StatusId(kind).Order);
  };
  switch (strategy) {
    case Strategy::Body:
      return {{exp_envy,
               {EffectKind::Multiple(MultipleEffectKind::m_resource_drop_amount, DomainResource::exp.Order)},
               1},
              {hp_evny, {status(StatusKind::maxHp)}, 2},
              {attack_envy, {status(StatusKind::attack)}, 2},
              {defense_envy, {status(StatusKind::defense)}, 2},
              {magicalAttack_envy, {status(StatusKind::m_attack)}, 2},
              {magicalDefense_envy, {status(StatusKind::m_defense)}, 2},
              {dungeonInterval_envy, {single(SingleEffectKind::dungeon_interval)}, 0.3, Tier::Slow}};
    case Strategy::Creativity:
      return {{instantActionEffect_envy, {single(SingleEffectKind::instant_effect)}, 0.5},
              {loopActionEffect_envy, {single(SingleEffectKind::loop_effect)}, 0.5},
              {dungeonEffect_envy, {single(SingleEffectKind::dungeon_reward)}, 0.2},
              {sacredRitual_envy, {single(SingleEffectKind::sacred_ritual)}, 20},
              {darkRitual_envy, {single(SingleEffectKind::dark_ritual)}, 4},
              {habitEfficiency_envy, {single(SingleEffectKind::habit_effi)}, 1},
              {equipmentGold_envy, {single(SingleEffectKind::equipment_gold)}, 1, Tier::Slow}};
    case Strategy::Charisma:
      // Leaves the switch for the list below. As that return stands outside the switch, every path
      // returns a list.
      break;
  }
  return {
      {researchDropAmount_ency, {single(SingleEffectKind::research_drop_amount)}, 1},
      {seedDropAmount_envy, {single(SingleEffectKind::seeds_drop_amount)}, 1},
      {resourceDropAmount_envy, {single(SingleEffectKind::resource_drop_amount)}, 0.1},
      {willGain_envy,
       {EffectKind::Multiple(MultipleEffectKind::m_ability_effect, DomainRoutine::willGain.Order)},
       1},
      {familiarMain_envy,
       {EffectKind::Multiple(MultipleEffectKind::m_ability_speed, DomainRoutine::main_separate.Order)},
       1},
      {gluttonyExp_envy, {single(SingleEffectKind::gluttony_exp), single(SingleEffectKind::greed_exp)}, 0.5},
      {questMultiplier_envy, {single(SingleEffectKind::quest_complete_effect)}, 0.4, Tier::Slow}};
}

}  // namespace

std::vector<EnvyRoutineMasterData> EnvyRoutines(Strategy strategy) {
  // One condition object serves all routines of the strategy. It is checked against the save when
  // asked, so the routines can be built before envy is released.
  const auto isReleased = std::make_shared<const DelegateCondition>(
      [](const Main& main) -> bool { return main.SR.released_element[ElementKind::envy_ability]; });
  std::vector<EnvyRoutineMasterData> routines;
  for (const Definition& definition : DefinitionsOf(strategy)) {
    // The reference is valid only until the next emplace_back, so it must not be kept beyond this
    // round. The new routine already counts in the size, which is why a size of 1 means the first
    // one further down.
    EnvyRoutineMasterData& routine = routines.emplace_back();
    routine.kind = definition.kind;
    routine.group = LevelEffectSummaryKind::envy_routine;
    routine.page = ElementKind::envy_ability;
    // Envy_Routine copies this, and Envy uses it to pick the speed and effect factors.
    routine.strategy = strategy;
    routine.requireConditions.Add(isReleased);
    routine.intervalMethod = IntervalOf(definition.tier);
    routine.familyEffect = SingleEffectKind::routine_effect_envy;
    // A dark ritual leaves the levels of these routines alone.
    routine.ToResetAfterAscend = false;
    // Shared by all effects of the routine: gluttonyExp_envy, for one, raises the experience of
    // gluttony and of greed by the same growth.
    const auto growth =
        std::make_shared<const LinearToPower_CalculateMethod>(definition.atLevel100, 0.4, 100);
    for (const EffectKind& effect : definition.effects)
      routine.newLevelEffects.push_back({{effect, StatsType::Multiplicative}, growth});
    // The first of each strategy needs no envy level, and its envy levels are cheaper.
    if (routines.size() == 1)
      routine.EnvyLevelMethod = std::make_shared<const LinearMethod>(0, 0.9, 0.1);
    else
      routine.restrictions.Add(EnvyLevel_Restriction(definition.kind));
  }
  return routines;
}
