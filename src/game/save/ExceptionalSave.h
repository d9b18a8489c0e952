#pragma once

#include "game/save/Cells.h"

class StoredSettings;

// What the start screen needs before any save is read: the theme, and which scenarios were ever finished. It
// is kept in the stored settings.
struct ExceptionalSave {
  bool darkMode = false;
  PerKind<VarnelKind, int> clearNum_varnel;

  static ExceptionalSave Load(const StoredSettings& settings);
  void Save(StoredSettings& settings) const;
};
