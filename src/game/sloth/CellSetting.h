#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

#include "game/save/SlothSave.h"

// A line of a queue: what is done, and how often.
using SlothId = SerializableSlothId;  // what a line runs: its SlothKind and its number within the kind
using CellCount = SerializableCellCount;
using CellSetting = SerializableCellSetting;

constexpr CellCount UseAllCount{1, true};  // once, with "use all"

CellSetting NewCell(const SlothId& id);
std::string NewCellId();

// The SlothId of a piece of content; nullopt if its kind can't be in queues. Instant actions have a second
// one, for "use all".
std::optional<SlothId> SlothIdOf(AnyId thing);
std::optional<SlothId> UseAllForm(const SlothId& id);

// The text of the line's input field: "7", or "A" for "use all".
std::string ToString(const CellCount& count);
std::optional<CellCount> ReadCellCount(std::string_view text);
// The line that replaces `current` when the player enters another count.
CellSetting ChangeCount(const CellSetting& current, const CellCount& newCount);

// Corrects lines from old or damaged saves: counts of 0, invalid and repeated ids.
void RepairCells(std::vector<CellSetting>& cells);
