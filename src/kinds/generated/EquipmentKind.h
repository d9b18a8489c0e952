/*
 * Numbers the equipment from 0 to 61 by position and gives an id constant to the zero entry alone.
 * The placeHolder names fill 27 to 56 in the middle of the list, with real entries after them.
 * They have to stay, since dropping those thirty names would move wandOfMagicT from 57 to 27.
 */
#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class EquipmentKind : int {
    /* 0 */ nothing, leatherShield, itemPouch, woodenSword, magicWand, adventurersArmor, barbarianVest, stoneSpear, commandersFlag, charmIncense,
    /* 10 */ spiritOrb, steelSword, magiciansRobe, wanderersRobe, superSmellySachet, overlordsSword, sacredSpellbook, prayersRod, sagesGrimoire, area11equipment1,
    /* 20 */ area11equipment2, fireArmor, waterArmor, windArmor, earthArmor, bambooChariot, magmaRod, placeHolder27, placeHolder28, placeHolder29,
    /* 30 */ placeHolder30, placeHolder31, placeHolder32, placeHolder33, placeHolder34, placeHolder35, placeHolder36, placeHolder37, placeHolder38, placeHolder39,
    /* 40 */ placeHolder40, placeHolder41, placeHolder42, placeHolder43, placeHolder44, placeHolder45, placeHolder46, placeHolder47, placeHolder48, placeHolder49,
    /* 50 */ placeHolder50, placeHolder51, placeHolder52, placeHolder53, placeHolder54, placeHolder55, placeHolder56, wandOfMagicT, wandOfMagicP, wandOfMagicC,
    /* 60 */ chefsHat, silverSpoon,
};

namespace DomainEquipment {
// Being constexpr, this id can be used in constant expressions and needs no start-up code before
// other globals read it.
inline constexpr EquipmentId
    nothing{EquipmentKind::nothing};
}  // namespace DomainEquipment
// clang-format on
