/*
 * Appends lines to a bounded queue and counts each accepted change.
 */
#include "game/notices/Log.h"

void Log::Add(std::string line) {
  if (line.empty()) return;
  _lines.push_back(std::move(line));
  if (_lines.size() > LinesKept) _lines.pop_front();
  ++_count;
}

void Log::ResetText() {
  _lines.clear();
  ++_count;
}
