#pragma once

#include "support/player/Mind.h"

namespace autoplay {

// Alchemy: what would overflow goes into the pot, a new orb takes the place of a worse one, and dust buys
// tarot cards. He spends no rubies on more orbs.
bool PractiseAlchemy(Main& main, Mind& mind);

}  // namespace autoplay
