#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/Remembered.h"
#include "game/battle/BattleEffect.h"
#include "game/battle/skills/Skill.h"
#include "kinds/generated/Ids.h"

class BattleUnitContainer;
struct Enemy;
struct IBaseStats;
struct IMagStats;
struct Main;

// An ally or enemy in battle. On each side one unit at a time, the one with the right, charges its next
// skill; after the cast the right passes to the next living unit.
class BattleUnit {
 public:
  BattleUnit(const BattleUnit&) = delete;
  virtual ~BattleUnit();

  Main& main;
  BattleUnitContainer& battle;

  virtual std::string nameStr() const = 0;
  virtual std::string NameInSentence() const { return nameStr(); }  // after its first word: "hit you"
  virtual std::string Description() const = 0;
  const std::vector<AttributeId>& attributes;
  const std::vector<AdditionalEffectId>& additionalEffects;

  // Current stats, battle effects included.
  double GetStats(StatusId status) const;
  double MaxHp() const;
  double Attack() const;
  double MagicalAttack() const;
  double Defense() const;
  double MagicalDefense() const;
  float Speed() const;  // charge per second
  float DodgeChance() const;
  float CriticalChance() const;
  double CriticalDamageFactor() const;

  double CurrentHp() const { return _currentHp; }
  // 0 or less defeats the unit; living units have at least 0.1. A defeated unit stays defeated.
  void SetCurrentHp(double value);
  bool IsAlive() const { return _isAlive; }

  // Its own side, itself included, and the other one. Defeated units stay until they are cleared away.
  const std::vector<BattleUnit*>& Allys() const { return _allys; }
  const std::vector<BattleUnit*>& Enemys() const { return _enemys; }
  int AliveNum() const;  // on its own side

  // GetProgress updates effects and mana. AccumulateSkill charges the unit with the right; the time must not
  // go beyond the next cast on the field. GetSecondsToCastSkill also chooses the skill.
  void GetProgress(float seconds);
  void AccumulateSkill(float seconds);
  float GetSecondsToCastSkill() { return Prepare().secondsLeft; }
  float CurrentInterval() const { return _currentInterval; }
  float MaxInterval() const;
  const SkillPtr& NextSkill() const { return _nextSkill; }  // being charged; null: not chosen yet
  ::CastedSkillId CurrentCastedSkillId() const;

  // Enemies only.
  float remain_mana = 0, max_mana = 0;

  // Battle effects, and what they make of the damage dealt and taken.
  BattleEffectList attack_battleEffects, defense_battleEffects;
  bool HasBattleEffects() const;
  const BattleEffectSums& Effects() const { return _sums; }
  void ApplyBattleEffects();
  double DamageFactor(const ISkill& attackSkill) const;
  double DamageTakenFactor(const ISkill& attackSkill) const;
  double MaxDamage() const;  // of one hit
  virtual double SkillEffectFactor() const { return 1; }

  // Records that skills and boss scripts read.
  std::vector<AttributeId> attackedAttribute;  // elements it was hit with
  bool WasHitBy(AttributeId element) const;
  BattleUnit* lastAttackedUnit = nullptr;  // the last attacker
  int SkillCastedCount = 0;

  // The right to charge.
  bool HasRight() const { return _hasRight; }
  void GiveRight() { _hasRight = true; }
  void GiveRightToNext() { PassRight(NextAlly()); }
  void GiveRightToFirst();
  BattleUnit& NextAlly();  // the next living one after it; itself if there is none

  // Called when a skill, or an additional effect of one, has hit the unit.
  virtual void OnSkillBeCasted(BattleUnit& /*caster*/, const ISkill& /*skill*/) {}
  virtual void OnAdditionalSkillBeCasted(BattleUnit& /*caster*/) {}

 protected:
  // References must outlive the unit.
  BattleUnit(BattleUnitContainer& battle, const std::vector<BattleUnit*>& allys,
             const std::vector<BattleUnit*>& enemys, const IBaseStats& baseStats, const IMagStats& own,
             const IMagStats& dungeon, const std::vector<AttributeId>& attributes,
             const std::vector<AdditionalEffectId>& additionalEffects);

  virtual ISkillCombination& SkillCombination() = 0;
  virtual void OnGetProgress(float /*seconds*/) {}
  virtual void OnSkillCasted() {}
  virtual void OnDefeated();

 private:
  struct Preparation {
    float speed, secondsLeft;
  };

  Preparation Prepare();
  void CalculateSums();
  void PassRight(BattleUnit& to);

  const std::vector<BattleUnit*>&_allys, &_enemys;
  const IBaseStats& _baseStats;
  const IMagStats &_own, &_dungeon;  // factors of the unit, and of the dungeon
  BattleEffectSums _sums;
  bool _hasSums = false;  // of battle effects that it has, or had at the last step
  mutable Remembered<float, int64_t, double> _speed;  // by the stats' recalculation and the battle effects
  SkillPtr _nextSkill;
  double _currentHp = 0;
  float _currentInterval = 0;
  bool _isAlive = true;
  bool _hasRight = false;
};

// The data of an ally's unit. References must outlive the battle.
struct AllyFighter {
  AllyId kind;
  const IBaseStats& baseStats;
  const IMagStats& magStats;
  const std::vector<AttributeId>& attributes;
  const std::vector<AdditionalEffectId>& additionalEffects;
  ISkillCombination& skillCombination;
};

class AllyBattleUnit final : public BattleUnit {
 public:
  AllyBattleUnit(BattleUnitContainer& battle, const AllyFighter& ally, const IMagStats& dungeon);

  const ::AllyId AllyId;
  std::string nameStr() const override;
  std::string NameInSentence() const override;
  std::string Description() const override;
  double SkillEffectFactor() const override;

 private:
  ISkillCombination& SkillCombination() override { return _skillCombination; }
  void OnSkillCasted() override;

  ISkillCombination& _skillCombination;
};

class EnemyBattleUnit final : public BattleUnit {
 public:
  EnemyBattleUnit(BattleUnitContainer& battle, Enemy& enemy, const IBaseStats& dungeon);

  Enemy& enemy;
  std::string nameStr() const override;
  std::string Description() const override;
  void OnSkillBeCasted(BattleUnit& caster, const ISkill& skill) override;
  void OnAdditionalSkillBeCasted(BattleUnit& caster) override;

 private:
  ISkillCombination& SkillCombination() override { return *_skillCombination; }
  void OnGetProgress(float seconds) override;
  void OnDefeated() override;

  std::unique_ptr<ISkillCombination> _skillCombination;
};
