#pragma once

#include <vector>

#include "game/routines/RoutineMasterData.h"

struct ICalculateMethod;

// What can be envied, and wished for: their bodies, their hands, their heads. Saves keep the numbers.
enum class Strategy { Body, Creativity, Charisma };

struct EnvyRoutineMasterData : HabitRoutineMasterData {
  Strategy strategy = Strategy::Body;
  std::shared_ptr<const ICalculateMethod> EnvyLevelMethod;  // what each envy level costs; none: the usual
};

// Seven things of one kind, in the order of their list.
std::vector<EnvyRoutineMasterData> EnvyRoutines(Strategy strategy);
