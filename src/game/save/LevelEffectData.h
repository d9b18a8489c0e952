#pragma once

#include <vector>

#include "game/save/Cells.h"

// A value for each effect of a family.
struct MultipleSaveData {
  Cells<double> value;

  double& operator[](int index) { return value[index]; }
  double operator[](int index) const { return value[index]; }
};

// The lasting effects of rewards on the stats, additive and multiplicative. A multiplicative cell holds 1
// plus the sum of the granted increases.
struct LevelEffectData {
  // Only in old saves: moved once into the members below, then empty.
  struct OlderValues {
    std::vector<double> value;
  };
  std::vector<double> add_value;
  std::vector<double> mul_value;
  std::vector<OlderValues> add_multiple_value;
  std::vector<OlderValues> mul_multiple_value;

  MultipleSaveData Add{Cells<double>(SingleEffectId::Length, 0)};
  MultipleSaveData Mul{Cells<double>(SingleEffectId::Length, 1)};
  PerKind<MultipleEffectKind, MultipleSaveData> M_Add = OnePerFamily(0);
  PerKind<MultipleEffectKind, MultipleSaveData> M_Mul = OnePerFamily(1);

  static PerKind<MultipleEffectKind, MultipleSaveData> OnePerFamily(double fresh);
};
