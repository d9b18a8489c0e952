#pragma once

#include <string>

#include "kinds/generated/Ids.h"

struct Main;

// What takes a resource without a click, for its tooltip: whatever is switched on and costs it, a line each
// with the place where the player can switch it off. What takes the whole stock comes first, and the list is
// cut off after a few.
std::string Takers(const Main& main, ResourceId resource);
