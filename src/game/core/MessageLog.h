#pragma once

#include <cstdint>
#include <deque>
#include <string>

#include "game/core/Log.h"

// The story's notes as the screens read them: the newest lines at the foot of the page, all of them on a
// page of their own.
class MessageLog : public ILog {
 public:
  static constexpr size_t LinesKept = 500;

  void Add(std::string line) override;
  void ResetText() override;

  const std::deque<std::string>& Lines() const { return _lines; }
  // Changes with every line, so that a screen sees at a glance whether there is anything new.
  int64_t Count() const { return _count; }

 private:
  std::deque<std::string> _lines;
  int64_t _count = 0;
};
