#pragma once

#include <vector>

#include "game/routines/RoutineMasterData.h"

// The routines that everybody can learn, each family in the order of its page.
std::vector<HabitRoutineMasterData> SacredRitualRoutines();
std::vector<HabitRoutineMasterData> EnergyRoutines();
std::vector<HabitRoutineMasterData> AttributeMagicRoutines();
