/*
 * Lists the resources as consecutive integers from nothing at 0 to placeholder196 at 196, then
 * wraps some of them as typed ids. Values come from position alone, so related entries can lie far
 * apart: ePoint1 and ePoint2 are 114 and 115, while ePoint3 is 144. From 175 on, each
 * placeholder's suffix equals its value, so giving one a real name in place keeps every number,
 * whereas inserting before them breaks that match.
 */
#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class ResourceKind : int {
    /* 0 */ nothing, exp, action, stamina, mp, fire, water, wind, earth, thunder,
    /* 10 */ ice, light, dark, inspiration, movement, habit, will, gold, destiny, rune,
    /* 20 */ runeStone, blessing, woodenStatue, goddessStatue, stoneStatue, statueOfMuscle, seaBreezeAmulet, shrine, weed, herb,
    /* 30 */ mandragora, flower, wreath, medicine, potion, elixir, spiritWater, holyWater, fairyDrop, goddessBlessing,
    /* 40 */ wood, firewood, stone, scrapMetal, rareMetal, steel, mithril, pelt, leather, durableLeather,
    /* 50 */ muddy_mucus, dung, manure, stench, smellySachet, magicFiber, dragonClaw, dragonLiver, physicalpoint, magicalpoint,
    /* 60 */ specialpoint, wheat, bread, mushroom, apple, slimeJelly, wine, fish, salt, olive,
    /* 70 */ honey, milk, butter, egg, beef, pork, chicken, mysteriousMeat, bakedApple, beefSteak,
    /* 80 */ porkSteak, chickenSteak, meatFestival, grilledFish, anchovySandwich, honeyToast, honeyApple, butterToast, mushroomSaute, creamStew,
    /* 90 */ meunier, baconEgg, iceCream, dessertCarnival, ruby, sapphire, emerald, topaz, rustySword, holySword,
    /* 100 */ engagementRing, artificialArm, sin_gluttony, sin, guildPoint, cactus, palm, elasticLeather, desertSaute, cactusSteak,
    /* 110 */ driedFruit, warriorPoint, sorcererPoint, tamerPoint, ePoint1, ePoint2, potato, corn, griffonFeather, paper,
    /* 120 */ book, bakedPotato, cornSoup, envyUpgradePoint, bean, ink, beer, beanSoup, royalHerb, ancientSpell,
    /* 130 */ bookOfWisdom, oblivion, love, virtue, evil, crayfish, scrapBone, bone, holyBone, poisonWeed,
    /* 140 */ poisonPotion, godGrief, nectar, crayfishStew, ePoint3, bamboo, bambooShoot, hotStone, rice, cookedRice,
    /* 150 */ dragonsLiquor, riceBall, rockGrilledSteak, applePie, flowerBookmark, fate, magicStone, fireMagicStone, waterMagicStone, windMagicStone,
    /* 160 */ earthMagicStone, oopart, pieceOfOopart, artificialOopart, steelStatue, blueberry, blueberryPie, lemon, tomato, cheese,
    /* 170 */ mushroomPizza, dragonNoodles, heftyLoaf, honeyLemonMead, slimePancake, placeholder175, placeholder176, placeholder177, placeholder178, placeholder179,
    /* 180 */ placeholder180, placeholder181, placeholder182, placeholder183, placeholder184, placeholder185, placeholder186, placeholder187, placeholder188, placeholder189,
    /* 190 */ placeholder190, placeholder191, placeholder192, placeholder193, placeholder194, placeholder195, placeholder196,
};

namespace DomainResource {
// These constants cover only part of the enum; for any other resource an id has to be built from
// its enumerator. Similar names need care: sin, 103, has a constant here, but sin_gluttony, 102,
// does not. The order of this list carries no value, as destiny, 18, stands before inspiration,
// 13. Each initializer is a constant expression, so the id type must stay constructible from the
// enumerator at compile time.
inline constexpr ResourceId
    nothing{ResourceKind::nothing}, exp{ResourceKind::exp}, action{ResourceKind::action},
    destiny{ResourceKind::destiny}, inspiration{ResourceKind::inspiration}, habit{ResourceKind::habit},
    will{ResourceKind::will}, gold{ResourceKind::gold}, weed{ResourceKind::weed},
    physicalpoint{ResourceKind::physicalpoint}, magicalpoint{ResourceKind::magicalpoint},
    specialpoint{ResourceKind::specialpoint}, sin{ResourceKind::sin},
    warriorPoint{ResourceKind::warriorPoint}, sorcererPoint{ResourceKind::sorcererPoint},
    tamerPoint{ResourceKind::tamerPoint}, ePoint1{ResourceKind::ePoint1}, ePoint2{ResourceKind::ePoint2},
    envyUpgradePoint{ResourceKind::envyUpgradePoint}, ePoint3{ResourceKind::ePoint3},
    fate{ResourceKind::fate};
}  // namespace DomainResource
// clang-format on
