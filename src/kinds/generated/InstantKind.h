#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class InstantKind : int {
    /* 0 */ nothing, weeding, get_motivated, eat_anchovy_sandwich, drink_herb_tea, split_firewood, sell_firewood, sell_bread, sell_anchovy_sandwich, sellSmellySachet,
    /* 10 */ sellSalt, sellWeed, sellRareMetal, buyBeef, buyPork, buyChicken, buyMedicine, donateToOrphanage, giveManure, exchangeMysteriousMeat,
    /* 20 */ exchangeWine, crushTheStatueOfMuscle, makeSeaBreezeAmulet, buildShrine, runicCarving, refiningIron, refiningMithril, baking, makeAnchovySandwich, makeGrilledFish,
    /* 30 */ makeBeefSteak, makePorkSteak, makeChickenSteak, makeMeatFestival, makeBakedApple, makeHoneyToast, makeHoneyApple, makeIceCream, makeDessertCarnival, makeButterToast,
    /* 40 */ makeMushroomSaute, makeCreamStew, makeMeunier, makeBaconEgg, habit_base_ar, status_base_ar, inspiration_cap_ar, makeDesertSaute, makeCactusSteak, makeDriedFruit,
    /* 50 */ kill_all_guardian1, darkRitual_mul_sin, inspiration_gain_sin, crystallization, donateTheWoodenStatue, donateTheGoddessStatue, weed, herb, mandragora, flower,
    /* 60 */ wreath, medicine, spiritWater, wood, firewood, stone, scrapMetal, rareMetal, steel, mithril,
    /* 70 */ pelt, leather, durableLeather, muddy_mucus, dung, manure, stench, smellySachet, magicFiber, dragonClaw,
    /* 80 */ dragonLiver, wheat, bread, mushroom, apple, slimeJelly, wine, fish, salt, olive,
    /* 90 */ honey, milk, butter, egg, beef, pork, chicken, mysteriousMeat, bakedApple, beefSteak,
    /* 100 */ porkSteak, chickenSteak, meatFestival, grilledFish, anchovySandwich, honeyToast, honeyApple, butterToast, mushroomSaute, creamStew,
    /* 110 */ meunier, baconEgg, iceCream, dessertCarnival, cactus, palm, elasticLeather, desertSaute, cactusSteak, driedFruit,
    /* 120 */ kill_all_guardian2, makeBook, sellPaper, sellBook, makeBakedPotato, makeCornSoup, potato, corn, griffonFeather, paper,
    /* 130 */ book, bakedPotato, cornSoup, auto_summon_amount_add_aw, auto_levelup_amount_add_aw, will_cap_sin, makeBeer, makeBeanSoup, drinkRoyalHerbTea, kill_all_guardian3,
    /* 140 */ decipherWisdom, charity, bean, ink, beer, beanSoup, royalHerb, repairBone, sellPoisonPotion, sellGodGrief,
    /* 150 */ sellGoddessBlessing, sellElixir, sellNectar, kill_all_guardian4, virtue, evil, scrapBone, bone, holyBone, crayfish,
    /* 160 */ crayfishStew, poisonWeed, makeCrayfishStew, sellSteel, cookRice, makeDragonsLiquor, makeRiceBall, makeRockGrilledSteak, kill_all_guardian5, sellHotStone,
    /* 170 */ bamboo, bambooShoot, hotStone, rice, cookedRice, dragonsLiquor, riceBall, rockGrilledSteak, makeApplePie, createOopart,
    /* 180 */ makeBlueberryPie, max_magicStone, max_oopart, max_pieceOfOopart, max_artificialOopart, max_blueberry, max_blueberryPie, makeDragonNoodles, makeMushroomPizza, makeHoneyLemonMead,
    /* 190 */ makeSlimePancake, max_lemon, max_tomato, max_dragonNoodles, max_mushroomPizza, max_honeyLemonMead, max_slimePancake, max_heftyLoaf, max_cheese, placeholder199,
    /* 200 */ placeholder200, placeholder201, placeholder202, placeholder203, placeholder204, placeholder205, placeholder206,
};
// clang-format on
