#pragma once

#include <vector>

#include "game/save/Cells.h"

// One value for each of a row of effects.
struct MultipleSaveData {
  Cells<double> value;

  double& operator[](int index) { return value[index]; }
  double operator[](int index) const { return value[index]; }
};

// What rewards have added to the game's numbers and multiplied them with, for good or for this life. A
// multiplier cell holds 1 and the sum of the granted increases.
struct LevelEffectData {
  // The form of old saves; moved into the members below once, then empty.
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
