#pragma once

#include <vector>

#include "support/player/Goals.h"

namespace autoplay {

// Removes the steps that the player doesn't want to take, or not yet. Of steps that exclude each other, one
// that was never taken comes first, else the seed decides. A step that closes others waits until those are
// done. Of the endings, only the current scenario's is wanted. After a long time without progress any step is
// accepted.
void DropRoadsNotTaken(std::vector<Goal>& goals, const Main& main, const PlayerState& state);

bool IsEnding(const Main& main, UpgradeId step);
// Whether there is a step of the main road that was never taken, other than an ending.
bool NewMainRoadIsOnOffer(const Main& main, const std::vector<Goal>& goals);

}  // namespace autoplay
