#pragma once

#include "game/battle/BattleEffect.h"
#include "game/battle/skills/Skill.h"
#include "game/battle/skills/Target.h"
#include "game/dealings/Dealing.h"

// Skills that do no damage.

// Says a sentence, or nothing.
class Talk_Skill final : public Base_Skill {
 public:
  Talk_Skill(AnyId name, float interval, AnyId sentence) : Base_Skill(name, CastedSkillKind::etc, interval) {
    Sentence = sentence;
  }

  void Cast(BattleUnit& caster) override;

  bool ToConsumeEffect = true;  // lowers the counts of the caster's attack list, as an attack does
};

// An enemy regains mana.
class MpRecoverEnemy_Skill final : public Base_Skill {
 public:
  MpRecoverEnemy_Skill(AnyId name, float recover_value, float interval)
      : Base_Skill(name, CastedSkillKind::nothing, interval), _recover_value(recover_value) {}

  std::string EffectDetail(const Main& main) const override;
  void Cast(BattleUnit& caster) override;

 private:
  float _recover_value;
};

// Gives or takes the player's resources.
class Resource_Skill final : public Base_Skill {
 public:
  Resource_Skill(AnyId name, float interval, const DealingList& effect,
                 std::vector<AttributeId> attributes = {})
      : Base_Skill(name, CastedSkillKind::etc, interval, std::move(attributes)), _effect(effect) {}

  std::string EffectDetail(const Main& main) const override;
  void Cast(BattleUnit& caster) override;

 private:
  DealingList _effect;
};

// Puts a battle effect on its targets.
class Effect_Skill final : public Base_Skill {
 public:
  Effect_Skill(AnyId name, BattleEffectPtr battleEffect, Target effectTarget, float interval,
               std::vector<AttributeId> attributes = {})
      : Base_Skill(name, CastedSkillKind::etc, interval, std::move(attributes)),
        _battleEffect(std::move(battleEffect)),
        _effectTarget(effectTarget) {}

  std::string EffectDetail(const Main& main) const override;
  void Cast(BattleUnit& caster) override;

 private:
  BattleEffectPtr _battleEffect;
  Target _effectTarget;
};
