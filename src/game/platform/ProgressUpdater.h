#pragma once

struct Main;

// Keeps `S.progress`: the best values that the player's multipliers and battle stats have reached in any
// life, and the present multipliers of every action and resource. It is written 3 s after the start and then
// every 5 minutes; a tier is recorded when its reward is paid. Nothing in play reads it: it is there for
// those who balance the game (see ProgressTargets.h).
void StartProgressUpdater(Main& main);
