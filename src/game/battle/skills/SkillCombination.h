#pragma once

#include <functional>
#include <memory>
#include <utility>
#include <vector>

#include "game/battle/skills/Skill.h"

// Who is bound or paralysed loses his turn, whatever he had in mind. All others decide for themselves.
class Base_SkillCombination : public ISkillCombination {
 public:
  SkillPtr GetNextSkill(BattleUnit& caster) final;

 protected:
  virtual SkillPtr SelectSkill(BattleUnit& caster) = 0;
};

// What a fighter can do, and when it comes to his mind.
struct SkillPlan {
  struct Conditional {
    std::function<bool(const BattleUnit&)> condition;
    SkillPtr skill;
  };

  SkillPtr defaultSkill;                     // when nothing else is possible
  std::vector<SkillPtr> skills;              // one after the other, each as soon as it can be cast
  SkillPtr initialSkill;                     // the first of all, if there is one
  std::vector<Conditional> conditionSkills;  // before anything else, if it is time for them
};

// Friends, and most enemies. Who has no `skills` only knows his default.
//
//   OrderedSkillCombination({.defaultSkill = blow, .skills = {fireball}})
class OrderedSkillCombination final : public Base_SkillCombination {
 public:
  explicit OrderedSkillCombination(SkillPlan plan)
      : _plan(std::make_shared<const SkillPlan>(std::move(plan))) {}
  // Many of a kind can share their plan.
  explicit OrderedSkillCombination(std::shared_ptr<const SkillPlan> plan) : _plan(std::move(plan)) {}

  void Initialize() override;

 private:
  SkillPtr SelectSkill(BattleUnit& caster) override;

  std::shared_ptr<const SkillPlan> _plan;
  SkillPtr _lastUsedSkill;
  size_t _currentIndex = 0;
  bool _usedInitialSkill = false;
};

// Some bosses begin with their first skill even when it is time for another, and go on with what follows a
// skill that the moment has called for. Of `skills`, they try each time the first that they can cast.
class EnemySkillCombination final : public Base_SkillCombination {
 public:
  explicit EnemySkillCombination(SkillPlan plan) : _plan(std::move(plan)) {}

  void Initialize() override;

 private:
  SkillPtr SelectSkill(BattleUnit& caster) override;

  SkillPlan _plan;
  SkillPtr _lastUsedSkill;
  bool _usedInitialSkill = false;
};

// Nobody knows what comes next, only how likely it is.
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
