/*
 * Carries out physical and magical attacks, from the choice of targets to the lost hit points and
 * the effects that follow. Cast picks the targets, lets LosesHisWay replace them or drop the
 * attack, then works out the power, the critical roll and a running magnification. Hit takes these
 * for one target, asks GetDamage for the final amount, then logs, applies and announces it. A
 * negative amount means healing throughout. The random draws come from process.random, so changing
 * their order changes later results.
 */
#include "game/battle/skills/AttackSkill.h"

#include <algorithm>
#include <array>

#include "engine/Random.h"
#include "game/battle/AdditionalEffects.h"
#include "game/battle/BattleUnitContainer.h"
#include "game/Main.h"
#include "game/numbers/GameFormulas.h"
#include "game/numbers/MathUtility.h"
#include "game/Process.h"
#include "game/texts/Texts.h"
#include "kinds/generated/AttributeKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/SentenceKind.h"

namespace {

// Rows are the attacking element and columns the defending one. Pairs without an entry keep 1 and
// leave the damage as it is. The two directions are separate entries: light on dark gives 1.5,
// dark on light 0.5.
constexpr auto ElementTable = [] {
  std::array<std::array<float, AttributeId::Length>, AttributeId::Length> table{};
  for (auto& row : table) row.fill(1);
  const auto add = [&](AttributeKind attack, AttributeKind defense, float factor) {
    table[static_cast<int>(attack)][static_cast<int>(defense)] = factor;
  };
  using enum AttributeKind;
  add(fire, wind, 1.5f);
  add(fire, water, 0.7f);
  add(water, fire, 1.5f);
  add(water, earth, 0.7f);
  add(wind, earth, 1.5f);
  add(wind, fire, 0.7f);
  add(earth, water, 1.5f);
  add(earth, wind, 0.7f);
  add(thunder, fire, 1.2f);
  add(thunder, water, 1.2f);
  add(thunder, wind, 1.2f);
  add(thunder, earth, 0.5f);
  add(ice, water, 1.2f);
  add(ice, wind, 1.2f);
  add(ice, earth, 1.2f);
  add(ice, fire, 0.5f);
  add(light, dark, 1.5f);
  add(light, water, 0.7f);
  add(dark, fire, 1.2f);
  add(dark, water, 1.2f);
  add(dark, earth, 1.2f);
  add(dark, light, 0.5f);
  return table;
}();

}  // namespace

// Multiplies the factors of all pairs, so a fire attack on a target with wind and water gets 1.5 x
// 0.7 = 1.05. If either list is empty, the result is 1.
float ElementDamageFactor(const std::vector<AttributeId>& attack, const std::vector<AttributeId>& defense) {
  float factor = 1;
  for (const AttributeId a : attack) {
    for (const AttributeId d : defense) factor *= ElementTable[a.Order][d.Order];
  }
  return factor;
}

Attack_Skill::Attack_Skill(AnyId name, ::CastedSkillId kind, double attack, float interval,
                           std::vector<AttributeId> attributes, Target target)
    : Base_Skill(name, kind, interval, std::move(attributes)), _attack(attack), _target(target) {}

std::string Attack_Skill::EffectDetail(const Main& main) const {
  return ::Name(OtherId(IsMagical() ? OtherKind::Magical_Attack : OtherKind::Physical_Attack)) + ":" +
         main.numbers.tDigit(_attack);
}

// Drunk and confused units: a single-target attack may hit any unit, or be lost (true).
bool Attack_Skill::LosesHisWay(BattleUnit& caster, std::vector<BattleUnit*>& targets) const {
  const auto say = [&](SentenceId sentence) {
    caster.battle.Say([&] { return ::Sentence(sentence, caster.nameStr()); });
  };
  if (caster.Effects().isDrunk && targets.size() == 1) {
    targets = Target(Target::RandomOneEnemyOrAlly).GetTargets(caster);
    say(DomainSentence::DrunkFumbleInBase);
  }
  // Tests the size again because the drunk branch may have replaced the targets; a unit in both
  // states can be diverted twice.
  if (caster.Effects().isConfused && targets.size() == 1) {
    // The weights add up to 100, so they read as percentages. Their order matters: the pick is an
    // index, and 0 has no case, which leaves the targets alone.
    constexpr float goesOn = 30, forgets = 30, hitsAnybody = 40;
    switch (WeightedPick(caster.main.process.random, std::array{goesOn, forgets, hitsAnybody})) {
      case 1:
        say(DomainSentence::ConfusedNotToAttackInBase);
        return true;
      case 2:
        targets = Target(Target::RandomOneEnemyOrAlly).GetTargets(caster);
        say(DomainSentence::ConfusedToAttackIncorrectTargetInBase);
        break;
    }
  }
  return false;
}

void Attack_Skill::Cast(BattleUnit& caster) {
  std::vector<BattleUnit*> targets = _target.GetTargets(caster);
  if (LosesHisWay(caster, targets) || targets.empty()) return;

  Random& random = caster.main.process.random;
  const double power = (IsMagical() ? caster.MagicalAttack() : caster.Attack()) * caster.SkillEffectFactor() *
                       SkillDamageFactor(_attack);
  double magnification = caster.main.additionalEffects->PowerFactor(caster.additionalEffects);
  // Rolled once per cast, before the loop, so the targets share one result.
  const bool isCritical = Happens(random, caster.CriticalChance());
  if (isCritical) magnification *= caster.CriticalDamageFactor();

  for (BattleUnit* const target : targets) {
    if (Happens(random, target->DodgeChance())) {
      caster.battle.Say(
          [&] { return ::Sentence(Word("dodged"), target->nameStr(), caster.NameInSentence()); });
      return;  // a dodge ends the attack for the other targets too
    }
    // The factor accumulates: later targets get the element factors of earlier ones too.
    magnification *= ElementDamageFactor(Attributes(), target->attributes);
    Hit(caster, *target, power, magnification, isCritical);
  }
  caster.attack_battleEffects.Consume();
}

double Attack_Skill::GetDamage(BattleUnit& caster, const BattleUnit& target, double power) const {
  // Scales the target's defense before the damage formula sees it: a factor of 0.5 would turn 40
  // defense into 20.
  const double guard = caster.main.additionalEffects->GuardBreakFactor(caster.additionalEffects);
  const double defense = IsMagical() ? target.MagicalDefense() : target.Defense();
  double damage = DefaultDamageCalculate(caster.main.process.random, power, defense * guard);
  if (IsMagical() && target.Effects().canAbsorbMagicalAttack) damage = -damage;
  damage *= caster.DamageFactor(*this) * target.DamageTakenFactor(*this);
  // Limits harm only: a negative amount, which heals, is already below a positive cap and passes
  // unchanged.
  return std::min(damage, target.MaxDamage());
}

void Attack_Skill::Hit(BattleUnit& caster, BattleUnit& target, double power, double magnification,
                       bool isCritical) const {
  const AdditionalEffects& gifts = *caster.main.additionalEffects;
  const double hitPower = power * magnification;
  const double damage = GetDamage(caster, target, hitPower);
  // Read before SetCurrentHp, because the surplus for Penetrate is measured against it: 50 damage
  // on 30 HP leaves 20.
  const double hpBefore = target.CurrentHp();

  for (const AttributeId attribute : Attributes()) {
    // The check keeps an element that is already recorded from being added again by a later hit.
    if (!target.WasHitBy(attribute)) target.attackedAttribute.push_back(attribute);
  }
  target.lastAttackedUnit = &caster;

  // Logged before the hit is applied, since a defeat logs its loot.
  caster.battle.Say([&] {
    const std::string critical = isCritical ? ::Name(Word("critical")) : std::string();
    const auto number = [&](double value) { return caster.main.numbers.tDigit(value, {.decimal_point = 1}); };
    return damage >= 0 ? ::Sentence(DomainSentence::AttackInBase, caster.nameStr(), target.NameInSentence(),
                                    number(damage), critical)
                       : ::Sentence(DomainSentence::RecoverInBase, caster.nameStr(), target.NameInSentence(),
                                    number(-damage), Name(), critical);
  });
  // Subtracting a negative amount raises the HP: 30 - (-20) asks for 50.
  target.SetCurrentHp(hpBefore - damage);
  caster.battle.damaged.Emit(target, damage);
  if (damage >= 0) {
    caster.battle.attacked.Emit(caster, magnification);
    // Gets the power from before defense, while Drain works on the damage that came out of
    // GetDamage.
    gifts.Attack_AoE(caster, target, hitPower);
    gifts.Drain(caster, damage);
  }
  if (damage > hpBefore) gifts.Penetrate(caster, target, damage - hpBefore);
  SaySentence(caster);

  // Comes after GetDamage, so this hit is computed before the counts go down.
  target.defense_battleEffects.Consume();
  target.OnSkillBeCasted(caster, *this);
}
