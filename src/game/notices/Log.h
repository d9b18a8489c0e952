#pragma once

#include <cstdint>
#include <deque>
#include <string>

// The game's message log for the player: what was unlocked, found, saved. The newest lines are shown at the
// bottom of the window, all of them in the log window. Lines may contain rich-text tags.
class Log {
 public:
  static constexpr size_t LinesKept = 500;

  void Add(std::string line);
  void ResetText();  // removes all lines

  const std::deque<std::string>& Lines() const { return _lines; }
  // Grows with every change, so that a screen can tell whether there is anything new.
  int64_t Count() const { return _count; }

 private:
  std::deque<std::string> _lines;
  int64_t _count = 0;
};
