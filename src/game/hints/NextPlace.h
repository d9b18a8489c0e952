#pragma once

#include <string>

struct Main;

// Where the story goes on, while the current area has no step of the main road: a dungeon that opens the
// next one, if possible here, the area of the next one, a side step that has to come first, after an ending
// the reincarnation, or a dungeon that hasn't been cleared yet. Empty while there is a step here.
std::string WhereTheStoryGoesOn(const Main& main);
