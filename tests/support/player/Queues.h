#pragma once

#include "support/player/PlayerState.h"

namespace autoplay {

// Maintains the queue: removes steps that are done, and adds those that can be automated, the most urgent
// first, but never a step that excludes others. Returns whether it changed anything.
bool TendQueue(Main& main, PlayerState& state);

}  // namespace autoplay
