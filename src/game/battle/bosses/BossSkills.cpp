/*
 * Carries out the boss skills on units and on the field. Skills with a target ask `_target` for
 * the units and change their HP or effects directly; damage and healing by a number also go out
 * through the battle's `damaged` event. The summoning skills can't be cast when the caster's side
 * is full, and they find a place in its row for the newcomers.
 */
#include "game/battle/bosses/BossSkills.h"

#include <algorithm>
#include <ranges>
#include <utility>

#include "engine/Text.h"
#include "game/battle/BattleUnitContainer.h"
#include "game/content/MasterData.h"
#include "game/Main.h"
#include "game/party/Party.h"
#include "game/Process.h"
#include "game/texts/Texts.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/SentenceKind.h"

namespace {

// Allys() holds the fallen too until their corpses are erased, so they take up room here.
bool HasRoomBesideHim(const BattleUnit& caster) {
  return caster.Allys().size() < BattleUnitContainer::MAX_ENEMY_NUM;
}

}  // namespace

std::string PercentDamage_Skill::EffectDetail(const Main&) const {
  return ::Sentence(DomainSentence::PercentDamage, FormatNumber(_percent, "P0"), _target.Detail());
}

void PercentDamage_Skill::Cast(BattleUnit& caster) {
  for (BattleUnit* const target : _target.GetTargets(caster)) {
    // The share is of max HP, not of what is left: 0.2 of 500 takes 100, even from a target with
    // 150 HP.
    const double damage = target->MaxHp() * _percent;
    target->SetCurrentHp(target->CurrentHp() - damage);
    caster.battle.damaged.Emit(*target, damage);
    caster.battle.Say([&] {
      return ::Sentence(DomainSentence::AttackAnnounce, caster.nameStr(), target->NameInSentence(),
                        caster.main.numbers.tDigit(damage));
    });
  }
  SaySentence(caster);
}

std::string Recover_Skill::EffectDetail(const Main&) const {
  return ::Sentence(DomainSentence::Recover, _target.Detail());
}

void Recover_Skill::Cast(BattleUnit& caster) {
  // A sentence of its own replaces the general announcement. A skill with neither sentence nor
  // name is cast without an introduction.
  if (Sentence.Order != 0) {
    SaySentence(caster);
  } else if (const std::string name = Name(); !name.empty()) {
    caster.battle.Say([&] { return ::Sentence(DomainSentence::SkillCastAnnounce, caster.nameStr(), name); });
  }
  for (BattleUnit* const target : _target.GetTargets(caster)) {
    target->SetCurrentHp(std::min(target->CurrentHp() + _recover_value, target->MaxHp()));
    // Healing uses the same event as damage, with a negative amount.
    caster.battle.damaged.Emit(*target, -_recover_value);
    caster.battle.Say([&] {
      return ::Sentence(DomainSentence::RecoverAnnounce, target->nameStr(),
                        caster.main.numbers.tDigit(_recover_value));
    });
  }
}

std::string Kill_Skill::EffectDetail(const Main&) const {
  return ::Sentence(DomainSentence::KillEnemy, _target.Detail());
}

void Kill_Skill::Cast(BattleUnit& caster) {
  for (BattleUnit* const target : _target.GetTargets(caster)) target->SetCurrentHp(0);
  SaySentence(caster);
}

std::string RemoveEffect_Skill::EffectDetail(const Main&) const {
  return ::Sentence(DomainSentence::EraseBattleEffect, _target.Detail());
}

void RemoveEffect_Skill::Cast(BattleUnit& caster) {
  for (BattleUnit* const target : _target.GetTargets(caster)) {
    target->attack_battleEffects.DestroyAll();
    target->defense_battleEffects.DestroyAll();
  }
  SaySentence(caster);
}

void ResetAttribute_Skill::Cast(BattleUnit& caster) {
  caster.attackedAttribute.clear();
  SaySentence(caster);
}

std::string SummonEnemies_Skill::EffectDetail(const Main&) const {
  return ::Sentence(DomainSentence::SummonAllySentence,
                    _enemies.size() == 1 ? ::Name(_enemies.front()) : ::Name(OtherId(OtherKind::Ally)));
}

bool SummonEnemies_Skill::CanCast(const BattleUnit& caster) const { return HasRoomBesideHim(caster); }

void SummonEnemies_Skill::Cast(BattleUnit& caster) {
  // Erasing comes before the search for the caster, because removing corpses can shift its place
  // in the row.
  if (_toEraseCorpse) caster.battle.EraseEnemiesCorpse();
  const auto self = std::ranges::find(caster.Allys(), &caster);
  // A caster that isn't in the row counts as -1, and the clamp below brings the result back into
  // range. A caster at place 2 with _summonIndex 1 gives the index 3.
  const int place = self == caster.Allys().end() ? -1 : static_cast<int>(self - caster.Allys().begin());
  const int index = std::clamp(place + _summonIndex, 0, BattleUnitContainer::MAX_ENEMY_NUM - 1);
  for (const EnemyId enemy : _enemies) caster.battle.SummonEnemy(enemy, index);
  caster.attack_battleEffects.Consume();
  SaySentence(caster);
}

std::string SummonHeroParty_Skill::EffectDetail(const Main&) const { return ::Name(Word("partysMonsters")); }

bool SummonHeroParty_Skill::CanCast(const BattleUnit& caster) const { return HasRoomBesideHim(caster); }

void SummonHeroParty_Skill::Cast(BattleUnit& caster) {
  caster.battle.EraseEnemiesCorpse();
  // Each newcomer is put in front of the one before it at the same index, so the party is walked
  // from its end: C, B, A come out as A, B, C.
  for (const AllyId kind : std::views::reverse(caster.main.party->Fighters())) {
    const AllyMasterData* const ally = caster.main.process.masterData->allies[kind];
    // A fighter without a row in the ally table is left out.
    if (ally) caster.battle.SummonEnemy(ally->ToSummonEnemyKind, _indexToBeSummoned);
  }
  caster.attack_battleEffects.Consume();
  SaySentence(caster);
}

bool EraseAllysCorpse_Skill::CanCast(const BattleUnit& caster) const {
  // True only while at least one of the caster's side has fallen, so the skill isn't chosen for
  // nothing.
  return std::cmp_greater(caster.Allys().size(), caster.AliveNum());
}

void EraseAllysCorpse_Skill::Cast(BattleUnit& caster) {
  caster.battle.EraseEnemiesCorpse();
  caster.attack_battleEffects.Consume();
  SaySentence(caster);
}

void ResetRightSkill::Cast(BattleUnit& caster) { caster.GiveRightToFirst(); }
