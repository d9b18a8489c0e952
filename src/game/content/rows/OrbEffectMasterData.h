#pragma once

#include <array>

#include "kinds/EffectKind.h"

// An effect that orbs can have.
struct OrbEffectMasterData {
  EffectId effectId;
  std::array<float, 10> values{};  // at ranks 1 to 10
  bool available = false;          // new orbs can have it; existing ones keep it in any case
};
