/*
 * Numbers the additional effects from 0 to 22 and repeats each of them as an AdditionalEffectId
 * constant. The number follows from the position alone, so reordering the list would give stored
 * numbers another effect. The enumerator's spelling matters too, as names are parsed exactly.
 */
#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class AdditionalEffectKind : int {
    /* 0 */ nothing, penetrate_p, guard_break_p, aoe_m, drain_m, luck_f, def_p, mdef_m, collect_f, attach_atk_f,
    /* 10 */ attach_def_f, maxhp_base, atk_base, def_base, matk_base, mdef_base, maintain_formation, recover_formation, power_weapon, power_fire,
    /* 20 */ power_water, power_wind, power_earth,
};

namespace DomainAdditionalEffect {
// The constants cover the whole enum, so a value added there has its counterpart here. The five
// power_ values, 18 to 22, stand in the same order as weapon to earth, 1 to 5, in AttributeKind:
// power_fire is 19 and fire is 2, 17 apart like the other four pairs.
inline constexpr AdditionalEffectId
    nothing{AdditionalEffectKind::nothing}, penetrate_p{AdditionalEffectKind::penetrate_p},
    guard_break_p{AdditionalEffectKind::guard_break_p}, aoe_m{AdditionalEffectKind::aoe_m},
    drain_m{AdditionalEffectKind::drain_m}, luck_f{AdditionalEffectKind::luck_f},
    def_p{AdditionalEffectKind::def_p}, mdef_m{AdditionalEffectKind::mdef_m},
    collect_f{AdditionalEffectKind::collect_f}, attach_atk_f{AdditionalEffectKind::attach_atk_f},
    attach_def_f{AdditionalEffectKind::attach_def_f}, maxhp_base{AdditionalEffectKind::maxhp_base},
    atk_base{AdditionalEffectKind::atk_base}, def_base{AdditionalEffectKind::def_base},
    matk_base{AdditionalEffectKind::matk_base}, mdef_base{AdditionalEffectKind::mdef_base},
    maintain_formation{AdditionalEffectKind::maintain_formation},
    recover_formation{AdditionalEffectKind::recover_formation},
    power_weapon{AdditionalEffectKind::power_weapon}, power_fire{AdditionalEffectKind::power_fire},
    power_water{AdditionalEffectKind::power_water}, power_wind{AdditionalEffectKind::power_wind},
    power_earth{AdditionalEffectKind::power_earth};
}  // namespace DomainAdditionalEffect
// clang-format on
