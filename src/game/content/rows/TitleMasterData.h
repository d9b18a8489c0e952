#pragma once

#include <vector>

#include "game/stats/LevelEffect.h"
#include "kinds/generated/Ids.h"

// An honour, and what it is good for.
struct TitleMasterData {
  TitleId kind;
  int Rank = 0;
  std::vector<EffectGrowth> effects;
};
