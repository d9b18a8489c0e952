/*
 * Casts the skills that do no damage: spoken lines, mana, player resources and battle effects.
 * Each Cast makes its change directly and reports it through the battle's log, with the skill's
 * own sentence or a general announcement.
 */
#include "game/battle/skills/OtherSkills.h"

#include "game/battle/BattleUnitContainer.h"
#include "game/Main.h"
#include "game/stats/EffectDealingSummary.h"
#include "game/texts/Texts.h"
#include "kinds/generated/EffectDealingSummaryKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/SentenceKind.h"

void Talk_Skill::Cast(BattleUnit& caster) {
  // Turns lost to binding or paralysis are Talk_Skills with this flag left on, so they use up
  // attack effects too.
  if (ToConsumeEffect) caster.attack_battleEffects.Consume();
  SaySentence(caster);
}

std::string MpRecoverEnemy_Skill::EffectDetail(const Main& main) const {
  return ::Name(OtherId(OtherKind::Mana_Recover)) + ":" +
         main.numbers.tDigit(_recover_value, {.decimal_point = 1});
}

void MpRecoverEnemy_Skill::Cast(BattleUnit& caster) {
  caster.battle.Say([&] {
    return ::Sentence(DomainSentence::ManaRecoverAnnounce, caster.nameStr(), Name(),
                      caster.main.numbers.tDigit(_recover_value, {.decimal_point = 1}));
  });
  // Adds the full amount; no upper limit is applied here.
  caster.remain_mana += _recover_value;
}

std::string Resource_Skill::EffectDetail(const Main& main) const {
  return _effect.ProgressDetail(main, 1, "\n");
}

void Resource_Skill::Cast(BattleUnit& caster) {
  Main& main = caster.main;
  _effect.Calculate(main, (*main.effectDealings)[EffectDealingSummaryKind::saved], 1);
  // A sentence of its own replaces the general announcement. The resources have already changed in
  // both cases.
  if (Sentence.Order != 0) return SaySentence(caster);
  caster.battle.Say([&] {
    return ::Sentence(DomainSentence::SkillCastAnnounce, caster.nameStr(), Name()) + "(" +
           _effect.ProgressDetail(main, 1, ::Name(Word("comma"))) + ")";
  });
}

std::string Effect_Skill::EffectDetail(const Main& main) const {
  return ::Sentence(DomainSentence::A_of_B_BattleEffect, _battleEffect->Detail(main, _battleEffect->count),
                    _effectTarget.Detail());
}

void Effect_Skill::Cast(BattleUnit& caster) {
  // Fetched once, so the log names the same units that got the effect even when the target is a
  // random choice.
  const std::vector<BattleUnit*> targets = _effectTarget.GetTargets(caster);
  const std::string name = Name();
  for (BattleUnit* const target : targets) SetToBattleUnit(_battleEffect, name, *target);
  // A nameless skill still applies its effect, but silently.
  if (name.empty()) return;
  caster.battle.Say([&] {
    std::string names;
    for (const BattleUnit* const target : targets)
      names.append(names.empty() ? "" : ::Name(Word("comma"))).append(target->NameInSentence());
    return ::Sentence(DomainSentence::SkillCastAnnounceWithTarget, caster.nameStr(), name, names);
  });
}
