/*
 * Numbers the permanent resources from 0 to 25 by position and gives id constants to thirteen of
 * the twenty-six. Currencies, chests, boosts and tickets share this one sequence, so the number
 * alone does not tell which group an entry belongs to.
 */
#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class PermanentResourceKind : int {
    /* 0 */ nothing, premiumCurrency, monthlyPoint, instantSummonPoint, habitPowerUp, boostAmountUp, expAmountUp, researchAmountUp, dropProbabilityUp, goldChest,
    /* 10 */ silverChest, bronzeChest, thankyou1, thankyou2, autoRecoverSquad, thankForSupport, thankForSteam, powderAmountUp, rubyTicket_autoSummontSlot, rubyTicket_autoLevelUpSlot,
    /* 20 */ rubyTicket_autoExpSlot, thankForMobile, rubyTicket_slothTemplateSlot, rubyTicket_shortcutSlot, rubyTicket_legacyQuestCompleteEffect, rubyTicket_v210test,
};

namespace DomainPermanentResource {
// The zero entry has no constant in this namespace, so code that needs it must use
// PermanentResourceKind::nothing. The rubyTicket entries are likewise reachable only through the
// enum. Values here have gaps: bronzeChest is 11 and the next constant, autoRecoverSquad, is 14.
inline constexpr PermanentResourceId
    premiumCurrency{PermanentResourceKind::premiumCurrency},
    monthlyPoint{PermanentResourceKind::monthlyPoint}, habitPowerUp{PermanentResourceKind::habitPowerUp},
    boostAmountUp{PermanentResourceKind::boostAmountUp}, expAmountUp{PermanentResourceKind::expAmountUp},
    researchAmountUp{PermanentResourceKind::researchAmountUp},
    dropProbabilityUp{PermanentResourceKind::dropProbabilityUp}, goldChest{PermanentResourceKind::goldChest},
    silverChest{PermanentResourceKind::silverChest}, bronzeChest{PermanentResourceKind::bronzeChest},
    autoRecoverSquad{PermanentResourceKind::autoRecoverSquad},
    thankForSteam{PermanentResourceKind::thankForSteam},
    powderAmountUp{PermanentResourceKind::powderAmountUp};
}  // namespace DomainPermanentResource
// clang-format on
