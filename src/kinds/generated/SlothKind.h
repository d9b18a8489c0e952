/*
 * Numbers the sloth kinds by position, from 0 for nothing to 14 for alchemy, and wraps each in a
 * compile-time SlothKindId of the same name.
 */
#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class SlothKind : int {
    /* 0 */ nothing, dungeon, eatRoutine, instantAction, loopAction, upgradeAction, partyTemplate, slothTemplate, instantActionUseAll, shortcutSlot,
    /* 10 */ sacredRitual, autoSummon, autoLevelUp, orbTemplate, alchemy,
};

namespace DomainSlothKind {
// Some names also occur in SlotKind under other numbers, such as autoSummon, 11 here and 0 there,
// so a bare int can't be carried from one enum to the other.
inline constexpr SlothKindId
    nothing{SlothKind::nothing}, dungeon{SlothKind::dungeon}, eatRoutine{SlothKind::eatRoutine},
    instantAction{SlothKind::instantAction}, loopAction{SlothKind::loopAction},
    upgradeAction{SlothKind::upgradeAction}, partyTemplate{SlothKind::partyTemplate},
    slothTemplate{SlothKind::slothTemplate}, instantActionUseAll{SlothKind::instantActionUseAll},
    shortcutSlot{SlothKind::shortcutSlot}, sacredRitual{SlothKind::sacredRitual},
    autoSummon{SlothKind::autoSummon}, autoLevelUp{SlothKind::autoLevelUp},
    orbTemplate{SlothKind::orbTemplate}, alchemy{SlothKind::alchemy};
}  // namespace DomainSlothKind
// clang-format on
