#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class RewardedVideoKind : int {
    /* 0 */ nothing, habitPowerUp, boostAmountUp, expAmountUp, researchAmountUp, dropProbabilityUp, bronzeChest,
};

namespace DomainRewardedVideo {
inline constexpr RewardedVideoId
    nothing{RewardedVideoKind::nothing};
}  // namespace DomainRewardedVideo
// clang-format on
