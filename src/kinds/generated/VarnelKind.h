#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class VarnelKind : int {
    /* 0 */ nothing, varnelA, varnelB, varnelC, varnelD, varnelE, varnelF, varnelG, varnelH, varnelI,
    /* 10 */ varnelJ, varnelK,
};

namespace DomainVarnel {
inline constexpr VarnelId
    nothing{VarnelKind::nothing};
}  // namespace DomainVarnel
// clang-format on
