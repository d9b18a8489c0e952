#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class OrbType : int {
    /* 0 */ empty, red, blue, green, yellow,
};

namespace DomainOrbType {
inline constexpr OrbTypeId
    empty{OrbType::empty}, red{OrbType::red}, blue{OrbType::blue}, yellow{OrbType::yellow},
    green{OrbType::green};
}  // namespace DomainOrbType
// clang-format on
