#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class FolderInstantKind : int {
    /* 0 */ nothing, common_action, donate, sell, area_action, cook, making, upgrade, upgrade2, utility,
    /* 10 */ plant_max_plus, medicine_max_plus, spiritual_max_plus, wood_max_plus, mineral_max_plus, material_max_plus, food_max_plus, cuisine_max_plus, destiny_max_plus, scribe_max_plus,
    /* 20 */ crystallization, artifact_max_plus, placeholder22, placeholder23, placeholder24, placeholder25, placeholder26, placeholder27, placeholder28, placeholder29,
    /* 30 */ placeholder30, placeholder31,
};
// clang-format on
