/*
 * Numbers the ruby items by position and names ids for some of them. Three entries prefixed
 * legacy_ keep their own values beside newer namesakes: legacy_shortcutSlot is 10 and shortcutSlot
 * 38, so the two never compare equal. habitPowerUp to dropProbabilityUp also appear in
 * RewardedVideoKind, but there they are 1 to 5 and here 4 to 8, so a raw integer must not be
 * carried from one enum to the other.
 */
#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class RubyItemKind : int {
    /* 0 */ nothing, autoSummonSlot, autoLevelUpSlot, partyTemplateSlot, habitPowerUp, boostAmountUp, expAmountUp, researchAmountUp, dropProbabilityUp, partySlot,
    /* 10 */ legacy_shortcutSlot, autoRecover_squad, squadSlot, questSlot, legacy_questRewardMultiplier, autoSacredRitual, improvedAutoEatSlot, autoEatSlot, autoExamineSlot, autoEquipSlot,
    /* 20 */ autoHabitAllocationSlot, legacy_slothTemplateSlot, improvedPutIn, killAllGuariansBeforeRitual, envy_upgrade1, envy_upgrade2, envy_upgrade3, envy_upgrade4, envy_upgrade5, envy_upgrade6,
    /* 30 */ envy_upgrade7, improvedAutoDevote, enableCookInGluttony, powderAmountUp, ePoint3DropChancePlus, autoEquipExpPlus, slothQueueSlot, questRewardMultiplier, shortcutSlot, slothTemplateSlot,
    /* 40 */ shortcutTemplate, tarotMaxDeckSize, alchemyImprovedAddAllIngredients, orbTemplate, uniqueEquipmentInventory,
};

namespace DomainRubyItem {
// Unlike several sibling headers, this one has no constant for nothing, nor for the legacy_
// entries. envy_upgrade1 to envy_upgrade7 are consecutive, 24 to 30.
inline constexpr RubyItemId
    improvedPutIn{RubyItemKind::improvedPutIn}, autoEquipExpPlus{RubyItemKind::autoEquipExpPlus},
    killAllGuariansBeforeRitual{RubyItemKind::killAllGuariansBeforeRitual},
    autoSacredRitual{RubyItemKind::autoSacredRitual}, slothTemplateSlot{RubyItemKind::slothTemplateSlot},
    improvedAutoDevote{RubyItemKind::improvedAutoDevote}, envy_upgrade1{RubyItemKind::envy_upgrade1},
    envy_upgrade2{RubyItemKind::envy_upgrade2}, envy_upgrade3{RubyItemKind::envy_upgrade3},
    envy_upgrade4{RubyItemKind::envy_upgrade4}, envy_upgrade5{RubyItemKind::envy_upgrade5},
    envy_upgrade6{RubyItemKind::envy_upgrade6}, envy_upgrade7{RubyItemKind::envy_upgrade7},
    improvedAutoEatSlot{RubyItemKind::improvedAutoEatSlot},
    enableCookInGluttony{RubyItemKind::enableCookInGluttony},
    alchemyImprovedAddAllIngredients{RubyItemKind::alchemyImprovedAddAllIngredients},
    orbTemplate{RubyItemKind::orbTemplate}, uniqueEquipmentInventory{RubyItemKind::uniqueEquipmentInventory};
}  // namespace DomainRubyItem
// clang-format on
