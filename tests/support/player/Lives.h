#pragma once

#include "support/player/Mind.h"

namespace autoplay {

// After an ending he stays until he has seen what this life has to show. Then he reincarnates: into a
// scenario whose ending he hasn't seen, and once he has seen them all, under a hard mode of a family that he
// hasn't cleared. True: the running game ends with this frame.
bool Reincarnate(Main& main, const Mind& mind);

}  // namespace autoplay
