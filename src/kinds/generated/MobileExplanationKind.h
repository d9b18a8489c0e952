#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class MobileExplanationKind : int {
    /* 0 */ shortcutSlot, partyTemplate, slothTemplate,
};

namespace DomainMobileExplanation {
inline constexpr MobileExplanationId
    shortcutSlot{MobileExplanationKind::shortcutSlot}, partyTemplate{MobileExplanationKind::partyTemplate},
    slothTemplate{MobileExplanationKind::slothTemplate};
}  // namespace DomainMobileExplanation
// clang-format on
