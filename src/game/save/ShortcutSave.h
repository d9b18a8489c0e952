#pragma once

#include <compare>
#include <cstdint>
#include <string>
#include <vector>

#include "game/save/Cells.h"

// The shortcut part of the save: the slots and their templates.

// What a shortcut runs: an action, a dungeon, a ritual. `Index` is its number within the kind.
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
