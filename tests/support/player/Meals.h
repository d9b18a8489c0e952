#pragma once

#include "support/player/Mind.h"

namespace autoplay {

// Gluttony and greed get what no wish waits for.
bool Eat(Main& main, Mind& mind);

// The next level of each dish.
void AddDishWishes(std::vector<Wish>& wishes, const Main& main, const Demands& demands);

}  // namespace autoplay
