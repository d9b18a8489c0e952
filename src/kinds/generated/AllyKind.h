/*
 * Puts the player's side and the monsters into one numbering from 0 to 194, so that a single
 * AllyId can stand for either. Position gives the number, and the runs are not sorted by family:
 * slime is 22, red_slime is 36 and yellowSlime is 52. From 142 on, the entries are placeholders
 * that carry their own number in their name. They count as values like the others, so a loop over
 * AllyId::All() meets them as well and has to cope with them.
 */
#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class AllyKind : int {
    /* 0 */ nothing, You, npcA, npcA2, npcA3, npcB, npcB2, npcC, npcD, npcD2,
    /* 10 */ p1, p2, p3, p4, p5, p6, p7, p8, p9, p10,
    /* 20 */ p11, p12, slime, bird, goblin, snake, wolf, orc, beetle, harpy,
    /* 30 */ tortoise, drooledMonkey, lizard_man, treant, bat, rat, red_slime, blackInsect, ghoul, purificationSlime,
    /* 40 */ stoneCrab, houndDog, rockTurtle, rockSpider, brownSlime, rockGolem, bluebird, eliteChicken, whiteWolf, soldierBee,
    /* 50 */ ferociousBear, elderTreant, yellowSlime, ogre, ironGolem, dragonBaby, wyvern, scarletDragon, infinity1, flowerFairy,
    /* 60 */ forestFairy, mimic, infinity2, sludgeSlime, phantomWhale, queenBee, silverScaleDragon, sandSwordfish, charityLarva, beautyCamel,
    /* 70 */ sandworm, lesserWyvern, kingCobra, ChaoticBrain, BrutalRightArm, AffectionateLeftArm, SaintsRightArm, MartyrsLeftArm, goldenSlime, immortalRat,
    /* 80 */ troll, treeGolem, hellButterfly, rockBird, griffon, mythrilBird, SilentWizard, RebelliousPriest, ObedientBerserker, CowardlyKnight,
    /* 90 */ PrayerAssassin, greenSlime, robberyCondor, goblinElite, undeadPriest, titan, memoryEater, variantOctopus, CeasefireSaint, RevolutionaryWitch,
    /* 100 */ JudgmentEmperor, BarbaricFool, FallenAngel, purpleSlime, mudWolf, overdoseLizard, gravekeeperGhoul, skeletonWarrior, corruptedGreatBird, sacredBirdChicks,
    /* 110 */ FirstHorn, SecondFang, ThirdEye, FourthWing, FifthHarmony, kingOfDiamonds, queenOfHearts, knaveOfClubs, aceOfSpades, joker,
    /* 120 */ rageGoblin, graySlime, smashDragoon, flameFlamingo, greedyBeast, fireDrake, fairyDragon, A13_1_OrangeSlime, A13_2_SwordSpirit, A13_3_ShardHarpy,
    /* 130 */ A13_4_SpellbookBeetle, A13_5_RuneLizard, A13_boss_GeniusGolem, A13_rare_LibraChimera, A13_fili, A14_1_HighCalorieSlime, A14_2_HoneyPotBear, A14_3_ButterGolem, A14_4_BulkGoblin, A14_5_ChubsterWyvern,
    /* 140 */ A14_rare_ChillSpecter, A14_boss_JunkOrc, placeholder142, placeholder143, placeholder144, placeholder145, placeholder146, placeholder147, placeholder148, placeholder149,
    /* 150 */ placeholder150, placeholder151, placeholder152, placeholder153, placeholder154, placeholder155, placeholder156, placeholder157, placeholder158, placeholder159,
    /* 160 */ placeholder160, placeholder161, placeholder162, placeholder163, placeholder164, placeholder165, placeholder166, placeholder167, placeholder168, placeholder169,
    /* 170 */ placeholder170, placeholder171, placeholder172, placeholder173, placeholder174, placeholder175, placeholder176, placeholder177, placeholder178, placeholder179,
    /* 180 */ placeholder180, placeholder181, placeholder182, placeholder183, placeholder184, placeholder185, placeholder186, placeholder187, placeholder188, placeholder189,
    /* 190 */ placeholder190, placeholder191, placeholder192, placeholder193, placeholder194,
};

namespace DomainAlly {
// Only these four can be named through DomainAlly; for the rest, use the enum or a number. The
// numbers are 0, 1, 22 and 61, so they form no range to loop over. If a placeholder is renamed in
// its place, its number stays the same. A save part that holds
// {"name":"placeholder142","index":142} then no longer matches by name, and Id::FromStored falls
// back to 142, which is the renamed entry. Moving the entry as well would break this.
inline constexpr AllyId
    nothing{AllyKind::nothing}, You{AllyKind::You}, slime{AllyKind::slime}, mimic{AllyKind::mimic};
}  // namespace DomainAlly
// clang-format on
