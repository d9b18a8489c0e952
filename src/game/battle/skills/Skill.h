#pragma once

#include <memory>
#include <string>
#include <vector>

#include "kinds/generated/CastedSkillKind.h"

class BattleUnit;
struct ISkill;
struct Main;
using SkillPtr = std::shared_ptr<ISkill>;

// What a unit does when its charge is complete. Units share their skill objects, so a cast keeps no state in
// the skill.
struct ISkill {
  virtual ~ISkill() = default;

  virtual std::string Name() const = 0;
  virtual std::string EffectDetail(const Main&) const { return {}; }
  virtual std::string CostDetail(const Main&) const { return {}; }

  // The charge it needs; a unit of speed 1 gains 1 per second.
  virtual float Interval() const = 0;
  virtual const std::vector<AttributeId>& Attributes() const;  // empty by default
  virtual ::CastedSkillId CastedSkillId() const { return CastedSkillKind::etc; }

  // Chosen and paid when the charge begins, cast when it is complete.
  virtual bool CanCast(const BattleUnit& /*caster*/) const { return true; }
  virtual void PayCost(BattleUnit& /*caster*/) {}
  virtual void Cast(BattleUnit& caster) = 0;

  // The skill of the next turn, in a chain; null: free choice.
  virtual SkillPtr NextSkill() const { return _nextSkill; }
  virtual void SetNextSkill(SkillPtr next) { _nextSkill = std::move(next); }

 private:
  SkillPtr _nextSkill;
};

// Puts `next` at the end of the chain that begins with `first`, which it returns.
SkillPtr AddNextSkill(SkillPtr first, SkillPtr next);

// The base of most skills: name, interval and elements.
class Base_Skill : public ISkill {
 public:
  std::string Name() const override;
  float Interval() const override { return _interval; }
  const std::vector<AttributeId>& Attributes() const override { return _attributes; }
  ::CastedSkillId CastedSkillId() const override { return _castedSkillId; }

  AnyId Sentence = DungeonSentenceId();  // logged with the cast, {0} being the caster; `nothing`: no sentence

 protected:
  Base_Skill(AnyId name, ::CastedSkillId kind, float interval, std::vector<AttributeId> attributes = {})
      : _name(name), _castedSkillId(kind), _interval(interval), _attributes(std::move(attributes)) {}

  void SaySentence(BattleUnit& caster) const;

 private:
  AnyId _name;
  ::CastedSkillId _castedSkillId;
  float _interval;
  std::vector<AttributeId> _attributes;
};

// Chooses the next skill of one unit. Keeps state during a battle.
struct ISkillCombination {
  virtual ~ISkillCombination() = default;
  virtual void Initialize() {}  // at the start of a battle
  virtual SkillPtr GetNextSkill(BattleUnit& caster) = 0;
};
