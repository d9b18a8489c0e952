#pragma once

#include "game/pages/GeneralSection.h"

struct Main;

// News from those who make the game, as content/Announcements.csv has them. The player's save remembers which
// he has read by where they stand there: new ones go to the end of the table.
GeneralSection MakeAnnounceSection(Main& main);
