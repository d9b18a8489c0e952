#include "game/clock/WhileAway.h"

#include <exception>
#include <string>

#include "engine/Log.h"

void TimeProgressList::GetProgress(float seconds) const {
  for (const auto& [place, progress] : _progresses) {
    try {
      progress(seconds);
    } catch (const std::exception& error) {
      Debug::Log("WhileAway " + std::to_string(static_cast<int>(place)), error.what());
    }
  }
}
