#pragma once

#include <cstdint>
#include <span>

#include "kinds/EffectKind.h"

// A passive effect that unique equipment can have, with its values at quality 0 and 1.
struct EffectRange {
  EffectKind kind;
  float min, max;

  double GetValueByQuality(float quality) const { return min + (max - min) * quality; }
};

std::span<const EffectRange> EffectRanges();
const EffectRange* FindRange(const EffectKind& kind);  // null: not one of them

// The factors on that value by the item's level, and by the effect's own level.
double SizeAtLevel(int64_t level);
double InnerLevelMultiplier(int64_t innerLevel);
