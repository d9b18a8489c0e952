/*
 * Turns the lists of passive effects that units carry into factors, extra hits, healing, battle
 * effects on the next ally, and tooltip texts. The battle rules go through Count or Valid, so an
 * effect that hard mode forbids, or whose formation isn't the current one, acts as if it weren't
 * in the list. The factors only read state. The extra hits first change HP, then announce it, emit
 * the damage and let the unit that was hit respond.
 */
#include "game/battle/AdditionalEffects.h"

#include <algorithm>
#include <cmath>

#include "engine/Text.h"
#include "game/battle/BattleEffects.h"
#include "game/battle/BattleUnitContainer.h"
#include "game/battle/skills/Target.h"
#include "game/conditions/ConditionalList.h"
#include "game/Main.h"
#include "game/numbers/GameFormulas.h"
#include "game/party/Formations.h"
#include "game/party/Party.h"
#include "game/Process.h"
#include "game/save/Option.h"
#include "game/stats/HardmodeRestrictions.h"
#include "game/texts/RichText.h"
#include "game/texts/Texts.h"
#include "kinds/generated/AdditionalEffectKind.h"
#include "kinds/generated/AttributeKind.h"
#include "kinds/generated/FormationKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/StatusKind.h"

using enum AdditionalEffectKind;

namespace {

// Share of a hit that spreads, pierces or heals.
constexpr double Share = 0.05;

// The formation that it needs; `nothing`: any.
FormationId FormationOf(AdditionalEffectId kind) {
  switch (kind) {
    case penetrate_p:
    case guard_break_p:
    case def_p:
      return FormationKind::physical;
    case aoe_m:
    case drain_m:
    case mdef_m:
      return FormationKind::magical;
    case luck_f:
    case collect_f:
    case attach_atk_f:
    case attach_def_f:
      return FormationKind::friendly;
    default:
      return FormationKind::nothing;
  }
}

}  // namespace

bool AdditionalEffects::Valid(AdditionalEffectId kind) const {
  // `nothing` is never valid, so it can stand for "no effect" in a list or as a default argument
  // without changing a result.
  if (kind == nothing || _main.hardmodeRestrictions->AdditionalEffectIsRestricted()) return false;
  const FormationId formation = FormationOf(kind);
  return formation == FormationKind::nothing || formation == _main.formations->Current();
}

// Duplicates count, and validity is only checked once for the kind, after at least one was found.
int AdditionalEffects::Count(AdditionalEffectId kind, const List& list) const {
  const auto count = std::ranges::count(list, kind);
  return count > 0 && Valid(kind) ? static_cast<int>(count) : 0;
}

// ---- Factors

double AdditionalEffects::StatusFactor(StatusId status, const List& list) const {
  if (list.empty()) return 1;  // the common case, on a hot path
  // An omitted second effect counts 0 and gives a factor of 1. Two def_base and one def_p make 1.1
  // x 1.1 x 1.5 = 1.815 in the physical formation, but 1.21 in another.
  const auto factor = [&](AdditionalEffectId always, AdditionalEffectId inFormation = nothing) {
    return std::pow(1.1, Count(always, list)) * std::pow(1.5, Count(inFormation, list));
  };
  switch (status) {
    case StatusKind::maxHp:
      return factor(maxhp_base);
    case StatusKind::attack:
      return factor(atk_base);
    case StatusKind::m_attack:
      return factor(matk_base);
    case StatusKind::defense:
      return factor(def_base, def_p);
    case StatusKind::m_defense:
      return factor(mdef_base, mdef_m);
    default:
      return 1;
  }
}

// Goes entry by entry, so duplicates compound: two valid penetrate_p give 1.5 x 1.5 = 2.25. An
// empty list gives 1.
double AdditionalEffects::PowerFactor(const List& list) const {
  double factor = 1;
  for (const AdditionalEffectId kind : list) {
    if (Valid(kind)) factor *= PowerFactor(kind);
  }
  return factor;
}

double AdditionalEffects::PowerFactor(AdditionalEffectId kind) const {
  const auto perElement = [this](AttributeKind attribute) {
    // Grows with the party, not with the attack: at a number of 3 for the element, one entry gives
    // 1.15.
    return 1 + 0.05 * _main.party->GetNumberOf(attribute);
  };
  switch (kind) {
    case penetrate_p:
    case aoe_m:
      return 1.5;
    case power_weapon:
      return perElement(AttributeKind::weapon);
    case power_fire:
      return perElement(AttributeKind::fire);
    case power_water:
      return perElement(AttributeKind::water);
    case power_wind:
      return perElement(AttributeKind::wind);
    case power_earth:
      return perElement(AttributeKind::earth);
    default:
      return 1;
  }
}

double AdditionalEffects::GuardBreakFactor(const List& list) const {
  // Each entry halves what is left, so two give 0.25 and the defense never quite reaches 0 through
  // this.
  return std::pow(0.5, Count(guard_break_p, list));
}

double AdditionalEffects::FactorToResearchDropChance(const BattleUnit* unit) const {
  // Without a unit the chance is unchanged. Entries add up here instead of compounding: three give
  // 1.15.
  return unit ? 1 + 0.05 * Count(luck_f, unit->additionalEffects) : 1;
}
double AdditionalEffects::FactorToResourceDropChance(const BattleUnit* unit) const {
  return unit ? 1 + 0.05 * Count(collect_f, unit->additionalEffects) : 1;
}

// ---- In the course of an attack

void AdditionalEffects::Penetrate(BattleUnit& caster, BattleUnit& dead_target, double damage) const {
  // Only asks whether the effect is there, so duplicates don't enlarge the spill.
  if (!WorksOf(penetrate_p, caster.additionalEffects)) return;
  BattleUnit& next = dead_target.NextAlly();
  // NextAlly gives back the unit itself when no other is alive. Without this check the spill would
  // land on the unit that has just been defeated.
  if (&next == &dead_target) return;
  // With 200 damage left over from the kill, the next unit loses 10.
  const double spill = damage * Share;
  next.SetCurrentHp(next.CurrentHp() - spill);
  caster.battle.Say([&] {
    return Sentence(DomainSentence::PenetrateAnnounce, caster.nameStr(), dead_target.NameInSentence(),
                    next.NameInSentence(), _main.numbers.tDigit(spill));
  });
  caster.battle.damaged.Emit(next, spill);
  next.OnAdditionalSkillBeCasted(caster);
}

void AdditionalEffects::Attack_AoE(BattleUnit& caster, BattleUnit& target, double attack_value) const {
  if (!WorksOf(aoe_m, caster.additionalEffects)) return;
  // Rolled once, against the magical defense of the unit that was attacked, so the receivers share
  // one amount and differ only by their own limits.
  const double splash =
      DefaultDamageCalculate(_main.process.random, attack_value * Share, target.MagicalDefense());
  const std::vector<BattleUnit*> receivers = Target(Target::AllAllyExceptForMyself).GetTargets(target);
  if (receivers.empty()) return;

  caster.battle.Say([&] { return Sentence(DomainSentence::AoEAnnounce1, caster.nameStr()); });
  for (BattleUnit* const receiver : receivers) {
    if (!receiver->IsAlive()) continue;  // an earlier one may have been a leader whose side fell with it
    // A receiver with 1000 max HP and a limit of 0.01 loses at most 10, even if the splash is 50.
    const double damage = std::min(splash, receiver->MaxDamage());
    receiver->SetCurrentHp(receiver->CurrentHp() - damage);
    caster.battle.Say([&] {
      return Sentence(DomainSentence::AoEAnnounce2, caster.nameStr(), receiver->NameInSentence(),
                      _main.numbers.tDigit(damage));
    });
    caster.battle.damaged.Emit(*receiver, damage);
    receiver->OnAdditionalSkillBeCasted(caster);
  }
}

void AdditionalEffects::Drain(BattleUnit& caster, double damage) const {
  const int count = Count(drain_m, caster.additionalEffects);
  if (count == 0) return;
  // Grows linearly with the entries: 400 damage with two drain_m heals 40.
  const double heal = damage * Share * count;
  caster.SetCurrentHp(caster.CurrentHp() + heal);  // may exceed max HP
  caster.battle.Say(
      [&] { return Sentence(DomainSentence::DrainAnnounce, caster.nameStr(), _main.numbers.tDigit(heal)); });
  // Healing goes through the same signal as damage, with a negative amount.
  caster.battle.damaged.Emit(caster, -heal);
}

void AdditionalEffects::AfterAttackAction(BattleUnit& caster) const {
  using enum StatusKind;
  using enum IBattleEffect::List;
  // The list decides what uses the effect up: the next ally's own cast for the attack stats, a hit
  // that it takes for the defense stats.
  Attach(caster, attach_atk_f, {attack, m_attack}, Attack);
  Attach(caster, attach_def_f, {defense, m_defense}, Defense);

  constexpr float seconds = 0.5f;
  // The two effects work in opposite directions: with two entries, the current formation's
  // interval changes by +1 second, the cooldowns by -1 second.
  if (const int count = Count(maintain_formation, caster.additionalEffects))
    _main.formations->VaryCurrentFormationsInterval(seconds * static_cast<float>(count));
  if (const int count = Count(recover_formation, caster.additionalEffects))
    _main.formations->VaryAllCooldown(-seconds * static_cast<float>(count));
}

// Strengthens the next ally in the row for one cast or one hit.
void AdditionalEffects::Attach(BattleUnit& caster, AdditionalEffectId kind,
                               std::initializer_list<StatusId> what, IBattleEffect::List list) const {
  const int count = Count(kind, caster.additionalEffects);
  if (count == 0) return;
  BattleUnit& next = caster.NextAlly();
  // A caster with no other living ally doesn't strengthen itself.
  if (&next == &caster) return;
  for (const StatusId status : what) {
    // Two entries make one effect of 1.5 x 1.5 = 2.25, not two effects. As the effect's kind
    // serves as the skill name, attaching it again before it is used up adds to the count and
    // leaves the strength alone. The two statuses stay separate, because StatusMul_BattleEffect
    // compares them in IsLike.
    SetToBattleUnit(std::make_shared<StatusMul_BattleEffect>(status, std::pow(1.5, count), 1, list),
                    Name(kind), next);
  }
}

// ---- Texts

std::string AdditionalEffects::GetAllIcon(const List& list) const {
  std::string icons;
  for (const AdditionalEffectId kind : list)
    icons += "<sprite=\"AdditionalEffects\" index=" + std::to_string(kind.Order) + ">";
  return icons;
}

std::string AdditionalEffects::GetAllName(const List& list) const { return JoinNames(list); }

std::string AdditionalEffects::GetAllNameOrIcon(const List& list) const {
  if (list.empty()) return {};
  // The hard mode's notice is joined to the names or icons only for a list with entries, so a unit
  // without effects shows no text at all.
  return AddAfterEnter(NamesOrIcons(list),
                       _main.hardmodeRestrictions->Notice(DomainHardmodeRestriction::noAdditionalEffect));
}

std::string AdditionalEffects::NamesOrIcons(const List& list) const {
  if (!IsOn(_main, OptionKind::showAdditionalEffectNameOnTooltip)) return GetAllIcon(list);
  return "<size=14>" + GetAllName(list) + "</size>";
}

std::string AdditionalEffects::GetAllNameOrIcon(const ConditionalList<AdditionalEffectId>& list) const {
  // Entries that don't hold yet are replaced by a default id, not left out, so the text keeps one
  // place for each entry of the list.
  List known;
  for (size_t i = 0; i < list.Count(); ++i)
    known.push_back(list.Valid(i, _main) ? list[i] : AdditionalEffectId());
  return GetAllNameOrIcon(known);
}

std::string AdditionalEffects::GetValidIcon(const List& list) const {
  // Here the invalid entries are left out, so the result may be shorter than the list, or empty.
  List valid;
  std::ranges::copy_if(list, std::back_inserter(valid),
                       [this](AdditionalEffectId kind) { return Valid(kind); });
  return GetAllIcon(valid);
}
