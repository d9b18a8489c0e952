#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class ValueOptionKind : int {
    /* 0 */ nothing, sentificNotationDigit, useAllInstantAction, thresholdAutoLowCpuMode, rareEnemyLimit,
};

namespace DomainValueOption {
inline constexpr ValueOptionId
    sentificNotationDigit{ValueOptionKind::sentificNotationDigit},
    useAllInstantAction{ValueOptionKind::useAllInstantAction},
    thresholdAutoLowCpuMode{ValueOptionKind::thresholdAutoLowCpuMode},
    rareEnemyLimit{ValueOptionKind::rareEnemyLimit};
}  // namespace DomainValueOption
// clang-format on
