#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class HardmodeLabelKind : int {
    /* 0 */ basic, ed1, ed2, ed3, ed4, ed5, ed6, ed7, ed8, ed9,
    /* 10 */ ed10, ed11, endless,
};
// clang-format on
