#pragma once

#include <string>

// The story's running notes at the foot of the page: what was unlocked, found, said. Lines may carry the
// game's text tags.
struct ILog {
  virtual ~ILog() = default;
  virtual void Add(std::string line) = 0;
  virtual void ResetText() = 0;  // an empty page
};
