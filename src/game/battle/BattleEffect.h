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

// The combined battle effects on one unit. Rebuilt at each step of the battle.
struct BattleEffectSums {
  FactorPer<StatusKind> status;
  FactorPer<AttributeKind> damage, damageTaken;
  FactorPer<CastedSkillKind> damageTakenByKind;
  double damageTakenSingle = 1;
  double damageTakenLimit = 1;  // share of max HP that one hit can take; 1 or more: no limit
  bool isBinded = false, isDrunk = false, isConfused = false, isParalyzed = false;
  bool canAbsorbMagicalAttack = false, hasSteelAura = false;
};

// A temporary effect on a unit. Its count falls with each of the unit's own casts (attack list) or with each
// hit it takes (defense list); at 0 it ends.
struct IBattleEffect {
  enum class List { Attack, Defense };

  IBattleEffect(int a_count, List a_list) : count(a_count), listLocation(a_list) {}
  virtual ~IBattleEffect() = default;

  virtual void Calculate(const Main& main, BattleEffectSums& sums) const = 0;
  virtual std::string Detail(const Main& main, int count) const = 0;
  virtual bool NeverEnds() const { return false; }
  // The same kind of effect, whatever its value.
  virtual bool IsLike(const IBattleEffect& other) const { return typeid(*this) == typeid(other); }
  virtual void OnSet(BattleUnit& /*unit*/) const {}

  const int count;
  const List listLocation;
};
using BattleEffectPtr = std::shared_ptr<const IBattleEffect>;

// Puts the effect on a unit, in the list that it belongs to.
void SetToBattleUnit(const BattleEffectPtr& effect, std::string skillName, BattleUnit& unit);

class BattleEffectList {
 public:
  // An effect of the same kind and skill isn't added twice: its count grows instead.
  void Add(const BattleEffectPtr& effect, std::string skillName);
  void Calculate(const Main& main, BattleEffectSums& sums) const;
  void Consume();
  void DestroyAll() { _effects.clear(); }
  int Count() const { return static_cast<int>(_effects.size()); }
  bool IsEmpty() const { return _effects.empty(); }
  std::string Detail(const Main& main) const;

 private:
  struct Placed {
    BattleEffectPtr effect;
    std::string SkillName;
    int count;
  };
  std::vector<Placed> _effects;
};
