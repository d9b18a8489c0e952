#pragma once

#include <stdexcept>
#include <string_view>

#include "game/dealings/Dealing.h"

struct CantParseException : std::runtime_error {
  using std::runtime_error::runtime_error;
};

// The effects that a supporter can choose for a step, one a line: "Habit Efficiency" or "Max Seeds:2". Case
// and blanks don't matter. The tier after the colon must be 1, 2 or 3 and doesn't change the strength.
// Throws CantParseException.
DealingList ParseBackerEffects(std::string_view cell);
