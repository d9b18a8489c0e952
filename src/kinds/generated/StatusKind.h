#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class StatusKind : int {
    /* 0 */ nothing, maxHp, attack, m_attack, defense, m_defense, dodgeChance, criticalChance, criticalFactor, interval,
};

namespace DomainStatus {
inline constexpr StatusId
    nothing{StatusKind::nothing}, maxHp{StatusKind::maxHp}, attack{StatusKind::attack},
    m_attack{StatusKind::m_attack}, defense{StatusKind::defense}, m_defense{StatusKind::m_defense},
    dodgeChance{StatusKind::dodgeChance}, criticalChance{StatusKind::criticalChance},
    criticalFactor{StatusKind::criticalFactor}, interval{StatusKind::interval};
}  // namespace DomainStatus
// clang-format on
