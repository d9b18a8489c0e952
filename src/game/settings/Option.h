#pragma once

#include "kinds/generated/Ids.h"

struct Main;

// Whether the player has switched this on.
bool IsOn(const Main& main, OptionId option);
// The number that the player has set: whatever he typed, so keep it within sense.
double ValueOf(const Main& main, ValueOptionId option);
