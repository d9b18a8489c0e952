#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class StatsKind : int {
    /* 0 */ Additive, Multiplicative,
};

namespace DomainStats {
inline constexpr StatsId
    Additive{StatsKind::Additive}, Multiplicative{StatsKind::Multiplicative};
}  // namespace DomainStats
// clang-format on
