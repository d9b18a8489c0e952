#pragma once

#include <memory>
#include <string>
#include <vector>

#include "kinds/CastedSkillKind.h"

class BattleUnit;
struct ISkill;
using SkillPtr = std::shared_ptr<ISkill>;

// What a fighter does when he has gathered his strength: a blow, a spell, a word. Skills are made with those
// who know them and shared by all who cast them, so a cast leaves no trace in the skill.
struct ISkill {
  virtual ~ISkill() = default;

  virtual std::string Name() const = 0;
  virtual std::string EffectDetail() const { return {}; }
  virtual std::string CostDetail() const { return {}; }

  // The strength it takes. A fighter of ordinary speed gathers 1 a second.
  virtual float Interval() const = 0;
  virtual const std::vector<AttributeId>& Attributes() const;  // none, if not told otherwise
  virtual ::CastedSkillId CastedSkillId() const { return CastedSkillKind::etc; }

  // Chosen and paid when the gathering begins, cast at its end.
  virtual bool CanCast(const BattleUnit& /*caster*/) const { return true; }
  virtual void PayCost() {}
  virtual void Cast(BattleUnit& caster) = 0;

  // What has to come after it, if anything.
  virtual SkillPtr NextSkill() const { return _nextSkill; }
  virtual void SetNextSkill(SkillPtr next) { _nextSkill = std::move(next); }

 private:
  SkillPtr _nextSkill;
};

// Puts `next` at the end of the chain that begins with `first`, which it returns.
SkillPtr AddNextSkill(SkillPtr first, SkillPtr next);

// How a fighter makes up his mind. Each has his own; it remembers what he has done in this battle.
struct ISkillCombination {
  virtual ~ISkillCombination() = default;
  virtual void Initialize() {}  // a new battle
  virtual SkillPtr GetNextSkill(BattleUnit& caster) = 0;
};
