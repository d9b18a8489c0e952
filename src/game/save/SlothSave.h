#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "kinds/generated/Ids.h"

// What the hero does by himself while the player rests: the three queues, their templates, and how habits
// are shared out among the routines.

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
  std::string CellId;  // a GUID: every cell of every queue has its own
  SerializableCellCount Count;
};

struct QueueSave {
  std::vector<SerializableCellSetting> cells;  // in the order in which they run
  bool moving = false;
  bool enableSkip = true;
  bool enableLoop = true;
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

struct SlothSave {
  QueueSave dungeonQueue;
  QueueSave loopActionQueue;
  QueueSave otherQueue;
  bool toAssignOtherQueueAlways = true;
  bool enablePlayShortcut = true;
  QueueId selectedQueue;
  std::vector<SerializableSlothTemplate> slothTemplates;
};

// One routine in a plan for sharing out habits.
struct AHA_Cell {
  RoutineId kind;
  int number = 0;
};

struct AHA_Slot {
  std::vector<AHA_Cell> cells;
  std::string name;
};
