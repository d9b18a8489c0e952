#include "game/battle/skills/SkillCombination.h"

#include <algorithm>

#include "game/battle/BattleUnit.h"
#include "game/battle/skills/OtherSkills.h"
#include "game/Main.h"
#include "game/numbers/MathUtility.h"
#include "game/Process.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/SkillNameKind.h"

namespace {

SkillPtr LostTurn(SkillNameId name, float interval, AnyId sentence) {
  return std::make_shared<Talk_Skill>(name, interval, sentence);
}

const SkillPtr* ConditionalSkill(const SkillPlan& plan, const BattleUnit& caster) {
  const auto due =
      std::ranges::find_if(plan.conditionSkills, [&](const auto& skill) { return skill.condition(caster); });
  return due == plan.conditionSkills.end() ? nullptr : &due->skill;
}

}  // namespace

SkillPtr Base_SkillCombination::GetNextSkill(BattleUnit& caster) {
  static const SkillPtr bound = LostTurn(DomainSkillName::Bound, 2, DomainSentence::CoundltMoveBound),
                        paralyzed =
                            LostTurn(DomainSkillName::Paralyzed, 2, DomainSentence::CoundltMoveParalyzed),
                        knowsNothing = LostTurn(DomainSkillName::nothing, 1, DungeonSentenceId());

  const BattleEffectSums& effects = caster.Effects();
  SkillPtr skill = effects.isBinded ? bound : effects.isParalyzed ? paralyzed : SelectSkill(caster);
  if (!skill) skill = knowsNothing;
  skill->PayCost(caster);
  return skill;
}

void OrderedSkillCombination::Initialize() {
  _lastUsedSkill = nullptr;
  _currentIndex = 0;
  _usedInitialSkill = false;
}

SkillPtr OrderedSkillCombination::SelectSkill(BattleUnit& caster) {
  const SkillPlan& plan = *_plan;
  if (plan.skills.empty()) return plan.defaultSkill;
  if (const SkillPtr* const due = ConditionalSkill(plan, caster)) return *due;

  const auto choose = [&]() -> SkillPtr {
    if (plan.initialSkill && !std::exchange(_usedInitialSkill, true)) return plan.initialSkill;
    if (SkillPtr next = _lastUsedSkill ? _lastUsedSkill->NextSkill() : nullptr) {
      return next->CanCast(caster) ? next : plan.defaultSkill;
    }
    const SkillPtr& skill = plan.skills[_currentIndex];
    if (!skill->CanCast(caster)) return plan.defaultSkill;
    _currentIndex = (_currentIndex + 1) % plan.skills.size();
    return skill;
  };
  return _lastUsedSkill = choose();
}

void EnemySkillCombination::Initialize() {
  _lastUsedSkill = nullptr;
  _usedInitialSkill = false;
}

SkillPtr EnemySkillCombination::SelectSkill(BattleUnit& caster) {
  const auto choose = [&]() -> SkillPtr {
    if (_plan.initialSkill && !std::exchange(_usedInitialSkill, true)) return _plan.initialSkill;
    if (const SkillPtr* const due = ConditionalSkill(_plan, caster)) return *due;
    if (SkillPtr next = _lastUsedSkill ? _lastUsedSkill->NextSkill() : nullptr) {
      if (next->CanCast(caster)) return next;
    }
    const auto possible =
        std::ranges::find_if(_plan.skills, [&](const SkillPtr& skill) { return skill->CanCast(caster); });
    return possible == _plan.skills.end() ? _plan.defaultSkill : *possible;
  };
  return _lastUsedSkill = choose();
}

RandomSkillCombination::RandomSkillCombination(const std::vector<SkillWeightPair>& skills) {
  for (const SkillWeightPair& pair : skills) {
    _weights.push_back(pair.Weight);
    _skills.push_back(pair.Skill);
  }
}

SkillPtr RandomSkillCombination::SelectSkill(BattleUnit& caster) {
  return _skills[WeightedPick(caster.main.process.random, _weights)];
}
