#pragma once

#include "support/player/PlayerState.h"

namespace autoplay {

// Both return whether they performed the ritual.
bool TakeRank(Main& main, PlayerState& state);
// Immediately if it multiplies the talent; else near the end of a session, so that the absence makes up for
// the loss; and as often as possible while the story needs ink or the ritual itself.
bool PerformDarkRitual(Main& main, PlayerState& state);

}  // namespace autoplay
