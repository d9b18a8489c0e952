/*
 * Numbers the dungeons from 0 to 160, with areas, classes, tournaments and special fights in one
 * list. Code that derives a number from a name's parts must know where each run starts and ends.
 * The areas A1 to A6 follow (area - 1) * 3 + dungeon, so A3Dungeon2 is 2 * 3 + 2 = 8. This stops
 * at A6: A8Dungeon1 would come out as 22, which is m2, but it is 86. From 134 on, the entries are
 * placeholders, which still count as values.
 */
#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class DungeonKind : int {
    /* 0 */ nothing, A1Dungeon1, A1Dungeon2, A1Dungeon3, A2Dungeon1, A2Dungeon2, A2Dungeon3, A3Dungeon1, A3Dungeon2, A3Dungeon3,
    /* 10 */ A4Dungeon1, A4Dungeon2, A4Dungeon3, A5Dungeon1, A5Dungeon2, A5Dungeon3, A6Dungeon1, A6Dungeon2, A6Dungeon3, demonsCastleA,
    /* 20 */ demonsCastleB, m1, m2, m3, m4, m5, m6, m7, m8, m9,
    /* 30 */ m10, m11, m12, battleTournament1, battleTournament2, battleTournament3, battleTournament4, battleTournament5, battleTournament6, battleTournament7,
    /* 40 */ battleTournament8, battleTournament9, battleTournament10, swordClassBeginner, swordClassIntermediate, swordClassAdvanced, spearClassBeginner, spearClassIntermediate, spearClassAdvanced, rodClassBeginner,
    /* 50 */ rodClassIntermediate, rodClassAdvanced, fireMagicClassPrimary, fireMagicClassIntermediate, fireMagicClassAdvanced, waterMagicClassPrimary, waterMagicClassIntermediate, waterMagicClassAdvanced, windMagicClassPrimary, windMagicClassIntermediate,
    /* 60 */ windMagicClassAdvanced, earthMagicClassPrimary, earthMagicClassIntermediate, earthMagicClassAdvanced, tamerClassBeginner, tamerClassIntermediate, tamerClassAdvanced, training_roomA, training_roomB, training_roomC,
    /* 70 */ training_roomD, training_roomE, training_roomF, training_roomG, training_roomH, edge_of_town, small_hill, nornSpecialTraining, monstersAttack, demonicCellar,
    /* 80 */ piratesAttack, banditHideout, monstersFlock, lakeside, weakenedDemonKing, mutant, A8Dungeon1, A8Dungeon2, A8Dungeon3, guardianDungeon1,
    /* 90 */ demonsCastleC, tacticalClassBeginner, tacticalClassIntermediate, tacticalClassAdvanced, hunterClassBeginner, hunterClassIntermediate, hunterClassAdvanced, A9Dungeon1, A9Dungeon2, A9Dungeon3,
    /* 100 */ guardianDungeon2, demonsCastleE, mhf1, A10Dungeon1, A10Dungeon2, A10Dungeon3, muscleGym, guardianDungeon3, A11Dungeon1, A11Dungeon2,
    /* 110 */ A11Dungeon3, guardianDungeon4, mhf2, A12Dungeon1, A12Dungeon2, A12Dungeon3, guardianDungeon5, duelSigurd, hermitsHouseA, hermitsHouseB,
    /* 120 */ hermitsHouseC, hermitsHouseD, hermitsHouseE, demonsCastle_Varnel6, A13Dungeon1, A13Dungeon2, A13Dungeon3, A13Fili, A13_filiBattleInsteadOfTournament, mhfTest,
    /* 130 */ mhf3, A14Dungeon1, A14Dungeon2, A14Dungeon3, placeholder134, placeholder135, placeholder136, placeholder137, placeholder138, placeholder139,
    /* 140 */ placeholder140, placeholder141, placeholder142, placeholder143, placeholder144, placeholder145, placeholder146, placeholder147, placeholder148, placeholder149,
    /* 150 */ placeholder150, placeholder151, placeholder152, placeholder153, placeholder154, placeholder155, placeholder156, placeholder157, placeholder158, placeholder159,
    /* 160 */ placeholder160,
};

namespace DomainDungeon {
// The zero value is the one dungeon with a constant, and a default DungeonId equals it.
// DungeonId::TryParse also leaves 0 behind when it fails, so only its return value tells bad text
// from a stored "nothing". Two other runs allow arithmetic: m1 to m12 are 20 + n, and
// battleTournament1 to battleTournament10 are 32 + n, so battleTournament4 is 36.
inline constexpr DungeonId
    nothing{DungeonKind::nothing};
}  // namespace DomainDungeon
// clang-format on
