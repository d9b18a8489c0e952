#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class EquipmentFilterKind : int {
    /* 0 */ all, name, passiveSkill, additinalEffect,
};

namespace DomainEquipmentFilter {
inline constexpr EquipmentFilterId
    all{EquipmentFilterKind::all}, name{EquipmentFilterKind::name},
    passiveSkill{EquipmentFilterKind::passiveSkill}, additinalEffect{EquipmentFilterKind::additinalEffect};
}  // namespace DomainEquipmentFilter
// clang-format on
