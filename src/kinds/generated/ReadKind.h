#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class ReadKind : int {
    /* 0 */ fileSaveBonus, quest_complete, quest_refresh, rewardedAds, alchemy, will,
};

namespace DomainRead {
inline constexpr ReadId
    quest_refresh{ReadKind::quest_refresh}, quest_complete{ReadKind::quest_complete},
    fileSaveBonus{ReadKind::fileSaveBonus}, rewardedAds{ReadKind::rewardedAds}, alchemy{ReadKind::alchemy},
    will{ReadKind::will};
}  // namespace DomainRead
// clang-format on
