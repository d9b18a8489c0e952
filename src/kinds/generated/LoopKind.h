/*
 * Numbers the loop actions by position and gives id constants to the first two. Real actions run
 * from 0 to 59, ending with harvestMushroom, and placeholders hold 60 to 75 under names that match
 * their numbers. Using up placeholder60 in place leaves the other values as they are, while a new
 * name put before it would push every placeholder off its number.
 */
#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class LoopKind : int {
    /* 0 */ nothing, rest, energyRecovery, concentration, pray, farmwork, pickingFlowers, tanning, craftDurableLeather, appraisalHerb,
    /* 10 */ knittingWreath, lumberjack, harvestWheat, carveWoodenStatue, createGoddessStatue, manualLabor, deskWork, pubWaitron, gutterCleaning, pickpocket,
    /* 20 */ createManure, createSmellySachet, growHerb, appraisalMandragora, fishing, carveStoneStatue, createStatueOfMuscle, drawingSpiritWater, pickingOlives, milking,
    /* 30 */ shakeMilk, appraisalRareMetal, makingMedicines, makingPotion, makingElixir, makingHolyWater, makingFairyDrop, makingGoddessBlessing, craftElasticLeather, makePaper,
    /* 40 */ appraisalRoyalHerb, makeAncientSpell, makeBookOfWisdom, regainMemory, craftPoisonPotion, craftGodGrief, craftNectar, patrol, escapade, purifyBones,
    /* 50 */ harvestRice, createFireMagicStone, createWaterMagicStone, createWindMagicStone, createEarthMagicStone, createSteelStatue, createFate, makeCheese, makeHeftyLoaf, harvestMushroom,
    /* 60 */ placeholder60, placeholder61, placeholder62, placeholder63, placeholder64, placeholder65, placeholder66, placeholder67, placeholder68, placeholder69,
    /* 70 */ placeholder70, placeholder71, placeholder72, placeholder73, placeholder74, placeholder75,
};

namespace DomainLoop {
// The two are distinct values: nothing is 0 and rest is 1, so a check against nothing does not
// catch rest.
inline constexpr LoopId
    nothing{LoopKind::nothing}, rest{LoopKind::rest};
}  // namespace DomainLoop
// clang-format on
