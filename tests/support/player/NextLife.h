#pragma once

#include "support/player/PlayerState.h"

namespace autoplay {

// Reincarnates after an ending, once there is nothing new left in this life: into a scenario whose ending
// hasn't been reached, and after all of them into a hard mode of a family that hasn't been cleared. If it
// returns true, the running game ends with this frame.
bool Reincarnate(Main& main, const PlayerState& state);

}  // namespace autoplay
