#pragma once

#include "support/player/PlayerState.h"

namespace autoplay {

// Collects the results of finished quests, and sends idle allies on the best quests of the board.
bool SendSquads(Main& main, PlayerState& state);

// Removes an ally from its squad, if it is in one. If it is the last member, the quest is given up.
void CallHome(Main& main, AllyId ally);

}  // namespace autoplay
