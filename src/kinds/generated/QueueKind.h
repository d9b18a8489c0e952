#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class QueueKind : int {
    /* 0 */ DungeonQueue, LoopActionQueue, OtherQueue,
};

namespace DomainQueue {
inline constexpr QueueId
    DungeonQueue{QueueKind::DungeonQueue}, LoopActionQueue{QueueKind::LoopActionQueue},
    OtherQueue{QueueKind::OtherQueue};
}  // namespace DomainQueue
// clang-format on
