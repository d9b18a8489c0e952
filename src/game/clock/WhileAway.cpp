/*
 * Calls the added functions in the order of TimePlace; those with the same place run in the order
 * they were added.
 */
#include "game/clock/WhileAway.h"

#include <exception>
#include <string>

#include "engine/Log.h"

void TimeProgressList::Add(TimePlace place, Progress progress, std::function<bool()> isAtWork) {
  _entries.emplace(place, Entry{std::move(progress), std::move(isAtWork)});
}

void TimeProgressList::GetProgress(float seconds) const {
  for (const auto& [place, entry] : _entries) {
    // Covers isAtWork too: if it throws, only this entry is skipped.
    try {
      if (entry.isAtWork && !entry.isAtWork()) continue;
      entry.progress(seconds);
    } catch (const std::exception& error) {
      Debug::Log("WhileAway " + std::to_string(static_cast<int>(place)), error.what());
    }
  }
}
