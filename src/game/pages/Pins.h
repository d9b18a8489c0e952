#pragma once

#include "kinds/Id.h"

struct Main;

// What the player wants at hand: a right click keeps a row at the top of its list, out of its folder, and
// another one puts it back. Pins last through every life. Where several lists show the same thing, it is
// pinned in all of them.

// The height at which it is pinned, the last one highest; -1 if it isn't.
int PinPlace(const Main& main, AnyId row);
// The player can have switched pins off.
void TogglePin(Main& main, AnyId row);
