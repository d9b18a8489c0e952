#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class StatsFactorKind : int {
    /* 0 */ nothing, sacredRitual_routine, energy_routine, familiar_routine, will_routine, class_routine, glulttony_routine, greed_routine, envy_routine, ally,
    /* 10 */ equipment, uniqueEquipment, resource, save, instantAction, sin, upgradeAction, dungeon, varnel, pride,
    /* 20 */ achievement, ruby, reserved22, patronBonus,
};
// clang-format on
