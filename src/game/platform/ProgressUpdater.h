#pragma once

struct Main;

// Updates `S.progress`: the highest values of the player's multipliers and battle stats in all lives, and the
// current multipliers of each action and resource. It is updated 3 s after the start and then every 5
// minutes. The game doesn't read it; it is for balancing (see ProgressTargets.h).
void StartProgressUpdater(Main& main);
