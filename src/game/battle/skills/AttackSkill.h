#pragma once

#include "game/battle/skills/Skill.h"
#include "game/battle/skills/Target.h"

// A physical or magical attack.
class Attack_Skill final : public Base_Skill {
 public:
  // Power = the caster's attack x (1 + `attack` / 10).
  Attack_Skill(AnyId name, ::CastedSkillId kind, double attack, float interval,
               std::vector<AttributeId> attributes = {}, Target target = Target::FirstEnemy);

  std::string EffectDetail(const Main& main) const override;
  void Cast(BattleUnit& caster) override;

 private:
  bool IsMagical() const { return CastedSkillId() == CastedSkillKind::magical; }
  bool LosesHisWay(BattleUnit& caster, std::vector<BattleUnit*>& targets) const;
  double GetDamage(BattleUnit& caster, const BattleUnit& target, double power) const;
  void Hit(BattleUnit& caster, BattleUnit& target, double power, double magnification, bool isCritical) const;

  double _attack;
  Target _target;
};

// The damage factor of the attack's elements against the target's elements.
float ElementDamageFactor(const std::vector<AttributeId>& attack, const std::vector<AttributeId>& defense);
