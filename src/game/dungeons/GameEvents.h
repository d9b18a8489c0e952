#pragma once

#include <span>
#include <string_view>

#include "engine/DateTime.h"

struct DungeonMasterData;
struct EventSave;
struct Main;
struct MimicHarvestFestivalSave;

// A dungeon that is open for a week and can be visited once a day. Entering needs a clock confirmed by a time
// server.
struct GameEvent {
  std::string_view dungeon;     // its name in the content
  DateTime StartDate, EndDate;  // local time, inclusive
  MimicHarvestFestivalSave EventSave::*visits;
};

std::span<const GameEvent> GameEvents();  // in order of their dates
void SetUpEvent(DungeonMasterData& dungeon, const GameEvent& event);

// While the last event runs, mimics are this many times as frequent in every dungeon; else 1.
float GetMimicSpawnChanceMultiplier(const Main& main);
