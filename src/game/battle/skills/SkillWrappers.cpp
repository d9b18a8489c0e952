/*
 * Decides who pays for a skill and with what. Enemy_Skill charges the caster's mana and
 * Preferred_Skill a list of resources, while Composite_Skill hands each question and action to its
 * parts in their order. CanCast has to be asked before PayCost.
 */
#include "game/battle/skills/SkillWrappers.h"

#include <algorithm>

#include "game/battle/BattleUnit.h"
#include "game/Main.h"
#include "game/stats/EffectDealingSummary.h"
#include "kinds/generated/EffectDealingSummaryKind.h"

bool Enemy_Skill::CanCast(const BattleUnit& caster) const { return caster.remain_mana >= _cost; }
// Subtracts without a check: 5 mana and a cost of 8 would leave -3.
void Enemy_Skill::PayCost(BattleUnit& caster) { caster.remain_mana -= _cost; }

std::string Preferred_Skill::CostDetail(const Main& main) const {
  return _cost.ProgressDetail(main, 1, "\n");
}

bool Preferred_Skill::CanCast(const BattleUnit& caster) const { return _cost.CanPurchase(caster.main, 1); }

void Preferred_Skill::PayCost(BattleUnit& caster) {
  _cost.Calculate(caster.main, (*caster.main.effectDealings)[EffectDealingSummaryKind::saved], 1);
}

namespace {

template <class Text>
std::string Lines(const std::vector<SkillPtr>& skills, Text&& text) {
  std::string lines;
  for (const SkillPtr& skill : skills) {
    // The break comes before a line, so the text doesn't end with one that nothing follows, unless
    // the last line is itself empty.
    if (!lines.empty()) lines += '\n';
    lines += text(*skill);
  }
  return lines;
}

}  // namespace

std::string Composite_Skill::EffectDetail(const Main& main) const {
  return Lines(_skills, [&](const ISkill& skill) { return skill.EffectDetail(main); });
}

std::string Composite_Skill::CostDetail(const Main& main) const {
  return Lines(_skills, [&](const ISkill& skill) { return skill.CostDetail(main); });
}

bool Composite_Skill::CanCast(const BattleUnit& caster) const {
  // Each part is asked about the caster as it is before anything is paid. Without parts the answer
  // is true.
  return std::ranges::all_of(_skills, [&](const SkillPtr& skill) { return skill->CanCast(caster); });
}

void Composite_Skill::PayCost(BattleUnit& caster) {
  for (const SkillPtr& skill : _skills) skill->PayCost(caster);
}

void Composite_Skill::Cast(BattleUnit& caster) {
  for (const SkillPtr& skill : _skills) skill->Cast(caster);
  SaySentence(caster);
}
