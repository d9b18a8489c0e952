#pragma once

#include <optional>
#include <string>

#include "engine/Task.h"

// A place for saves outside this device: the online account.
struct ISaveLocation {
  virtual ~ISaveLocation() = default;
  // Whether it was stored; nullopt if the player has cancelled.
  virtual Task<std::optional<bool>> SetUserData(std::string text) = 0;
  // Empty if the player has cancelled.
  virtual Task<std::string> GetUserData() = 0;
};
