#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class UniqueEquipmentNameKind : int {
    /* 0 */ broadSword, silverRosary, wizardsGloves, pepperBoots, placeholder4, placeholder5, placeholder6, placeholder7, placeholder8, placeholder9,
    /* 10 */ placeholder10,
};
// clang-format on
