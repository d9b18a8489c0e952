/*
 * Builds skills out of other skills, so that callers can treat them all as an ISkill. A wrapper
 * answers through the one skill it holds, and its subclasses override only what concerns the cost.
 * Composite_Skill instead has its own name, kind, interval and attributes from Base_Skill, and
 * combines the details, costs and casts of its parts.
 */
#pragma once

#include "game/battle/skills/Skill.h"
#include "game/dealings/Dealing.h"

// Skills made of other skills.

// Forwards everything to `Inner()`.
class Skill_Wrapper : public ISkill {
 public:
  std::string Name() const override { return Inner().Name(); }
  std::string EffectDetail(const Main& main) const override { return Inner().EffectDetail(main); }
  std::string CostDetail(const Main& main) const override { return Inner().CostDetail(main); }
  float Interval() const override { return Inner().Interval(); }
  const std::vector<AttributeId>& Attributes() const override { return Inner().Attributes(); }
  ::CastedSkillId CastedSkillId() const override { return Inner().CastedSkillId(); }
  bool CanCast(const BattleUnit& caster) const override { return Inner().CanCast(caster); }
  void PayCost(BattleUnit& caster) override { Inner().PayCost(caster); }
  void Cast(BattleUnit& caster) override { Inner().Cast(caster); }
  SkillPtr NextSkill() const override { return Inner().NextSkill(); }
  // The link is stored through the inner skill, so setting it on the wrapper changes the wrapped
  // skill itself.
  void SetNextSkill(SkillPtr next) override { Inner().SetNextSkill(std::move(next)); }

 protected:
  // Const, yet returns a mutable skill, because const questions as well as PayCost and Cast go
  // through it.
  virtual ISkill& Inner() const = 0;
};

// A skill that costs the enemy mana.
class Enemy_Skill final : public Skill_Wrapper {
 public:
  // `skill` must not be null, since Inner() dereferences it unchecked.
  Enemy_Skill(SkillPtr skill, float cost) : _skill(std::move(skill)), _cost(cost) {}

  // Check and payment replace those of the inner skill and aren't added to them. CostDetail still
  // comes from the inner skill.
  bool CanCast(const BattleUnit& caster) const override;
  void PayCost(BattleUnit& caster) override;

 private:
  ISkill& Inner() const override { return *_skill; }

  SkillPtr _skill;
  float _cost;
};

// A learnable skill: each use costs the player resources.
class Preferred_Skill final : public Skill_Wrapper {
 public:
  Preferred_Skill(SkillPtr skill, const DealingList& cost) : _skill(std::move(skill)), _cost(cost) {}

  std::string CostDetail(const Main& main) const override;
  bool CanCast(const BattleUnit& caster) const override;
  void PayCost(BattleUnit& caster) override;

 private:
  ISkill& Inner() const override { return *_skill; }

  SkillPtr _skill;
  DealingList _cost;
};

// Several skills cast as one.
class Composite_Skill final : public Base_Skill {
 public:
  // The intervals and attributes of the parts aren't merged: the composite goes by the values
  // given here.
  Composite_Skill(AnyId name, ::CastedSkillId kind, float interval, std::vector<SkillPtr> skills,
                  std::vector<AttributeId> attributes = {})
      : Base_Skill(name, kind, interval, std::move(attributes)), _skills(std::move(skills)) {}

  std::string EffectDetail(const Main& main) const override;
  std::string CostDetail(const Main& main) const override;
  bool CanCast(const BattleUnit& caster) const override;
  void PayCost(BattleUnit& caster) override;
  void Cast(BattleUnit& caster) override;

 private:
  std::vector<SkillPtr> _skills;
};
