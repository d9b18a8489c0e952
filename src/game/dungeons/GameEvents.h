#pragma once

#include <span>
#include <string_view>

#include "engine/DateTime.h"

struct DungeonMasterData;
struct EventSave;
struct Main;
struct MimicHarvestFestivalSave;

// Some dungeons are there for a week, like a fair, and let nobody in twice on one day. What day it is must
// come from somebody who knows.
struct GameEvent {
  std::string_view dungeon;     // as writers call it
  DateTime StartDate, EndDate;  // on the player's own calendar, both included
  MimicHarvestFestivalSave EventSave::*visits;
};

std::span<const GameEvent> GameEvents();  // one after the other
void SetUpEvent(DungeonMasterData& dungeon, const GameEvent& event);

// The last of them brings mimics to every dungeon: so many times as many.
float GetMimicSpawnChanceMultiplier(const Main& main);
