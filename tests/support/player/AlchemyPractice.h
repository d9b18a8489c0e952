#pragma once

#include "support/player/PlayerState.h"

namespace autoplay {

// Alchemy: puts excess resources into the pot, replaces the worst orb by a better new one, and buys tarot
// cards with dust. It spends no rubies.
bool PractiseAlchemy(Main& main, PlayerState& state);

}  // namespace autoplay
