#pragma once

#include "game/save/Cells.h"

class StoredSettings;

// The little that the start screen knows of the last game before any save is read: whether the player likes
// it dark, and which scenarios were ever finished.
struct ExceptionalSave {
  bool darkMode = false;
  PerKind<VarnelKind, int> clearNum_varnel;

  static ExceptionalSave Load(const StoredSettings& settings);
  void Save(StoredSettings& settings) const;
};
