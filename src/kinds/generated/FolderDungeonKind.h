#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class FolderDungeonKind : int {
    /* 0 */ nothing, _event, out_of_town, lostlorn_forest, hoarders_house, rocky_road, moon_forest, ruins, vast_desert, valley,
    /* 10 */ demon_castle, training_room, tournament, classwork, guardian, gameEvent, vegetableGarden, swamp, dragonsMountain, hermitsHouse,
    /* 20 */ A13MagicCity, A14FoodVault, placeholder22, placeholder23, placeholder24, placeholder25, placeholder26, placeholder27, placeholder28, placeholder29,
    /* 30 */ placeholder30,
};
// clang-format on
