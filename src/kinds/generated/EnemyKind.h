/*
 * Numbers the enemies from 0 to 260 and offers two of them as ready-made compile-time ids. No
 * enumerator has an explicit value, so each number comes from its position, and the marker opening
 * a row gives the value of that row's first name: p10 is 10, which makes slime 13. Inserting or
 * removing a name therefore shifts every later one, and any number kept outside the program would
 * then mean a different enemy. The placeholder names hold 213 to 260, each at the number it
 * carries, so renaming one in place adds an enemy without moving the others.
 */
#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class EnemyKind : int {
    /* 0 */ nothing, p1, p2, p3, p4, p5, p6, p7, p8, p9,
    /* 10 */ p10, p11, p12, slime, bird, goblin, snake, wolf, orc, beetle,
    /* 20 */ harpy, tortoise, drooledMonkey, lizard_man, treant, bat, rat, red_slime, blackInsect, ghoul,
    /* 30 */ purificationSlime, stoneCrab, houndDog, rockTurtle, rockSpider, brownSlime, rockGolem, bluebird, eliteChicken, whiteWolf,
    /* 40 */ soldierBee, ferociousBear, elderTreant, yellowSlime, ogre, ironGolem, dragonBaby, wyvern, scarletDragon, student1,
    /* 50 */ student2, student3, student4, student5, student6, student7, student8, student9, student10, swordTeacher1,
    /* 60 */ swordTeacher2, swordTeacher3, spearTeacher1, spearTeacher2, spearTeacher3, rodTeacher1, rodTeacher2, rodTeacher3, fireMagicTeacher1, fireMagicTeacher2,
    /* 70 */ fireMagicTeacher3, waterMagicTeacher1, waterMagicTeacher2, waterMagicTeacher3, windMagicTeacher1, windMagicTeacher2, windMagicTeacher3, earthMagicTeacher1, earthMagicTeacher2, earthMagicTeacher3,
    /* 80 */ tamerTeacher1, tamerTeacher2, tamerTeacher3, larva, chicken, puppy, askr, embla, sigurd, fatherA,
    /* 90 */ fatherB, fatherC, fatherD, fatherE, fatherF, fatherG, fatherH, demonic, demonic_warrior, pirate1,
    /* 100 */ pirate2, pirate3, pirate4, pirate5, bandit1, bandit2, bandit3, bandit4, bandit5, demonKingA,
    /* 110 */ demonKingB, orcB, treantB, purificationSlimeB, rockGolemB, elderTreantB, scarletDragonB, demonKingC, envyMutant, flowerFairy,
    /* 120 */ forestFairy, stoneWall, stoneBomb, mimic, fireVeil, sludgeSlime, phantomWhale, queenBee, silverScaleDragon, sandSwordfish,
    /* 130 */ charityLarva, beautyCamel, sandworm, lesserWyvern, kingCobra, guardian1, paralyticPoisonScale, goldenSlime, kingCobraB, tacticalTeacher1,
    /* 140 */ tacticalTeacher2, tacticalTeacher3, hunterTeacher1, hunterTeacher2, hunterTeacher3, immortalRat, troll, treeGolem, hellButterfly, rockBird,
    /* 150 */ griffon, griffonB, mythrilBird, guardian2, demonKingE, mimicForEvent, greenSlime, robberyCondor, goblinElite, undeadPriest,
    /* 160 */ titan, memoryEater, memoryEaterB, variantOctopus, guardian3, musclePriest, purpleSlime, mudWolf, overdoseLizard, gravekeeperGhoul,
    /* 170 */ skeletonWarrior, corruptedGreatBird, sacredBirdChicks, guardian4, corruptedGreatBirdB, guardian5, rageGoblin, graySlime, smashDragoon, flameFlamingo,
    /* 180 */ greedyBeast, fireDrake, fireDrakeB, fairyDragon, sigurdB, spearmanA, spearmanB, spearmanC, spearmanD, swiftSpearman,
    /* 190 */ thirstDemon, demonsArm, A13_1_OrangeSlime, A13_2_SwordSpirit, A13_3_ShardHarpy, A13_4_SpellbookBeetle, A13_5_RuneLizard, A13_boss_GeniusGolem, A13_boss_GeniusGolemB, A13_rare_LibraChimera,
    /* 200 */ A13_Fili, A14_1_HighCalorieSlime, A14_2_HoneyPotBear, A14_3_ButterGolem, A14_4_BulkGoblin, A14_5_ChubsterWyvern, A14_rare_ChillSpecter, A14_boss_JunkOrc, A14_boss_token_fire, A14_boss_token_water,
    /* 210 */ A14_boss_token_wind, A14_boss_token_earth, A14_boss_JunkOrcB, placeholder213, placeholder214, placeholder215, placeholder216, placeholder217, placeholder218, placeholder219,
    /* 220 */ placeholder220, placeholder221, placeholder222, placeholder223, placeholder224, placeholder225, placeholder226, placeholder227, placeholder228, placeholder229,
    /* 230 */ placeholder230, placeholder231, placeholder232, placeholder233, placeholder234, placeholder235, placeholder236, placeholder237, placeholder238, placeholder239,
    /* 240 */ placeholder240, placeholder241, placeholder242, placeholder243, placeholder244, placeholder245, placeholder246, placeholder247, placeholder248, placeholder249,
    /* 250 */ placeholder250, placeholder251, placeholder252, placeholder253, placeholder254, placeholder255, placeholder256, placeholder257, placeholder258, placeholder259,
    /* 260 */ placeholder260,
};

namespace DomainEnemy {
// Each id is built from the enumerator of the same name, so its number follows the enum: mimic
// stands fourth in the row marked 120 and is 123, while mimicForEvent is a separate kind at 155.
// Only these two enemies have a name here; for the rest, code has to start from the EnemyKind
// enumerator. Because the constants are inline, many source files can include the header and still
// share one definition. Other kinds also have a constant called nothing, so keep the namespace in
// front: two using-directives for such namespaces would make the bare name ambiguous.
inline constexpr EnemyId
    nothing{EnemyKind::nothing}, mimic{EnemyKind::mimic};
}  // namespace DomainEnemy
// clang-format on
