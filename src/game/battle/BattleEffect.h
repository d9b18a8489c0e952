#pragma once

#include <array>
#include <memory>
#include <string>
#include <typeinfo>
#include <vector>

#include "kinds/generated/Ids.h"

class BattleUnit;
struct Main;

// One factor for each value of a kind.
template <class Kind>
class FactorPer {
 public:
  FactorPer() { _factors.fill(1); }
  double& operator[](Id<Kind> id) { return _factors[static_cast<size_t>(id.Order)]; }
  double operator[](Id<Kind> id) const { return _factors[static_cast<size_t>(id.Order)]; }

 private:
  std::array<double, Id<Kind>::Length> _factors;
};

// What all effects on one fighter come to. Made anew each time the battle moves on.
struct BattleEffectSums {
  FactorPer<StatusKind> status;
  FactorPer<AttributeKind> damage, damageTaken;
  FactorPer<CastedSkillKind> damageTakenByKind;
  double damageTakenSingle = 1;
  double damageTakenLimit = 1;  // the share of his life that one hit can take; from 1 on: all
  bool isBinded = false, isDrunk = false, isConfused = false, isParalyzed = false;
  bool canAbsorbMagicalAttack = false, hasSteelAura = false;
};

// Something that stays on a fighter for a while: a guard, a curse, too much wine. Effects of the attack list
// wear off with what he does himself, those of the defense list with each hit he takes.
struct IBattleEffect {
  enum class List { Attack, Defense };

  IBattleEffect(int a_count, List a_list) : count(a_count), listLocation(a_list) {}
  virtual ~IBattleEffect() = default;

  virtual void Calculate(const Main& main, BattleEffectSums& sums) const = 0;
  virtual std::string Detail(const Main& main, int count) const = 0;
  virtual bool NeverEnds() const { return false; }
  // It does the same, if not to the same degree.
  virtual bool IsLike(const IBattleEffect& other) const { return typeid(*this) == typeid(other); }
  virtual void OnSet(BattleUnit& /*unit*/) const {}

  const int count;
  const List listLocation;
};
using BattleEffectPtr = std::shared_ptr<const IBattleEffect>;

// Lays it on a fighter, in the name of the skill that does so.
void SetToBattleUnit(const BattleEffectPtr& effect, std::string skillName, BattleUnit& unit);

class BattleEffectList {
 public:
  // The same effect of the same skill doesn't count twice, it lasts longer.
  void Add(const BattleEffectPtr& effect, std::string skillName);
  void Calculate(const Main& main, BattleEffectSums& sums) const;
  void Consume();
  void DestroyAll() { _effects.clear(); }
  int Count() const { return static_cast<int>(_effects.size()); }
  std::string Detail(const Main& main) const;

 private:
  struct Placed {
    BattleEffectPtr effect;
    std::string SkillName;
    int count;
  };
  std::vector<Placed> _effects;
};
