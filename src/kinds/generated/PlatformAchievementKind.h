/*
 * Numbers the platform achievements as a scoped enum over int and wraps two of them as ready-made
 * id constants. No enumerator has an explicit value, so its position in the list is its number,
 * and an entry put in the middle raises all later ones by one. Numbers in the names are no guide:
 * clear_varnel1 to clear_varnel6 are 53 to 58, but clear_varnel7 is 62, after three other entries.
 */
#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class PlatformAchievementKind : int {
    /* 0 */ nothing, rank10, rank20, rank30, rank50, rank100, defeat_father, summon_first, knight_event, library_event,
    /* 10 */ monster_lab_event, bishop_event, slums_event, orphanage_event, cooking_workshop_event, save_girl, save_norn, leave_norn, defend_smith_village, iari_friend,
    /* 20 */ engagement_ring, anchovy_sandwich20, anchovy_sandwich50, anchovy_sandwich100, stench50, stench100, stench200, stench500, stench1000, reincarnationNum1,
    /* 30 */ reincarnationNum3, reincarnationNum5, reincarnationNum10, reincarnationNum50, reincarnationNum100, unlock_dark_ritual, unlock_gluttony, unlock_greed, unlock_sloth, unlock_pride,
    /* 40 */ unlock_envy, defeat_orc, defeat_treant, defeat_prification_slime, defeat_rock_golem, defeat_elder_treant, defeat_scarlet_dragon, defeat_king_cobra, defeat_griffon, defeat_memory_eater,
    /* 50 */ defeat_corrupted_great_bird, defeat_fire_drake, defeat_serious_spearman, clear_varnel1, clear_varnel2, clear_varnel3, clear_varnel4, clear_varnel5, clear_varnel6, unlock_alchemy,
    /* 60 */ defeat_genius_golem, defeat_junk_orc, clear_varnel7, clear_varnel8,
};

namespace DomainPlatformAchievement {
// Being inline, these are one object shared by all sources that include the header, so no separate
// definition is needed.
inline constexpr PlatformAchievementId
    nothing{PlatformAchievementKind::nothing}, summon_first{PlatformAchievementKind::summon_first};
}  // namespace DomainPlatformAchievement
// clang-format on
