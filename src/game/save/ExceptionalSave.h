#pragma once

#include <optional>

#include "game/save/Cells.h"

class StoredSettings;

// What the start screen needs before any save is read: the theme, and which scenarios were ever finished. It
// is kept in the stored settings.
struct ExceptionalSave {
  bool darkMode = false;
  PerKind<VarnelKind, int> clearNum_varnel;

  // nullopt if the settings have none, as on a new device, or a damaged one.
  static std::optional<ExceptionalSave> Find(const StoredSettings& settings);
  static ExceptionalSave Load(const StoredSettings& settings) {
    return Find(settings).value_or(ExceptionalSave());
  }
  void Save(StoredSettings& settings) const;
};
