#pragma once

#include "kinds/Ids.h"

struct Main;

// Whether the player has switched this on.
bool IsOn(const Main& main, OptionId option);
