#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class StatisticsKind : int {
    /* 0 */ max_rank, rank_up_sum, dark_ritual, max_talent, reincarnation, varnel, luck_max, total_active_time, total_time, Started_date,
    /* 10 */ In_this_run, total_exp, this_exp, reincarnated_date,
};
// clang-format on
