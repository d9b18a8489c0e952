#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class DungeonUnlockKind : int {
    /* 0 */ nothing, defeatRedSlime, trainingRoomB, trainingRoomD, trainingRoomE, trainingRoomF, trainingRoomG, trainingRoomH, lostlornForest, lostlornForestDeep1,
    /* 10 */ lostlornForestAbyss1, unnatural_wall, trace, tooHot, templeInTheSea, challengeTheTrial, dangerousSign, closedGate, wantWater, A1Dungeon3_unlock,
    /* 20 */ lostlornForestDeep2, lostlornForestAbyss2, valley, valleyDeep, griffonsNest, abandonedTemple, forgottenAltar, A11Dungeon2_Unlock, A11Dungeon3_Unlock, A12Dungeon3_Unlock,
    /* 30 */ hermitsHouseA_Unlock, hermitsHouseB_Unlock, hermitsHouseC_Unlock, hermitsHouseD_Unlock, hermitsHouseE_Unlock, placeholder35, placeholder36, placeholder37, placeholder38, placeholder39,
    /* 40 */ placeholder40, placeholder41, placeholder42, placeholder43, placeholder44, placeholder45, placeholder46, placeholder47, placeholder48, placeholder49,
    /* 50 */ placeholder50, placeholder51, placeholder52, placeholder53, placeholder54, placeholder55, placeholder56, placeholder57, placeholder58, placeholder59,
    /* 60 */ placeholder60, placeholder61, placeholder62, placeholder63, placeholder64,
};
// clang-format on
