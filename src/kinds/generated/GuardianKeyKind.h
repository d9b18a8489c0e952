#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class GuardianKeyKind : int {
    /* 0 */ nothing, key1_destroyer, key2_hermit, key3_arbitrator, key4_creator, key5_dominator,
};
// clang-format on
