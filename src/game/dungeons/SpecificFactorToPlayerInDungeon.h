#pragma once

#include <string>

#include "game/battle/BattleStats.h"

// Some places don't take everybody at his worth: blows hardly count there, or an old grudge lends strength.
struct ISpecificFactorToPlayerInDungeon : IMagStats {
  virtual std::string GetLabel() const = 0;
  virtual std::string GetContent() const = 0;
};
