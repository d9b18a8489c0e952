#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class RewardCodeTextKind : int {
    /* 0 */ textOnButton, textOnInputField, success, wrongCode, claimedAlready, notStarted, expired, serverProblem,
};

namespace DomainRewardCodeText {
inline constexpr RewardCodeTextId
    textOnButton{RewardCodeTextKind::textOnButton}, textOnInputField{RewardCodeTextKind::textOnInputField},
    success{RewardCodeTextKind::success}, wrongCode{RewardCodeTextKind::wrongCode},
    claimedAlready{RewardCodeTextKind::claimedAlready}, notStarted{RewardCodeTextKind::notStarted},
    expired{RewardCodeTextKind::expired}, serverProblem{RewardCodeTextKind::serverProblem};
}  // namespace DomainRewardCodeText
// clang-format on
