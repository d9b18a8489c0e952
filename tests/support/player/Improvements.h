#pragma once

#include "support/player/PlayerState.h"

namespace autoplay {

// Uses instant actions with a lasting effect, paid with what no goal needs; the least used first.
bool BuyImprovements(Main& main, PlayerState& state);

// Uses all keys of a guardian at once, if the action for that is released.
bool VisitGuardians(Main& main, PlayerState& state);

// Claims awards, and chooses the rarest title.
bool ClaimAwards(Main& main, PlayerState& state);

// Uses chests and potions, and spends rubies on more slots.
bool UseItems(Main& main, PlayerState& state);

}  // namespace autoplay
