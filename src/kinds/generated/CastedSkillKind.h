#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class CastedSkillKind : int {
    /* 0 */ nothing, etc, physical, magical,
};

namespace DomainCastedSkill {
inline constexpr CastedSkillId
    nothing{CastedSkillKind::nothing}, etc{CastedSkillKind::etc}, physical{CastedSkillKind::physical},
    magical{CastedSkillKind::magical};
}  // namespace DomainCastedSkill
// clang-format on
