#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class BackerTextKind : int {
    /* 0 */ nothing, textOnButton, header, tier1, tier2, tier3, patronBonus,
};

namespace DomainBackerTextId {
inline constexpr BackerTextId
    nothing{BackerTextKind::nothing}, textOnButton{BackerTextKind::textOnButton},
    header{BackerTextKind::header}, tier1{BackerTextKind::tier1}, tier2{BackerTextKind::tier2},
    tier3{BackerTextKind::tier3};
}  // namespace DomainBackerTextId
// clang-format on
