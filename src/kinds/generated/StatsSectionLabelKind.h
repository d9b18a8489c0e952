#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class StatsSectionLabelKind : int {
    /* 0 */ nothing, resource, resource_max, resource_regen, action, instant_action, loop_action, dungeon, dungeon_general, drop,
    /* 10 */ drop_resource, drop_research, drop_seeds, formation, party, party_stats, party_automation, party_quest, routine_equipment, routine,
    /* 20 */ routine_effect, routine_speed, routine_gluttony, routine_greed, alchemy, ritual, sacred_ritual, dark_ritual, reincarnation, other,
    /* 30 */ slot, offlineBonus, conversion,
};
// clang-format on
