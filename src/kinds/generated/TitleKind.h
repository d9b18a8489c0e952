/*
 * Numbers the titles by position, from 0 for nothing to 53. The placeholder entries keep their own
 * number in their name: placeholder45 follows grandGourmet, which is 44, so an entry added before
 * them would break that match.
 */
#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class TitleKind : int {
    /* 0 */ nothing, villager, lordOfTheCave, forestPeople, theCleaner, strongerThanRock, moonBlessing, dragonSlayer, desertGuardian, fireMaster,
    /* 10 */ waterMaster, windMaster, earthMaster, thunderMaster, iceMaster, lightMaster, darkMaster, apprenticeWarrior, apprenticeSorcerer, apprenticeTamer,
    /* 20 */ warrior, sorcerer, tamer, soldier, mercenary, wizard, warlock, beastTamer, elementaler, destinyOfStruggle,
    /* 30 */ godsGuidance, elementalMaster, beastKing, pioneerOfDestiny, awakenMemories, masterOfMuscle, ultimateLove, requiescat, senseOfVillain, heartOfJustice,
    /* 40 */ apostleOfOblivion, blessingOfTheFlame, successorToTheSwift, masterOfAttributes, grandGourmet, placeholder45, placeholder46, placeholder47, placeholder48, placeholder49,
    /* 50 */ placeholder50, placeholder51, placeholder52, placeholder53,
};

namespace DomainTitle {
// Only nothing has a ready TitleId here; for another title one is made from its TitleKind.
inline constexpr TitleId
    nothing{TitleKind::nothing};
}  // namespace DomainTitle
// clang-format on
