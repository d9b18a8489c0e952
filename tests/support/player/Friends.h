#pragma once

#include "support/player/Mind.h"

namespace autoplay {

// Summons and trains with what no wish waits for: the hero first, then the party, then those at home.
// Who ignores friends trains only the hero.
bool RaiseFriends(Main& main, Mind& mind);

}  // namespace autoplay
