#pragma once

#include "game/pages/GeneralSection.h"

struct Main;

// Where the player's numbers come from: the figures of all lives, and then each number with every term that
// makes it.
GeneralSection MakeStatsSection(const Main& main);
