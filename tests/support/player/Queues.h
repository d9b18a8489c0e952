#pragma once

#include "support/player/Mind.h"

namespace autoplay {

// At the screen he is faster by hand. For the time away he writes the steps that he knows into the queue,
// and wipes it when he is back.
void FillQueue(Main& main, const Mind& mind);
void ClearQueue(Main& main);

}  // namespace autoplay
