#pragma once

#include "kinds/generated/Ids.h"

struct Main;

// The events that are sent to the platform's analytics service, if it has one.
namespace Analytics {

// At the first start of a new game.
void StartGame(const Main& main);
// When the last hint of the introduction is shown.
void TutorialComplete(const Main& main);
// Each is sent once for a dungeon, in whichever life it first happens.
void DungeonEnter(Main& main, DungeonId kind);
void DungeonComplete(Main& main, DungeonId kind);

// Submits the best rank and the best habit efficiency after 10 minutes of this running game, and then hourly.
void StartStatisticsSubmitter(Main& main);

}  // namespace Analytics
