/*
 * Numbers the slot kinds by position, from 0, and wraps each in a compile-time SlotId of the same
 * name. An entry put in the middle would shift the number of each one after it.
 */
#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class SlotKind : int {
    /* 0 */ autoSummon, autoLevelUp, squadSlot, questSlot, partyTemplate, partySlot, shortcutSlot, autoEatSlot, autoExamineSlot, autoEquipExpSlot,
    /* 10 */ ahaSlot, slothQueueSlot, shortcutTemplate, tarotMaxDeckSize, orbTemplate,
};

namespace DomainSlot {
// The namespace lets these names repeat those of other kinds without a clash: partyTemplate is 4
// here and 6 in SlothKind.
inline constexpr SlotId
    autoSummon{SlotKind::autoSummon}, autoLevelUp{SlotKind::autoLevelUp}, squadSlot{SlotKind::squadSlot},
    questSlot{SlotKind::questSlot}, partyTemplate{SlotKind::partyTemplate}, partySlot{SlotKind::partySlot},
    shortcutSlot{SlotKind::shortcutSlot}, autoEatSlot{SlotKind::autoEatSlot},
    autoExamineSlot{SlotKind::autoExamineSlot}, autoEquipExpSlot{SlotKind::autoEquipExpSlot},
    ahaSlot{SlotKind::ahaSlot}, slothQueueSlot{SlotKind::slothQueueSlot},
    shortcutTemplate{SlotKind::shortcutTemplate}, tarotMaxDeckSize{SlotKind::tarotMaxDeckSize},
    orbTemplate{SlotKind::orbTemplate};
}  // namespace DomainSlot
// clang-format on
