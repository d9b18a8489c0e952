#pragma once

#include <vector>

#include "game/routines/RoutineMasterData.h"

struct ICalculateMethod;

// Saves hold the numbers.
enum class Strategy { Body, Creativity, Charisma };

struct EnvyRoutineMasterData : HabitRoutineMasterData {
  Strategy strategy = Strategy::Body;
  std::shared_ptr<const ICalculateMethod> EnvyLevelMethod;  // the price of envy levels; none: the usual
};

// The seven routines of a strategy, in the order of their list.
std::vector<EnvyRoutineMasterData> EnvyRoutines(Strategy strategy);
