#pragma once

#include "kinds/generated/Ids.h"

// What fighters are made of, number by number: life, attack, defence ... (StatusKind).

// Where somebody starts from: the hero, what the whole party is worth, the place an enemy lives in.
struct IBaseStats {
  virtual ~IBaseStats() = default;
  virtual double Get(StatusId status) const = 0;  // 0 for what it doesn't have
};

// And how many times that he is worth.
struct IMagStats {
  virtual ~IMagStats() = default;
  virtual double GetFactor(StatusId status) const = 0;
};

// Once, in everything.
struct Neutral_MagStats : IMagStats {
  double GetFactor(StatusId) const override { return 1; }
  static const Neutral_MagStats& GetInstance() {
    static const Neutral_MagStats neutral;
    return neutral;
  }
};
