#pragma once

#include <vector>

#include "support/player/Wishes.h"

namespace autoplay {

// Takes out the steps that the player doesn't want, or not yet. Of steps that exclude each other he wants
// the one that he has never taken, or else the one that his seed likes; a step that closes others waits until
// those are done; of the endings he wants his scenario's. When nothing has happened for long he takes what
// there is.
void DropRoadsNotTaken(std::vector<Wish>& wishes, const Main& main, const Mind& mind);

bool IsEnding(const Main& main, UpgradeId step);
// A step that leads on, is no ending, and that he has never taken.
bool NewMainRoadIsOnOffer(const Main& main, const std::vector<Wish>& wishes);

}  // namespace autoplay
