#pragma once

#include <vector>

#include "game/content/rows/EffectGrowth.h"
#include "kinds/generated/Ids.h"

// A title and its effects.
struct TitleMasterData {
  TitleId kind;
  int Rank = 0;
  std::vector<EffectGrowth> effects;
};
