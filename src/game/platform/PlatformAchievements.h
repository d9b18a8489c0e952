#pragma once

struct Main;

// Reports achievements to the stores that have them: to Steam by their names, to Kongregate as statistics.
// The game doesn't record which were cleared. Every 10 s it reports all whose conditions are met; others are
// reported when a reward or an event clears them.
void StartPlatformAchievements(Main& main);
