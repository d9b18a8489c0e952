#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class QuestIntervalKind : int {
    /* 0 */ nothing, m5, m15, h1, h4, h12, h24,
};

namespace DomainQuestInterval {
inline constexpr QuestIntervalId
    nothing{QuestIntervalKind::nothing}, m5{QuestIntervalKind::m5}, m15{QuestIntervalKind::m15},
    h1{QuestIntervalKind::h1}, h4{QuestIntervalKind::h4}, h12{QuestIntervalKind::h12},
    h24{QuestIntervalKind::h24};
}  // namespace DomainQuestInterval
// clang-format on
