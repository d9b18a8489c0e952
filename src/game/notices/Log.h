#pragma once

#include <cstdint>
#include <deque>
#include <string>

// The story's running notes: what was unlocked, found, said. The newest lines stand at the foot of the page,
// all of them on a page of their own. Lines may carry the game's text tags.
class Log {
 public:
  static constexpr size_t LinesKept = 500;

  void Add(std::string line);
  void ResetText();  // an empty page

  const std::deque<std::string>& Lines() const { return _lines; }
  // Changes with every line, so that a screen sees at a glance whether there is anything new.
  int64_t Count() const { return _count; }

 private:
  std::deque<std::string> _lines;
  int64_t _count = 0;
};
