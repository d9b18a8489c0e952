/*
 * Declares the concrete effects that a BattleEffectList can hold: multipliers, a limit on single
 * hits and state flags. The objects don't change once made, and the list keeps the running count.
 * Calculate writes an effect into sums that start out neutral, and BattleUnit reads its stats and
 * damage factors from there. Multipliers share their tooltip text through Mul_BattleEffect and
 * supply only the label, plus a Factor where the stored value isn't the final one.
 */
#pragma once

#include "game/battle/BattleEffect.h"
#include "kinds/generated/OtherKind.h"

// The battle effects.

// Effects that multiply something by `value`.
struct Mul_BattleEffect : IBattleEffect {
  Mul_BattleEffect(double a_value, int a_count, List a_list)
      : IBattleEffect(a_count, a_list), value(a_value) {}

  // The count passed in is what is left in the list. The member of the same name is only what the
  // effect started with.
  std::string Detail(const Main& main, int count) const override;  // "Attack : 20% (3)"

  // A factor, not a difference: 1.2 is 20% more, 0.8 is 20% less, 1 changes nothing and 0 cancels.
  const double value;

 protected:
  virtual std::string What() const = 0;
  // Serves the tooltip only. Calculate doesn't go through it, so a class that overrides it must
  // use the same factor there, or the text and the effect drift apart.
  virtual double Factor(const Main&) const { return value; }
};

struct StatusMul_BattleEffect final : Mul_BattleEffect {
  StatusMul_BattleEffect(StatusId a_statusKind, double a_value, int a_count, List a_list)
      : Mul_BattleEffect(a_value, a_count, a_list), statusKind(a_statusKind) {}

  void Calculate(const Main& main, BattleEffectSums& sums) const override;
  // Narrower than the base class: same type and same status, while the value isn't compared.
  bool IsLike(const IBattleEffect& other) const override;

  const StatusId statusKind;

 private:
  std::string What() const override;
};

// Damage dealt with these elements.
struct DamageMul_BattleEffect final : Mul_BattleEffect {
  // Takes the vector by value and moves it in, so the effect owns its elements and doesn't depend
  // on the caller's list.
  DamageMul_BattleEffect(std::vector<AttributeId> a_skillAttribute, double a_value, int a_count, List a_list)
      : Mul_BattleEffect(a_value, a_count, a_list), skillAttribute(std::move(a_skillAttribute)) {}

  // Works on the attacker's side. Elements that aren't listed keep their factor.
  void Calculate(const Main& main, BattleEffectSums& sums) const override;

  const std::vector<AttributeId> skillAttribute;

 private:
  std::string What() const override;
};

// Damage taken from these elements.
struct DamageTakenMul_BattleEffect final : Mul_BattleEffect {
  DamageTakenMul_BattleEffect(std::vector<AttributeId> a_skillAttribute, double a_value, int a_count,
                              List a_list)
      : Mul_BattleEffect(a_value, a_count, a_list), skillAttribute(std::move(a_skillAttribute)) {}

  // Works on the side of the unit that is hit, which multiplies the factors of all the attacking
  // skill's elements.
  void Calculate(const Main& main, BattleEffectSums& sums) const override;

  // IsLike doesn't look at these. Under one skill name, a second effect of this type adds its
  // count to the first, so effects with different elements need different names to stay apart.
  const std::vector<AttributeId> skillAttribute;

 private:
  std::string What() const override;
};

// Damage taken from physical or magical skills.
struct DamageTakenByKind_BattleEffect final : Mul_BattleEffect {
  DamageTakenByKind_BattleEffect(CastedSkillId a_castedSkillId, double a_value, int a_count, List a_list)
      : Mul_BattleEffect(a_value, a_count, a_list), castedSkillId(a_castedSkillId) {}

  // Depends on how the skill is cast, not on its elements, so it multiplies with the factors for
  // elements.
  void Calculate(const Main& main, BattleEffectSums& sums) const override;

  const CastedSkillId castedSkillId;

 private:
  std::string What() const override;
};

// All damage taken.
struct DamageTakenMul_SingleBattleEffect final : Mul_BattleEffect {
  using Mul_BattleEffect::Mul_BattleEffect;
  // Needs no match with the attack: it applies whatever the skill's elements and kind are.
  void Calculate(const Main& main, BattleEffectSums& sums) const override;

 private:
  std::string What() const override;
};

// Damage taken x (minimum + rate x habits assigned to the first sacred ritual), 0.01 to 1.
struct DarknessBarrier_BattleEffect final : Mul_BattleEffect {
  // The minimum is stored as `value` in the base class, so here `value` alone isn't the factor
  // that applies.
  DarknessBarrier_BattleEffect(float min_magnification, float reduction_rate_per_rank, int a_count,
                               List a_list)
      : Mul_BattleEffect(min_magnification, a_count, a_list),
        _reduction_rate_per_rank(reduction_rate_per_rank) {}

  void Calculate(const Main& main, BattleEffectSums& sums) const override;
  // Worked out at each call, so a change in the assigned habits reaches an effect that is already
  // running when the sums are next rebuilt.
  float ReductionRate(const Main& main) const;

 private:
  std::string What() const override;
  double Factor(const Main& main) const override { return ReductionRate(main); }

  const float _reduction_rate_per_rank;
};

// One hit takes at most this share of max HP.
struct DamageTakenLimitBattleEffect final : IBattleEffect {
  DamageTakenLimitBattleEffect(double a_value, int a_count, List a_list)
      : IBattleEffect(a_count, a_list), value(a_value) {}

  // Limits multiply instead of the lowest one winning: two of 0.5 leave 0.25, which is 250 per hit
  // at 1000 max HP.
  void Calculate(const Main&, BattleEffectSums& sums) const override { sums.damageTakenLimit *= value; }
  std::string Detail(const Main& main, int count) const override;

  const double value;
};

std::string StateDetail(OtherId state, int count);  // "Drunk (3)"

// Sets a state flag.
template <bool BattleEffectSums::*state, OtherKind name>
struct State_BattleEffect final : IBattleEffect {
  using IBattleEffect::IBattleEffect;
  // Several effects may set the same flag. It goes out only when the sums are rebuilt without any
  // of them.
  void Calculate(const Main&, BattleEffectSums& sums) const override { sums.*state = true; }
  std::string Detail(const Main&, int a_count) const override { return StateDetail(name, a_count); }
};

using Bind_BattleEffect = State_BattleEffect<&BattleEffectSums::isBinded, OtherKind::Bound>;
using Drunk_BattleEffect = State_BattleEffect<&BattleEffectSums::isDrunk, OtherKind::Drunk>;
using Confused_BattleEffect = State_BattleEffect<&BattleEffectSums::isConfused, OtherKind::Confused>;
using Paralyzed_BattleEffect = State_BattleEffect<&BattleEffectSums::isParalyzed, OtherKind::Paralyzed>;
using AbsorbMagicalAttack_BattleEffect =
    State_BattleEffect<&BattleEffectSums::canAbsorbMagicalAttack, OtherKind::Absorb_magical_attack>;

// Grants a barrier at once, and another for each unit that its owner defeats. Never ends by itself.
struct SteelAuraBattleEffect final : IBattleEffect {
  // The count still falls and shows in the tooltip, but NeverEnds keeps the aura in its list even
  // below 1.
  explicit SteelAuraBattleEffect(List a_list) : IBattleEffect(999, a_list) {}

  // Read when another unit is defeated, to see whether its last attacker earns a barrier.
  void Calculate(const Main&, BattleEffectSums& sums) const override { sums.hasSteelAura = true; }
  std::string Detail(const Main& main, int count) const override;
  bool NeverEnds() const override { return true; }
  void OnSet(BattleUnit& unit) const override;

  // Static, because the defeated unit calls it for its attacker and only has the flag at hand, not
  // the aura object.
  static void GrantBarrier(BattleUnit& unit, int hits = 2);  // number of hits without damage
};
