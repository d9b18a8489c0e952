/*
 * Maps the skills to integers by position and exposes two of them as ids. Named skills end at
 * basicWindEarth, 64; the placeholders from 65 to 94 carry their own value as suffix, so one can
 * be renamed in place without moving the others. This numbering is separate from SkillNameKind:
 * stone_bullet is 21 here and 244 there.
 */
#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class SkillKind : int {
    /* 0 */ nothing, guard, tackle, slash, charge_crash, power_slash, stab, sharp_spike, power_stab, swing,
    /* 10 */ parry, power_swing, fireball, crimsonBoost, burning_shot, waterball, drainGel, hydro_blade, air_cutter, wind_step,
    /* 20 */ air_bazooka, stone_bullet, earth_wall, rock_press, animal_attack, mana_bite, maximum_tackle, magmaBomb, aquaBlast, windCannon,
    /* 30 */ earthCannon, aggressiveAura, defensiveAura, toughnessAura, spiritRoar, combinationAssault, commandersAssault, quickAssault, cavalryAssault, huntingBlow,
    /* 40 */ huntingBolt, courtshipTackle, brainDomination, earlyThrust, wildParry, kingAura, rulersForce, leadersBrave, loveDissection, loveHug,
    /* 50 */ holyLight, darkWave, heavySlash, offensiveStyle, bladeDance, momentarySpike, muscularJavelin, basicFireEarth, basicEarthWater, basicWaterWind,
    /* 60 */ basicWindFire, basicIce, basicThunder, basicFireWater, basicWindEarth, placeholder65, placeholder66, placeholder67, placeholder68, placeholder69,
    /* 70 */ placeholder70, placeholder71, placeholder72, placeholder73, placeholder74, placeholder75, placeholder76, placeholder77, placeholder78, placeholder79,
    /* 80 */ placeholder80, placeholder81, placeholder82, placeholder83, placeholder84, placeholder85, placeholder86, placeholder87, placeholder88, placeholder89,
    /* 90 */ placeholder90, placeholder91, placeholder92, placeholder93, placeholder94,
};

namespace DomainSkill {
// tackle is 2, not 1, because guard comes first; maximum_tackle, 26, is a different skill.
inline constexpr SkillId
    nothing{SkillKind::nothing}, tackle{SkillKind::tackle};
}  // namespace DomainSkill
// clang-format on
