#pragma once

#include "support/player/PlayerState.h"

namespace autoplay {

// Eats, in gluttony and greed, what no goal needs.
bool Eat(Main& main, PlayerState& state);

// Adds the next level of each dish as a goal.
void AddDishGoals(std::vector<Goal>& goals, const Main& main, const Demands& demands);

}  // namespace autoplay
