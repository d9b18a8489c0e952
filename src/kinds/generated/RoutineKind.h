/*
 * Assigns the routines the integers 0 to 215 by position and supplies id constants for a subset.
 * Some families are regular: basicSacredRitual1 to 5 are 21 to 25 and the adv ones 26 to 30, while
 * warrior, sorcerer and tamer alternate, so warrior2 is 104, three above warrior1. Others are
 * scattered: greed6 is 68, greed7 is 141 and greed11 is 172, so adding a level to greed1 reaches
 * the right entry only up to greed6. Test such families by enumerator, not by a range between
 * first and last.
 */
#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class RoutineKind : int {
    /* 0 */ nothing, willGain, regularRoutine, staminaCap, magicCap, staminaRegen, magicRegen, energyRecovery, concentration, fireCap,
    /* 10 */ waterCap, windCap, earthCap, fireRegen, waterRegen, windRegen, earthRegen, fireConversion, waterConversion, windConversion,
    /* 20 */ earthConversion, basicSacredRitual1, basicSacredRitual2, basicSacredRitual3, basicSacredRitual4, basicSacredRitual5, advSacredRitual1, advSacredRitual2, advSacredRitual3, advSacredRitual4,
    /* 30 */ advSacredRitual5, eatBread, eatMushroom, eatApple, eatWine, eatFish, eatSalt, eatOlive, eatHoney, eatMilk,
    /* 40 */ eatButter, eatEgg, eatBeef, eatPork, eatChicken, eatMysteriousMeat, eatBakedApple, eatBeefSteak, eatPorkSteak, eatChickenSteak,
    /* 50 */ eatMeatFestival, eatGrilledFish, eatAnchovySandwich, eatHoneyToast, eatHoneyApple, eatButterToast, eatMushroomSaute, eatCreamStew, eatMeunier, eatBaconEgg,
    /* 60 */ eatIceCream, eatDessertCarnival, eatSlimeJelly, greed1, greed2, greed3, greed4, greed5, greed6, willCap,
    /* 70 */ willSpeed, willHabitEfficiency, willSacredRitual, willResearchMul, willDarkRitual, willStatusMul, willDropChance, willSeparateMainSpeed, main_quest, questDarkRitual,
    /* 80 */ questMagistoneCap, questSeedsCap, main_separate, separateSpeed_separate, willSpeed_separate, statusAdd_separate, destinyRegen_separate, pSeedCap_separate, mSeedCap_separate, sSeedCap_separate,
    /* 90 */ pSeedAmount_separate, mSeedAmount_separate, sSeedAmount_separate, researchDropRate_separate, statusMul_separate, gluttonyExpMul_separate, eatCactus, eatPalm, eatDesertSaute, eatCactusSteak,
    /* 100 */ eatDriedFruit, warrior1, sorcerer1, tamer1, warrior2, sorcerer2, tamer2, warrior3, sorcerer3, tamer3,
    /* 110 */ warrior4, sorcerer4, tamer4, warrior5, sorcerer5, tamer5, eatPotato, eatCorn, eatBakedPotato, eatCornSoup,
    /* 120 */ exp_envy, hp_evny, attack_envy, defense_envy, magicalAttack_envy, magicalDefense_envy, dungeonInterval_envy, instantActionEffect_envy, loopActionEffect_envy, dungeonEffect_envy,
    /* 130 */ questMultiplier_envy, sacredRitual_envy, darkRitual_envy, equipmentGold_envy, researchDropAmount_ency, seedDropAmount_envy, willGain_envy, familiarMain_envy, habitEfficiency_envy, gluttonyExp_envy,
    /* 140 */ resourceDropAmount_envy, greed7, greed8, greed9, eatBean, eatBeanSoup, eatBeer, greed10, eatHolyBone, eatCrayfish,
    /* 150 */ eatPotion, eatGodGrief, eatGoddessBlessing, eatElixir, eatNectar, greed_rare1, greed_guardian1, eatCrayfishStew, lightCap, lightRegen,
    /* 160 */ lightConversion, darkCap, darkRegen, darkConversion, greed_guardian2, greed_guardian3, greed_guardian4, eatBambooShoot, eatCookedRice, eatDragonsLiquor,
    /* 170 */ eatRiceBall, eatRockGrilledSteak, greed11, greed_guardian5, greed_rare2, greed_rare3, eatApplePie, greedA13, eatBlueberry, eatBlueberryPie,
    /* 180 */ IceCap, IceRegen, IceConversion, ThunderCap, ThunderRegen, ThunderConversion, greedA14, eatLemon, eatTomato, eatCheese,
    /* 190 */ eatMushroomPizza, eatDragonNoodles, eatHeftyLoaf, eatHoneyLemonMead, eatSlimePancake, placeholder195, placeholder196, placeholder197, placeholder198, placeholder199,
    /* 200 */ placeholder200, placeholder201, placeholder202, placeholder203, placeholder204, placeholder205, placeholder206, placeholder207, placeholder208, placeholder209,
    /* 210 */ placeholder210, placeholder211, placeholder212, placeholder213, placeholder214, placeholder215,
};

namespace DomainRoutine {
// Apart from nothing, willGain and basicSacredRitual1, these are all names ending in _separate.
// That family fills 82 to 95 without a gap, but separateSpeed_separate, willSpeed_separate and
// statusAdd_separate, 83 to 85, have no constant. The p, m and s variants sit side by side: the
// caps are 87, 88 and 89, the amounts 90, 91 and 92, so a cap and its amount are three apart. Code
// that steps through them by number relies on that order staying as it is in the enum.
inline constexpr RoutineId
    nothing{RoutineKind::nothing}, basicSacredRitual1{RoutineKind::basicSacredRitual1},
    main_separate{RoutineKind::main_separate}, willGain{RoutineKind::willGain},
    destinyRegen_separate{RoutineKind::destinyRegen_separate},
    pSeedCap_separate{RoutineKind::pSeedCap_separate}, mSeedCap_separate{RoutineKind::mSeedCap_separate},
    sSeedCap_separate{RoutineKind::sSeedCap_separate},
    pSeedAmount_separate{RoutineKind::pSeedAmount_separate},
    mSeedAmount_separate{RoutineKind::mSeedAmount_separate},
    sSeedAmount_separate{RoutineKind::sSeedAmount_separate},
    researchDropRate_separate{RoutineKind::researchDropRate_separate},
    statusMul_separate{RoutineKind::statusMul_separate},
    gluttonyExpMul_separate{RoutineKind::gluttonyExpMul_separate};
}  // namespace DomainRoutine
// clang-format on
