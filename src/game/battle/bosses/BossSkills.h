#pragma once

#include "game/battle/skills/Skill.h"
#include "game/battle/skills/Target.h"

// What friends can't do: bosses call others to the field, eat them, and shake off what lies on them.

// Takes a share of everybody's whole life, whoever he is and whatever he wears.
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

// Nothing lies on them any more, good or bad.
class RemoveEffect_Skill final : public Base_Skill {
 public:
  RemoveEffect_Skill(AnyId name, float interval, Target target, std::vector<AttributeId> attributes = {})
      : Base_Skill(name, CastedSkillKind::etc, interval, std::move(attributes)), _target(target) {}

  std::string EffectDetail(const Main& main) const override;
  void Cast(BattleUnit& caster) override;

 private:
  Target _target;
};

// He forgets which elements he has been hit with.
class ResetAttribute_Skill final : public Base_Skill {
 public:
  ResetAttribute_Skill(AnyId name, float interval) : Base_Skill(name, CastedSkillKind::etc, interval) {}
  void Cast(BattleUnit& caster) override;
};

// Others come to the field, as many as there is room for: `summonIndex` places behind the caster, or in front
// of him (0). The last of them stands before the others.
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
  bool _toEraseCorpse;  // the fallen make room first
};

// The hero's own friends, as they were when they were wild, in the order of the party.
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

// The first on his side goes on.
class ResetRightSkill final : public Base_Skill {
 public:
  ResetRightSkill(AnyId name, float interval) : Base_Skill(name, CastedSkillKind::etc, interval) {}
  void Cast(BattleUnit& caster) override;
};
