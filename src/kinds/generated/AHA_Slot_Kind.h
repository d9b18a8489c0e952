#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class AHA_Slot_Kind : int {
    /* -1 */ nothing = -1, slot1, slot2, slot3, slot4, slot5, slot6,
};

namespace DomainAHA_Slot {
inline constexpr AHA_Slot_Id
    nothing{AHA_Slot_Kind::nothing}, slot1{AHA_Slot_Kind::slot1};
}  // namespace DomainAHA_Slot
// clang-format on
