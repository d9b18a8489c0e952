#pragma once

#include <string>
#include <string_view>

#include "kinds/Id.h"

struct Main;

// What the player wants at hand: a right click keeps a row at the top of its list, out of its folder, and
// another one puts it back. Pins last through every life. Where several lists show the same thing, it is
// pinned in all of them.

// The height at which it is pinned, the last one highest; -1 if it isn't.
int PinPlace(const Main& main, AnyId row);
// The player can have switched pins off.
void TogglePin(Main& main, AnyId row);

// For a list whose pins are its own: `pinId` tells the list and the row, as in "alchemy.12".
bool IsPinned(const Main& main, std::string_view pinId);
void TogglePin(Main& main, const std::string& pinId);
