#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class AreaKind : int {
    /* 0 */ nothing, _event, firstTown, forest, academicCity, coastalCity, spiritSpring, plainRanch, ancientRuins, desertLodging,
    /* 10 */ smithTown, lakesideRuins, valleyVillage, demonEmpire, collapsedTown, frozenLake, akashicRecord, akashicRecord2, religiousCountry, evilCity,
    /* 20 */ dragonsVillage, magicCity, gourmetTown, placeholder23, placeholder24, placeholder25, placeholder26, placeholder27, placeholder28, placeholder29,
    /* 30 */ placeholder30, placeholder31,
};

namespace DomainArea {
inline constexpr AreaId
    nothing{AreaKind::nothing}, akashicRecord{AreaKind::akashicRecord};
}  // namespace DomainArea
// clang-format on
