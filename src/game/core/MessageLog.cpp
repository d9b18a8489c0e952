/*
 * Drops the oldest line beyond the limit; the count rises on a reset too.
 */
#include "game/core/MessageLog.h"

void MessageLog::Add(std::string line) {
  if (line.empty()) return;
  _lines.push_back(std::move(line));
  if (_lines.size() > LinesKept) _lines.pop_front();
  ++_count;
}

void MessageLog::ResetText() {
  _lines.clear();
  ++_count;
}
