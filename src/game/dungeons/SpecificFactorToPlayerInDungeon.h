#pragma once

#include <string>

#include "game/battle/BattleStats.h"

// Factors that a dungeon puts on the party's stats, with the two texts that explain them.
struct ISpecificFactorToPlayerInDungeon : IMagStats {
  virtual std::string GetLabel() const = 0;
  virtual std::string GetContent() const = 0;
};
