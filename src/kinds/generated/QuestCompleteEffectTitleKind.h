#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class QuestCompleteEffectTitleKind : int {
    /* 0 */ nothing, premiumCurrency, inspiration, chest, seed_drop_mul, research_drop_mul, equipment_gold_mul, exp_drop_mul, sacred_ritual, dark_ritual,
    /* 10 */ sacred_ritual_permanent, dark_ritual_permanent, status_permanent, habit_permanent, dungeon_reward_mul, instant_effect_mul, loop_effct_mul, formation_interval_mul, formation_cooltime_mul, seed_drop_mul_permanent,
    /* 20 */ research_drop_mul_permanent, equipment_gold_mul_permanent, exp_drop_mul_permanent, dungeon_reward_mul_permanent, instant_effect_mul_permanent, loop_effct_mul_permanent, formation_interval_mul_permanent, formation_cooltime_mul_permanent, floor_interval_mul_permanent, dungeon_interval_mul_permanent,
    /* 30 */ quest_mul_permanent, epoint1, guardian_key1, guardian_key2,
};
// clang-format on
