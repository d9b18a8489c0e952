#pragma once

#include "support/player/PlayerState.h"

namespace autoplay {

// Summons and trains allies with what no goal needs: first the hero, then the party, then the others. If
// System::Allies is ignored, it trains only the hero.
bool TrainAllies(Main& main, PlayerState& state);

}  // namespace autoplay
