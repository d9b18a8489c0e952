#pragma once

#include "kinds/generated/Ids.h"

struct Main;

// Whether the player has switched this on.
bool IsOn(const Main& main, OptionId option);
// The number as typed by the player: callers have to limit it.
double ValueOf(const Main& main, ValueOptionId option);
