#pragma once

#include "game/battle/skills/Skill.h"
#include "game/battle/skills/Target.h"

// A blow (physical) or a spell (magical) that does damage.
class Attack_Skill final : public Base_Skill {
 public:
  // `attack` 10 makes it twice as strong as the caster's bare hands.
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

// How well elements do against others: fire eats the wind and fears the water.
float ElementDamageFactor(const std::vector<AttributeId>& attack, const std::vector<AttributeId>& defense);
