#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class SkillFilterTranslationKind : int {
    /* 0 */ nothing, skillFilter, attribute, skillType, all, filter,
};
// clang-format on
