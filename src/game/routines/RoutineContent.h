#pragma once

#include <vector>

#include "game/routines/RoutineMasterData.h"

// The energy, attribute-magic and sacred-ritual routines, each family in the order of its page.
std::vector<HabitRoutineMasterData> SacredRitualRoutines();
std::vector<HabitRoutineMasterData> EnergyRoutines();
std::vector<HabitRoutineMasterData> AttributeMagicRoutines();
