#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "kinds/generated/Ids.h"

// The automation part of the save: the three queues, their templates, and the habit plans.

struct SerializableSlothId {
  SlothKindId Kind;
  int Index = 0;

  auto operator<=>(const SerializableSlothId&) const = default;
};

struct SerializableCellCount {
  uint32_t Count = 0;
  bool UseAll = false;

  bool operator==(const SerializableCellCount&) const = default;
};

struct SerializableCellSetting {
  SerializableSlothId SlothId;
  std::string CellId;  // a GUID, unique among all queues
  SerializableCellCount Count;

  bool operator==(const SerializableCellSetting&) const = default;
};

struct QueueSave {
  std::vector<SerializableCellSetting> cells;  // in the order in which they run
  bool moving = false;
  bool enableSkip = true;
  bool enableLoop = true;

  bool operator==(const QueueSave&) const = default;
};

struct SerializableSlothTemplate {
  std::vector<SerializableCellSetting> loopActionCells;
  std::vector<SerializableCellSetting> dungeonCells;
  std::vector<SerializableCellSetting> otherCells;
  std::string name;
  uint32_t index = 0;
  bool loopEnableSkip = false;
  bool loopEnableLoop = false;
  bool dungeonEnableSkip = false;
  bool dungeonEnableLoop = false;
  bool otherEnableSkip = false;
  bool otherEnableLoop = false;
};

// What a queue did, or the work or fight that was chosen by hand in its place, before the player changed it:
// see FormerActivities.
struct FormerActivity {
  double until = 0;  // TimeManager::SecondsBehind at the change
  QueueId queue;
  QueueSave lines;
  uint32_t place = 0;     // the current line,
  uint32_t finished = 0;  // and how often it was done
  LoopId work;
  DungeonId dungeon;
  bool goesOn = false;  // the change has not interrupted the queue
};

struct SlothSave {
  QueueSave dungeonQueue;
  QueueSave loopActionQueue;
  QueueSave otherQueue;
  bool toAssignOtherQueueAlways = true;
  bool enablePlayShortcut = true;
  QueueId selectedQueue;
  std::vector<SerializableSlothTemplate> slothTemplates;
  std::vector<FormerActivity> formerActivities;  // in the order of the changes
};

// A routine in a habit plan, and how many habits it gets.
struct AHA_Cell {
  RoutineId kind;
  int number = 0;
};

struct AHA_Slot {
  std::vector<AHA_Cell> cells;
  std::string name;
};
