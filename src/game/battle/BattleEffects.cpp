/*
 * Defines what the effects do to a unit's BattleEffectSums and how tooltips describe them.
 * Multipliers are multiplied into the sums, so several effects on the same stat compound and their
 * order doesn't matter. Steel aura also acts outside the sums: when set, it puts a barrier on its
 * owner, which is an ordinary effect in the defense list.
 */
#include "game/battle/BattleEffects.h"

#include "game/battle/BattleUnitContainer.h"
#include "game/Main.h"
#include "game/numbers/MathUtility.h"
#include "game/routines/Routine.h"
#include "game/routines/Routines.h"
#include "game/texts/RichText.h"
#include "game/texts/Texts.h"
#include "kinds/generated/RoutineKind.h"
#include "kinds/generated/SentenceKind.h"

namespace {

std::string Percent(const Main& main, const std::string& what, double share, int count) {
  return what + " : " + main.numbers.tDigit(share * 100, {.decimal_point = 1, .removeZero = true}) + "% (" +
         std::to_string(count) + ")";
}

std::string Names(const std::vector<AttributeId>& attributes) { return JoinNames(attributes); }

}  // namespace

std::string Mul_BattleEffect::Detail(const Main& main, int a_count) const {
  // Shows the change, not the factor: 1.2 becomes 20%, 0.8 becomes -20%. It asks Factor instead of
  // reading `value`, so that an effect with a computed factor shows what really applies.
  return Percent(main, What(), Factor(main) - 1, a_count);
}

void StatusMul_BattleEffect::Calculate(const Main&, BattleEffectSums& sums) const {
  sums.status[statusKind] *= value;
}
// Compares the status too, as one skill may raise several. By type alone, the second status would
// only add to the first one's count and never be raised.
bool StatusMul_BattleEffect::IsLike(const IBattleEffect& other) const {
  const auto* const same = dynamic_cast<const StatusMul_BattleEffect*>(&other);
  return same && same->statusKind == statusKind;
}
std::string StatusMul_BattleEffect::What() const { return Name(statusKind); }

void DamageMul_BattleEffect::Calculate(const Main&, BattleEffectSums& sums) const {
  for (const AttributeId attribute : skillAttribute) sums.damage[attribute] *= value;
}
std::string DamageMul_BattleEffect::What() const {
  return Sentence(DomainSentence::AttributesDamage, Names(skillAttribute));
}

void DamageTakenMul_BattleEffect::Calculate(const Main&, BattleEffectSums& sums) const {
  for (const AttributeId attribute : skillAttribute) sums.damageTaken[attribute] *= value;
}
std::string DamageTakenMul_BattleEffect::What() const {
  return Sentence(DomainSentence::Damage_taken_by_XXX, Names(skillAttribute));
}

void DamageTakenByKind_BattleEffect::Calculate(const Main&, BattleEffectSums& sums) const {
  sums.damageTakenByKind[castedSkillId] *= value;
}
std::string DamageTakenByKind_BattleEffect::What() const {
  return Sentence(DomainSentence::Damage_taken_by_XXX, Name(castedSkillId));
}

void DamageTakenMul_SingleBattleEffect::Calculate(const Main&, BattleEffectSums& sums) const {
  sums.damageTakenSingle *= value;
}
std::string DamageTakenMul_SingleBattleEffect::What() const { return Name(OtherId(OtherKind::Damage_taken)); }

void DarknessBarrier_BattleEffect::Calculate(const Main& main, BattleEffectSums& sums) const {
  sums.damageTakenSingle *= ReductionRate(main);
}
float DarknessBarrier_BattleEffect::ReductionRate(const Main& main) const {
  // Without the routine there are no habits to add, and the factor stays at the minimum.
  const Routine* const thanks = (*main.routines)[RoutineKind::basicSacredRitual1];
  const float habits = thanks ? static_cast<float>(thanks->AgentNum()) : 0;
  // A minimum of 0.5 and a rate of 0.01 give 0.7 with 20 habits. With 60 they would give 1.1,
  // which is cut to 1, so the barrier can't increase damage.
  return static_cast<float>(DomainValue(value + _reduction_rate_per_rank * habits, 1, 0.01));
}
std::string DarknessBarrier_BattleEffect::What() const { return Name(OtherId(OtherKind::Damage_taken)); }

std::string DamageTakenLimitBattleEffect::Detail(const Main& main, int a_count) const {
  // The limit is a share in itself, so no 1 is taken off: 0.3 shows as 30%.
  return Percent(main, Name(Word("damageLimit")), value, a_count);
}

std::string StateDetail(OtherId state, int count) { return Name(state) + " (" + std::to_string(count) + ")"; }

std::string SteelAuraBattleEffect::Detail(const Main&, int a_count) const {
  return StateDetail(OtherKind::SteelAura, a_count);
}

void SteelAuraBattleEffect::OnSet(BattleUnit& unit) const {
  // The barrier goes in before the sums are rebuilt, so that both it and the aura's flag work from
  // this moment.
  GrantBarrier(unit, 1);
  unit.ApplyBattleEffects();
}

void SteelAuraBattleEffect::GrantBarrier(BattleUnit& unit, int hits) {
  // A factor of 0 makes the whole product of damage taken 0, whatever the other effects are.
  // Barriers share type and name, so they merge: 1 hit left and a grant of 2 make 3.
  SetToBattleUnit(std::make_shared<DamageTakenMul_SingleBattleEffect>(0, hits, List::Defense),
                  Name(OtherId(OtherKind::SteelBarrier)), unit);
  unit.battle.Say([&] {
    return Sentence(DomainSentence::SkillCastAnnounceWithTarget, unit.nameStr(),
                    Name(OtherId(OtherKind::SteelAura)), unit.nameStr());
  });
}
