#pragma once

#include <cstdint>
#include <span>

#include "game/stats/EffectKind.h"

// What a second coat can be good for, and how good the worst and the best of them are.
struct EffectRange {
  EffectKind kind;
  float min, max;

  double GetValueByQuality(float quality) const { return min + (max - min) * quality; }
};

std::span<const EffectRange> EffectRanges();
const EffectRange* FindRange(const EffectKind& kind);  // null: no coat does that

// What share of that a coat has at its level, and what powder makes of it.
double SizeAtLevel(int64_t level);
double InnerLevelMultiplier(int64_t innerLevel);
