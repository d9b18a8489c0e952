#pragma once

#include "kinds/generated/Ids.h"

struct Main;

// Reports achievements to the stores that have them: to Steam by their names, to Kongregate as statistics.
// The game doesn't record which were cleared. Every 10 s it reports all whose conditions are met; others are
// reported when a reward or an event clears them.
void StartPlatformAchievements(Main& main);
void ClearPlatformAchievement(const Main& main, PlatformAchievementId kind);
