#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class HistoryKind : int {
    /* 0 */ nothing, father, norn, iari, sister, fenia, knights, books, monsters, bishop,
    /* 10 */ boss, cook, teacher, placeholder13, placeholder14, placeholder15, placeholder16, placeholder17, placeholder18, placeholder19,
    /* 20 */ placeholder20, placeholder21, placeholder22,
};

namespace DomainHistory {
inline constexpr HistoryId
    nothing{HistoryKind::nothing};
}  // namespace DomainHistory
// clang-format on
