#pragma once

#include "support/player/Mind.h"

namespace autoplay {

// Errands that change his numbers for good, paid from what he can spare; the least used first.
bool BuyImprovements(Main& main, Mind& mind);

// Uses all keys of a guardian at once, where an errand for that is open.
bool VisitGuardians(Main& main, Mind& mind);

// Takes the rewards of achievements, and goes by the rarest title that he has.
bool ClaimHonours(Main& main, Mind& mind);

// Opens chests, drinks draughts, and spends the rubies that the game has given him on more places.
bool UseTheBag(Main& main, Mind& mind);

}  // namespace autoplay
