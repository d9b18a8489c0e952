#pragma once

#include <functional>
#include <string>

#include "engine/Task.h"

// A place for saves outside this device: the online account.
struct ISaveLocation {
  virtual ~ISaveLocation() = default;
  // Makes the new save from the one that is there (empty: none), once the player has logged in: the game goes
  // on until then. Empty if the one that is there must stay.
  using MakeSave = std::function<Task<std::string>(std::string there)>;
  // False if the player has cancelled.
  virtual Task<bool> SetUserData(MakeSave make) = 0;
  // Empty if the player has cancelled.
  virtual Task<std::string> GetUserData() = 0;
};
