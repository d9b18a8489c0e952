#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class ClassRoutineKind : int {
    /* 0 */ Warrior, Sorcerer, Tamer,
};

namespace DomainClassRoutine {
inline constexpr ClassRoutineId
    Warrior{ClassRoutineKind::Warrior}, Sorcerer{ClassRoutineKind::Sorcerer}, Tamer{ClassRoutineKind::Tamer};
}  // namespace DomainClassRoutine
// clang-format on
