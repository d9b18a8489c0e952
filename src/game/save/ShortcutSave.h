#pragma once

#include <compare>
#include <cstdint>
#include <string>
#include <vector>

#include "game/save/Cells.h"

// The player's shortcut slots as they are saved, and the sets of them that he has kept.

// Which thing a shortcut does: an errand, a dungeon, a ritual. `Index` is the number of the thing among its
// kind.
struct ShortcutId {
  ShortcutKindId Kind;
  int Index = 0;

  auto operator<=>(const ShortcutId&) const = default;
};

struct SerializableShortcutTemplate {
  Cells<ShortcutId> Ids{9};
  std::string Name;
  uint32_t Index = 0;  // 1 to 9; 0: no template
};

struct ShortcutSave {
  Cells<ShortcutId> currentShortcutIds{9};
  std::vector<SerializableShortcutTemplate> shortcutTemplates;  // place 0 is never used
};
