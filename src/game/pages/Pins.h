#pragma once

#include <string>
#include <string_view>

#include "kinds/Id.h"

struct Main;

// Pinned rows are at the top of their list, outside their folder. Pins last through all lives, and apply to
// every list that shows the same object.

// Pinned rows are sorted by this, the highest first: the last one pinned. -1: it isn't pinned.
int PinPlace(const Main& main, AnyId row);
// Does nothing while the option enable_pin is off.
void TogglePin(Main& main, AnyId row);

// For a list with its own pins: `pinId` names the list and the row, as in "alchemy.12".
int PinPlace(const Main& main, std::string_view pinId);
void TogglePin(Main& main, const std::string& pinId);
