#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class SlothQueueLabelKind : int {
    /* 0 */ dungeonQueue, loopQueue, otherQueue, shortDungeonQueue, shortLoopQueue, shortOtherQueue,
};

namespace DomainSlothQueueLabel {
inline constexpr SlothQueueLabelId
    dungeonQueue{SlothQueueLabelKind::dungeonQueue}, loopQueue{SlothQueueLabelKind::loopQueue},
    otherQueue{SlothQueueLabelKind::otherQueue}, shortDungeonQueue{SlothQueueLabelKind::shortDungeonQueue},
    shortLoopQueue{SlothQueueLabelKind::shortLoopQueue},
    shortOtherQueue{SlothQueueLabelKind::shortOtherQueue};
}  // namespace DomainSlothQueueLabel
// clang-format on
