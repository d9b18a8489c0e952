#pragma once

#include <string>
#include <string_view>

#include "kinds/Id.h"

struct Main;

// A pinned row stands at the top of its list, outside its folder. Pins last through all lives. Where several
// lists show the same thing, it is pinned in all of them.

// Pinned rows are sorted by this, the highest first: the last one pinned. -1: it isn't pinned.
int PinPlace(const Main& main, AnyId row);
// Does nothing while the option enable_pin is off.
void TogglePin(Main& main, AnyId row);

// For a list whose pins are its own: `pinId` tells the list and the row, as in "alchemy.12".
bool IsPinned(const Main& main, std::string_view pinId);
void TogglePin(Main& main, const std::string& pinId);
