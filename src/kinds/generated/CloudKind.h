#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class CloudKind : int {
    /* 0 */ backers, rewardCode,
};

namespace DomainCloud {
inline constexpr CloudId
    backers{CloudKind::backers}, rewardCode{CloudKind::rewardCode};
}  // namespace DomainCloud
// clang-format on
