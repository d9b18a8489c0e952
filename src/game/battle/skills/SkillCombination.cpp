/*
 * Decides which skill a unit charges next. GetNextSkill puts lost turns first, then asks the
 * subclass through SelectSkill, and pays the cost at once, ahead of the cast. The ordered variant
 * walks a shared, constant plan and keeps its own position and chain state; the random one draws
 * by weight.
 */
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

}  // namespace

SkillPtr Base_SkillCombination::GetNextSkill(BattleUnit& caster) {
  static const SkillPtr bound = LostTurn(DomainSkillName::Bound, 2, DomainSentence::CoundltMoveBound),
                        paralyzed =
                            LostTurn(DomainSkillName::Paralyzed, 2, DomainSentence::CoundltMoveParalyzed),
                        knowsNothing = LostTurn(DomainSkillName::nothing, 1, DungeonSentenceId());

  const BattleEffectSums& effects = caster.Effects();
  SkillPtr skill = effects.isBinded ? bound : effects.isParalyzed ? paralyzed : SelectSkill(caster);
  // SelectSkill may return null, for instance when a plan has no default skill, and PayCost below
  // needs an object.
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
  // Returns without touching _lastUsedSkill or _currentIndex, so an interrupted chain or rotation
  // goes on afterwards.
  for (const auto& [isDue, skill] : plan.conditionSkills)
    if (isDue(caster)) return skill;

  const auto choose = [&]() -> SkillPtr {
    if (plan.initialSkill && !std::exchange(_usedInitialSkill, true)) return plan.initialSkill;
    if (SkillPtr next = _lastUsedSkill ? _lastUsedSkill->NextSkill() : nullptr) {
      return next->CanCast(caster) ? next : plan.defaultSkill;
    }
    const SkillPtr& skill = plan.skills[_currentIndex];
    if (!skill->CanCast(caster)) return plan.defaultSkill;
    // Moves on only after a skill that can be cast, so a blocked one keeps its place. With three
    // skills, index 2 wraps to 0.
    _currentIndex = (_currentIndex + 1) % plan.skills.size();
    return skill;
  };
  // The default skill is recorded as well, so the next turn follows its chain, if it has one.
  return _lastUsedSkill = choose();
}

RandomSkillCombination::RandomSkillCombination(const std::vector<SkillWeightPair>& skills) {
  for (const SkillWeightPair& pair : skills) {
    _weights.push_back(pair.Weight);
    _skills.push_back(pair.Skill);
  }
}

SkillPtr RandomSkillCombination::SelectSkill(BattleUnit& caster) {
  // The pick is an index into both lists, which the constructor fills in step. There must be at
  // least one skill.
  return _skills[WeightedPick(caster.main.process.random, _weights)];
}
