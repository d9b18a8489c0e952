#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

#include "game/save/SlothSave.h"

// One line of a queue: what is done, and how often before the next line has its turn.
using SlothId = SerializableSlothId;  // the kind of thing and which one; see SlothKind
using CellCount = SerializableCellCount;
using CellSetting = SerializableCellSetting;

constexpr CellCount UseAllCount{1, true};  // once, and then as much of it as possible

CellSetting NewCell(const SlothId& id);
std::string NewCellId();

// What of the game can stand in a queue, if somebody has given them an adapter for it: a LoopId's is of the
// kind `loopAction`. An errand can also be done as often as possible; that is another thing to the queues.
std::optional<SlothId> SlothIdOf(AnyId thing);
std::optional<SlothId> UseAllForm(const SlothId& id);

// As it stands in the line's field: "7", or "A" for all. What is no number counts as 1.
std::string ToString(const CellCount& count);
CellCount ReadCellCount(std::string_view text);
// The line that takes the place of this one when the player writes another count into it.
CellSetting ChangeCount(const CellSetting& current, const CellCount& newCount);

// What older or broken saves may hold: no count, an id that is none or is there twice.
void RepairCells(std::vector<CellSetting>& cells);
