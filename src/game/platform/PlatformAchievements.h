#pragma once

struct Main;

// The achievements that a store shows beside the game: Steam knows each by its name, Kongregate derives its
// badges from statistics. The game doesn't record which were cleared. It tells the store every 10 s of all
// whose conditions hold, and of the others when a reward or an event clears them. On every other platform
// nothing is told.
void StartPlatformAchievements(Main& main);
