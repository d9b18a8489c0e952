#pragma once

#include "game/battle/BattleEffect.h"

// What skills can leave on a fighter.

// He is so many times better, or worse, at something.
struct StatusMul_BattleEffect final : IBattleEffect {
  StatusMul_BattleEffect(StatusId a_statusKind, double a_value, int a_count, List a_list)
      : IBattleEffect(a_count, a_list), statusKind(a_statusKind), value(a_value) {}

  void Calculate(const Main& main, BattleEffectSums& sums) const override;
  std::string Detail(const Main& main, int count) const override;

  const StatusId statusKind;
  const double value;
};
