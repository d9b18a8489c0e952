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

// A routine in a habit plan, and how many habits it gets.
struct AHA_Cell {
  RoutineId kind;
  int number = 0;
};

struct AHA_Slot {
  std::vector<AHA_Cell> cells;
  std::string name;
};
