#pragma once

#include <functional>
#include <string>

#include "engine/Task.h"

// A place for saves outside this device: the online account.
struct ISaveLocation {
  virtual ~ISaveLocation() = default;
  // False if the player has cancelled. `text` makes the save, once the player has logged in: the game goes on
  // until then.
  virtual Task<bool> SetUserData(std::function<std::string()> text) = 0;
  // Empty if the player has cancelled.
  virtual Task<std::string> GetUserData() = 0;
};
