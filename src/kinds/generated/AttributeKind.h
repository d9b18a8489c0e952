#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class AttributeKind : int {
    /* 0 */ nothing, weapon, fire, water, wind, earth, thunder, ice, light, dark,
};

namespace DomainAttribute {
inline constexpr AttributeId
    weapon{AttributeKind::weapon};
}  // namespace DomainAttribute
// clang-format on
