#pragma once

#include "kinds/generated/Ids.h"

// The stats of units, by StatusKind.

// Base stats: of the hero, of the party on average, or of a dungeon for its enemies.
struct IBaseStats {
  virtual ~IBaseStats() = default;
  virtual double Get(StatusId status) const = 0;  // 0 for other kinds
};

// Factors on base stats.
struct IMagStats {
  virtual ~IMagStats() = default;
  virtual double GetFactor(StatusId status) const = 0;
};

// All factors 1.
struct Neutral_MagStats : IMagStats {
  double GetFactor(StatusId) const override { return 1; }
  static const Neutral_MagStats& GetInstance() {
    static const Neutral_MagStats neutral;
    return neutral;
  }
};
