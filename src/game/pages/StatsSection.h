#pragma once

#include "game/pages/GeneralSection.h"

struct Main;

// The statistics page: the totals of all lives, and then each stat with all its terms.
GeneralSection MakeStatsSection(const Main& main);
