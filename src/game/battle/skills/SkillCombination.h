#pragma once

#include <functional>
#include <memory>
#include <utility>
#include <vector>

#include "game/battle/skills/Skill.h"

// Bound and paralysed units lose their turn; otherwise the subclass selects the skill.
class Base_SkillCombination : public ISkillCombination {
 public:
  SkillPtr GetNextSkill(BattleUnit& caster) final;

 protected:
  virtual SkillPtr SelectSkill(BattleUnit& caster) = 0;
};

// The skills that a unit chooses from.
struct SkillPlan {
  struct Conditional {
    std::function<bool(const BattleUnit&)> condition;
    SkillPtr skill;
  };

  SkillPtr defaultSkill;                     // when nothing else can be cast
  std::vector<SkillPtr> skills;              // in rotation; waits for one that can't be cast yet
  SkillPtr initialSkill;                     // cast once, at the beginning; may be null
  std::vector<Conditional> conditionSkills;  // the first whose condition holds goes before the others
};

// Used by allies and most enemies. Without `skills` it always casts the default skill.
//
//   OrderedSkillCombination({.defaultSkill = blow, .skills = {fireball}})
class OrderedSkillCombination final : public Base_SkillCombination {
 public:
  explicit OrderedSkillCombination(SkillPlan plan)
      : _plan(std::make_shared<const SkillPlan>(std::move(plan))) {}
  // Units of one kind share their plan.
  explicit OrderedSkillCombination(std::shared_ptr<const SkillPlan> plan) : _plan(std::move(plan)) {}

  void Initialize() override;

 private:
  SkillPtr SelectSkill(BattleUnit& caster) override;

  std::shared_ptr<const SkillPlan> _plan;
  SkillPtr _lastUsedSkill;
  size_t _currentIndex = 0;
  bool _usedInitialSkill = false;
};

// A weighted random choice at each turn.
class RandomSkillCombination final : public Base_SkillCombination {
 public:
  struct SkillWeightPair {
    float Weight;
    SkillPtr Skill;
  };
  explicit RandomSkillCombination(const std::vector<SkillWeightPair>& skills);

 private:
  SkillPtr SelectSkill(BattleUnit& caster) override;

  std::vector<float> _weights;
  std::vector<SkillPtr> _skills;
};
