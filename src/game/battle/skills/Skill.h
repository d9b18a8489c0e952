#pragma once

#include <memory>
#include <string>
#include <vector>

#include "kinds/generated/CastedSkillKind.h"

class BattleUnit;
struct ISkill;
struct Main;
using SkillPtr = std::shared_ptr<ISkill>;

// What a fighter does when he has gathered his strength: a blow, a spell, a word. Skills are made with those
// who know them and shared by all who cast them, so a cast leaves no trace in the skill.
struct ISkill {
  virtual ~ISkill() = default;

  virtual std::string Name() const = 0;
  virtual std::string EffectDetail(const Main&) const { return {}; }
  virtual std::string CostDetail(const Main&) const { return {}; }

  // The strength it takes. A fighter of ordinary speed gathers 1 a second.
  virtual float Interval() const = 0;
  virtual const std::vector<AttributeId>& Attributes() const;  // none, if not told otherwise
  virtual ::CastedSkillId CastedSkillId() const { return CastedSkillKind::etc; }

  // Chosen and paid when the gathering begins, cast at its end.
  virtual bool CanCast(const BattleUnit& /*caster*/) const { return true; }
  virtual void PayCost(BattleUnit& /*caster*/) {}
  virtual void Cast(BattleUnit& caster) = 0;

  // What has to come after it, if anything.
  virtual SkillPtr NextSkill() const { return _nextSkill; }
  virtual void SetNextSkill(SkillPtr next) { _nextSkill = std::move(next); }

 private:
  SkillPtr _nextSkill;
};

// Puts `next` at the end of the chain that begins with `first`, which it returns.
SkillPtr AddNextSkill(SkillPtr first, SkillPtr next);

// A skill with a name, a length and elements of its own, as nearly all have.
class Base_Skill : public ISkill {
 public:
  std::string Name() const override;
  float Interval() const override { return _interval; }
  const std::vector<AttributeId>& Attributes() const override { return _attributes; }
  ::CastedSkillId CastedSkillId() const override { return _castedSkillId; }

  AnyId Sentence = DungeonSentenceId();  // said with it, {0} being the caster; `nothing`: no word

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

// How a fighter makes up his mind. Each has his own; it remembers what he has done in this battle.
struct ISkillCombination {
  virtual ~ISkillCombination() = default;
  virtual void Initialize() {}  // a new battle
  virtual SkillPtr GetNextSkill(BattleUnit& caster) = 0;
};
