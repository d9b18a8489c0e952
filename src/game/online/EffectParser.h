#pragma once

#include <stdexcept>
#include <string_view>

#include "game/dealings/Dealing.h"

struct CantParseException : std::runtime_error {
  using std::runtime_error::runtime_error;
};

// Parses the effects that a supporter has chosen for a step, one in each line: "Habit Efficiency" or "Max
// Seeds:2". Case and blanks are ignored. The tier after the colon must be 1, 2 or 3 and has no effect. Throws
// CantParseException.
DealingList ParseBackerEffects(std::string_view cell);
