#pragma once

#include <memory>
#include <string>
#include <vector>

#include "game/battle/BattleEffect.h"
#include "game/battle/skills/Skill.h"
#include "kinds/generated/Ids.h"

class BattleUnitContainer;
struct Enemy;
struct IBaseStats;
struct IMagStats;
struct Main;

// One of those who fight: a friend or an enemy, from the moment he steps onto the field. On each side one at
// a time gathers strength for his next skill; when he has cast it, it is the next one's turn.
class BattleUnit {
 public:
  BattleUnit(const BattleUnit&) = delete;
  virtual ~BattleUnit();

  Main& main;
  BattleUnitContainer& battle;

  virtual std::string nameStr() const = 0;
  virtual std::string Description() const = 0;
  const std::vector<AttributeId>& attributes;
  const std::vector<AdditionalEffectId>& additionalEffects;

  // His numbers now, with everything that lies on him.
  double GetStats(StatusId status) const;
  double MaxHp() const;
  double Attack() const;
  double MagicalAttack() const;
  double Defense() const;
  double MagicalDefense() const;
  float Speed() const;  // the strength gathered in a second
  float DodgeChance() const;
  float CriticalChance() const;
  double CriticalDamageFactor() const;

  double CurrentHp() const { return _currentHp; }
  // Nobody lives with less than 0.1, and who has fallen doesn't rise.
  void SetCurrentHp(double value);
  bool IsAlive() const { return _isAlive; }

  // Those on his side, himself among them, and the others; the fallen stay until the field is cleared.
  const std::vector<BattleUnit*>& Allys() const { return _allys; }
  const std::vector<BattleUnit*>& Enemys() const { return _enemys; }
  int AliveNum() const;  // on his side

  // Time passes for him; and when it is his turn, he gathers strength, not longer than up to the next cast on
  // the field. How long that is for him can be asked before; he makes up his mind then.
  void GetProgress(float seconds);
  void AccumulateSkill(float seconds);
  float GetSecondsToCastSkill();
  float CurrentInterval() const { return _currentInterval; }
  float MaxInterval() const;
  const SkillPtr& NextSkill() const { return _nextSkill; }  // being prepared; null: not yet decided
  ::CastedSkillId CurrentCastedSkillId() const;

  // What some skills of enemies cost. Friends have none.
  float remain_mana = 0, max_mana = 0;

  // What effects do to him, and to the blows he gives and takes.
  BattleEffectList attack_battleEffects, defense_battleEffects;
  bool HasBattleEffects() const;
  const BattleEffectSums& Effects() const { return _sums; }
  void ApplyBattleEffects();
  double DamageFactor(const ISkill& attackSkill) const;
  double DamageTakenFactor(const ISkill& attackSkill) const;
  double MaxDamage() const;  // that one hit can do
  virtual double SkillEffectFactor() const { return 1; }

  // What skills leave behind for others to see.
  std::vector<AttributeId> attackedAttribute;  // the elements he has been hit with
  bool WasHitBy(AttributeId element) const;
  BattleUnit* lastAttackedUnit = nullptr;  // who hit him last
  int SkillCastedCount = 0;

  // Whose turn it is.
  bool HasRight() const { return _hasRight; }
  void GiveRight() { _hasRight = true; }
  void GiveRightToNext() { PassRight(NextAlly()); }
  void GiveRightToFirst();
  BattleUnit& NextAlly();  // the next one in the row who lives; himself, if there is nobody else

  // He has been hit by a skill, or by what comes with one.
  virtual void OnSkillBeCasted(BattleUnit& /*caster*/, const ISkill& /*skill*/) {}
  virtual void OnAdditionalSkillBeCasted(BattleUnit& /*caster*/) {}

 protected:
  // What is given must live as long as he does.
  BattleUnit(BattleUnitContainer& battle, const std::vector<BattleUnit*>& allys,
             const std::vector<BattleUnit*>& enemys, const IBaseStats& baseStats, const IMagStats& own,
             const IMagStats& dungeon, const std::vector<AttributeId>& attributes,
             const std::vector<AdditionalEffectId>& additionalEffects);

  virtual ISkillCombination& SkillCombination() = 0;
  virtual void OnGetProgress(float /*seconds*/) {}
  virtual void OnSkillCasted() {}
  virtual void OnDefeated();

 private:
  void PassRight(BattleUnit& to);

  const std::vector<BattleUnit*>&_allys, &_enemys;
  const IBaseStats& _baseStats;
  const IMagStats &_own, &_dungeon;  // how many times that he is worth, and what the place makes of him
  BattleEffectSums _sums;
  bool _hasSums = false;  // something lies on him
  SkillPtr _nextSkill;
  double _currentHp = 0;
  float _currentInterval = 0;
  bool _isAlive = true;
  bool _hasRight = false;
};

// What a friend brings into a battle. It must outlive the battle.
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
