#pragma once

#include "support/player/Mind.h"

namespace autoplay {

// Takes what the squads have brought, and sends those who stay at home on the best quests of the board.
bool SendSquads(Main& main, Mind& mind);

// Takes an ally out of his squad, if he is in one; the last one gives its quest up.
void CallHome(Main& main, AllyId ally);

}  // namespace autoplay
