/*
 * Gives the achievements their numbers and offers the zero value as a ready AchievementId. The
 * enumerators have no explicit values, so a name's place in the list is its number, and a name put
 * in the middle would change what the later numbers mean in existing saves. A series need not be
 * contiguous or in order of size: reincarnationNum10 is 56, but reincarnationNum50 is 78, behind
 * the quest values.
 */
#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class AchievementKind : int {
    /* 0 */ nothing, rank10, rank20, rank30, rank50, rank100, rankUpNum50, rankUpNum100, rankUpNum200, rankUpNum500,
    /* 10 */ rankUpNum1000, rankUpNum5000, rankUpNum10000, darkRitualNum1, darkRitualNum5, darkRitualNum10, darkRitualNum50, darkRitualNum100, darkRitualNum500, darkRitualNum1000,
    /* 20 */ bronzeNum1, bronzeNum10, bronzeNum100, bronzeNum1000, bronzeNum10000, silverNum1, silverNum10, silverNum100, silverNum1000, goldNum1,
    /* 30 */ goldNum10, goldNum100, luckMaxNum1, luckMaxNum5, luckMaxNum10, luckMaxNum15, luckMaxNum20, luckMaxNum25, luckMaxNum30, luckMaxNum35,
    /* 40 */ luckMaxNum40, luckMaxNum45, luckMaxNum50, luckMaxNum55, luckMaxNum60, luckMaxNum65, luckMaxNum70, luckMaxNum75, luckMaxNum80, luckMaxNum85,
    /* 50 */ luckMaxNum90, luckMaxNum95, luckMaxNum100, reincarnationNum1, reincarnationNum3, reincarnationNum5, reincarnationNum10, habitEfficiency10, habitEfficiency30, habitEfficiency50,
    /* 60 */ habitEfficiency100, habitEfficiency500, habitEfficiency1000, talent100, talent10000, talent1000000, talent100000000, talent10000000000, greedCap200, greedCap500,
    /* 70 */ greedCap1000, greedCap5000, greedCap10000, quest1, quest10, quest100, quest1000, quest10000, reincarnationNum50, reincarnationNum100,
    /* 80 */ quest_update_10, quest_update_20, quest_update_30, quest_update_40, quest_update_50, trueGreedA, trueGreedB, trueGreedC, trueGreedD, trueGreedE,
    /* 90 */ trueGreedF, alchemyTransmutation1, alchemyTransmutation10, alchemyTransmutation100, alchemyTransmutation1000,
};

namespace DomainAchievement {
// Only the zero value has a constant. The others are written as AchievementKind::rank10, which
// turns into an AchievementId implicitly. A default AchievementId has Order 0 and so equals this
// constant.
inline constexpr AchievementId
    nothing{AchievementKind::nothing};
}  // namespace DomainAchievement
// clang-format on
