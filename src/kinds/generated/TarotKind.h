#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class TarotKind : int {
    /* 0 */ nothing, TheFool, TheMagician, TheHighPriestess, TheEmpress, TheEmperor, TheHierophant, TheLovers, TheChariot, Strength,
    /* 10 */ TheHermit, WheelOfFortune, Justice, TheHangedMan, Death, Temperance, TheDevil, TheTower, TheStar, TheMoon,
    /* 20 */ TheSun, Judgement, TheWorld,
};
// clang-format on
