#pragma once

#include "game/battle/skills/Skill.h"
#include "game/battle/skills/Target.h"

// Skills that only bosses use.

// Takes a share of each target's max HP; ignores defense and effects.
class PercentDamage_Skill final : public Base_Skill {
 public:
  PercentDamage_Skill(AnyId name, float interval, float percent, ::CastedSkillId kind, Target target,
                      std::vector<AttributeId> attributes = {})
      : Base_Skill(name, kind, interval, std::move(attributes)), _percent(percent), _target(target) {}

  std::string EffectDetail(const Main& main) const override;
  void Cast(BattleUnit& caster) override;

 private:
  float _percent;
  Target _target;
};

class Recover_Skill final : public Base_Skill {
 public:
  Recover_Skill(AnyId name, float interval, double recover_value, Target target,
                std::vector<AttributeId> attributes = {})
      : Base_Skill(name, CastedSkillKind::etc, interval, std::move(attributes)),
        _recover_value(recover_value),
        _target(target) {}

  std::string EffectDetail(const Main& main) const override;
  void Cast(BattleUnit& caster) override;

 private:
  double _recover_value;
  Target _target;
};

class Kill_Skill final : public Base_Skill {
 public:
  Kill_Skill(AnyId name, float interval, Target target, std::vector<AttributeId> attributes = {})
      : Base_Skill(name, CastedSkillKind::etc, interval, std::move(attributes)), _target(target) {}

  std::string EffectDetail(const Main& main) const override;
  void Cast(BattleUnit& caster) override;

 private:
  Target _target;
};

// Removes all battle effects of its targets.
class RemoveEffect_Skill final : public Base_Skill {
 public:
  RemoveEffect_Skill(AnyId name, float interval, Target target, std::vector<AttributeId> attributes = {})
      : Base_Skill(name, CastedSkillKind::etc, interval, std::move(attributes)), _target(target) {}

  std::string EffectDetail(const Main& main) const override;
  void Cast(BattleUnit& caster) override;

 private:
  Target _target;
};

// Clears the caster's record of elements that hit it.
class ResetAttribute_Skill final : public Base_Skill {
 public:
  ResetAttribute_Skill(AnyId name, float interval) : Base_Skill(name, CastedSkillKind::etc, interval) {}
  void Cast(BattleUnit& caster) override;
};

// Summons enemies as long as there is room: directly in front of the caster (`summonIndex` 0) or behind it
// (1). Later ones are placed before earlier ones.
class SummonEnemies_Skill final : public Base_Skill {
 public:
  SummonEnemies_Skill(AnyId name, float interval, std::vector<EnemyId> enemies, int summonIndex,
                      bool toEraseCorpse)
      : Base_Skill(name, CastedSkillKind::etc, interval),
        _enemies(std::move(enemies)),
        _summonIndex(summonIndex),
        _toEraseCorpse(toEraseCorpse) {}

  std::string EffectDetail(const Main& main) const override;
  bool CanCast(const BattleUnit& caster) const override;
  void Cast(BattleUnit& caster) override;

 private:
  std::vector<EnemyId> _enemies;
  int _summonIndex;
  bool _toEraseCorpse;  // removes defeated enemies first
};

// Summons the enemy counterparts of the fighting party, in party order.
class SummonHeroParty_Skill final : public Base_Skill {
 public:
  SummonHeroParty_Skill(AnyId name, float interval, int indexToBeSummoned)
      : Base_Skill(name, CastedSkillKind::etc, interval), _indexToBeSummoned(indexToBeSummoned) {}

  std::string EffectDetail(const Main& main) const override;
  bool CanCast(const BattleUnit& caster) const override;
  void Cast(BattleUnit& caster) override;

 private:
  int _indexToBeSummoned;
};

class EraseAllysCorpse_Skill final : public Base_Skill {
 public:
  EraseAllysCorpse_Skill(AnyId name, float interval) : Base_Skill(name, CastedSkillKind::etc, interval) {}
  bool CanCast(const BattleUnit& caster) const override;
  void Cast(BattleUnit& caster) override;
};

// Passes the right to the first unit of the caster's side.
class ResetRightSkill final : public Base_Skill {
 public:
  ResetRightSkill(AnyId name, float interval) : Base_Skill(name, CastedSkillKind::etc, interval) {}
  void Cast(BattleUnit& caster) override;
};
