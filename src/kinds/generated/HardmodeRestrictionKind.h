#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class HardmodeRestrictionKind : int {
    /* 0 */ noGluttony, noGreed, noEnvy, habit1, slowSpeed, noAdditionalEffect, noDarkRitual, noAlchemy,
};

namespace DomainHardmodeRestriction {
inline constexpr HardmodeRestrictionId
    noGluttony{HardmodeRestrictionKind::noGluttony}, noGreed{HardmodeRestrictionKind::noGreed},
    noEnvy{HardmodeRestrictionKind::noEnvy}, habit1{HardmodeRestrictionKind::habit1},
    slowSpeed{HardmodeRestrictionKind::slowSpeed},
    noAdditionalEffect{HardmodeRestrictionKind::noAdditionalEffect},
    noDarkRitual{HardmodeRestrictionKind::noDarkRitual}, noAlchemy{HardmodeRestrictionKind::noAlchemy};
}  // namespace DomainHardmodeRestriction
// clang-format on
