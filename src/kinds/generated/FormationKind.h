#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class FormationKind : int {
    /* 0 */ nothing, physical, magical, friendly,
};

namespace DomainFormation {
inline constexpr FormationId
    nothing{FormationKind::nothing}, physical{FormationKind::physical}, magical{FormationKind::magical},
    friendly{FormationKind::friendly};
}  // namespace DomainFormation
// clang-format on
