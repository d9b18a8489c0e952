#pragma once

#include "support/player/Mind.h"

namespace autoplay {

// From the second life on the queue takes the steps that he knows. He strikes out the lines that are done and
// writes down the next ones, the most urgent first, and never a choice. True: he has clicked.
bool TendQueue(Main& main, Mind& mind);

}  // namespace autoplay
