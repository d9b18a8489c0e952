#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class DungeonSentenceKind : int {
    /* 0 */ nothing, DemonicCellar_unlock, FatherA_sen, FatherB_sen, FatherB_unlock, FatherC_senA, FatherC_senB, FatherD_unlock, FatherD_senA, FatherD_senB,
    /* 10 */ FatherCommon_unlock, FatherA_dunA, FatherA_dunB, FatherB_dunA, FatherB_dunB, FatherC_dunA, FatherC_dunB, FatherC_dunC, FatherD_dunA, FatherD_dunB,
    /* 20 */ FatherD_dunC, DemonKingA_A, DemonKingA_B, DemonKingA_C, DemonKingA_D, DemonKingA_E, DemonKingA_F, DemonKingB_A, DemonKingB_B, DemonKingB_C,
    /* 30 */ DemonKingB_D, DemonKingB_E, Trent_Burned_sentence, Purifying_sentence, CreateBomb_sentence, CreateWall_sentence, GetTrentFailed_sen, AlcoholicFaild_sen, AbundantFailed_sen, StoneWallBroke_sentence,
    /* 40 */ StoneBombBroke_sentence, CrimsonHellFlame_sen, ScarletDragonsAttackWeakened_sen, ScarletDragonFlying_sen, ScarletDragonFlinched_sen, Extinguished_sen, KingcobraPoisonFogFailed_sen, KingcobraScale_sen, KingCobrasAttackWeakened_sen, DarknessBarrier_sen,
    /* 50 */ Moaning_sen, Oblivion_sen, AlotofOblivion_sen, RepelledOblivion_sen, BreakMiasmaWall_sentence, DoomCount3_sentence, DoomCount2_sentence, DoomCount1_sentence, RepelledDoom_sentence, MiasmaOfDeath_sentence,
    /* 60 */ DrinkDragonsLiquor_sentence, BreakHeatScales_sentence, FerociousRoar_sen, FatherSpeaksToSpearman1_sen, FatherSpeaksToSpearman2_sen, FatherSpeaksToSpearman3_sen, SammonArms_sentence, Mimic_default, Mimic_preferred, A1Dungeon3_unlockedAnnounce,
    /* 70 */ LetsMoveOn, A2Dungeon3_unlockedAnnounce, A2Dungeon3_unlockedAnnounce2, A3Dungeon2_unlockedAnnounce, A9Dungeon3_unlockedAnnounce, A10Dungeon2_unlockedAnnounce, A10Dungeon3_unlockedAnnounce, A11Dungeon2_unlockedAnnounce, A11Dungeon3_unlockedAnnounce, A12Dungeon3_unlockedAnnounce,
    /* 80 */ Mimic_hint1, Mimic_hint2, Mimic_hint3, Mimic_hint4, Mimic_hint5, Mimic_hint6, Mimic_hint7, Mimic_hint8, A13Dungeon3_beforeDefault, A13Dungeon3_beforeMana,
    /* 90 */ A13Dungeon3_afterMana, A14_Dungeon3_AbsorbedMeal, A14_Dungeon3_CryingSadly, Jurrrrr, griffon_talk, MusclePriest1, MusclePriest2, MusclePriest3, demonKingC_talk, placeholder99,
    /* 100 */ placeholder100, placeholder101, placeholder102, placeholder103, placeholder104, placeholder105, placeholder106, placeholder107, placeholder108, placeholder109,
    /* 110 */ placeholder110, placeholder111, placeholder112, placeholder113, placeholder114, placeholder115, placeholder116, placeholder117, placeholder118, placeholder119,
    /* 120 */ placeholder120, placeholder121, placeholder122, placeholder123, placeholder124, placeholder125, placeholder126, placeholder127, placeholder128,
};
// clang-format on
