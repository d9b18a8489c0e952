#pragma once

#include "support/player/Mind.h"

namespace autoplay {

// Each of these is true when he did it.
bool TakeRank(Main& main, Mind& mind);
// At once when it multiplies his talent; else towards the end of a sitting, so that the absence fills him up
// again; and as often as he may while the story waits for ink or for the ritual itself.
bool PerformDarkRitual(Main& main, Mind& mind);

}  // namespace autoplay
