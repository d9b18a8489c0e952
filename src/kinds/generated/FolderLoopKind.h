#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class FolderLoopKind : int {
    /* 0 */ nothing, common_action, making, area_action, destiny, placeholder5, placeholder6, placeholder7, placeholder8, placeholder9,
    /* 10 */ placeholder10, placeholder11, placeholder12, placeholder13, placeholder14,
};
// clang-format on
