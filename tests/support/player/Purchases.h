#pragma once

#include "support/player/PlayerState.h"

namespace autoplay {

// Buys what the most important affordable goal needs, unless that is being saved for the main road. Returns
// the goal, or null if there was none.
const Goal* PursueGoal(Main& main, PlayerState& state);

}  // namespace autoplay
