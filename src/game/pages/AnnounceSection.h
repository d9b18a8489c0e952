#pragma once

#include "game/pages/GeneralSection.h"

struct Main;

// The news page, from content/Announcements.csv. The save stores which entries were read by their row, so new
// ones must be added at the end of the table.
GeneralSection MakeAnnounceSection(Main& main);
