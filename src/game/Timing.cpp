#include "game/Timing.h"

#include <exception>

#include "engine/Log.h"

void TimingList::Add(std::string name, std::function<void()> work) {
  _entries.push_back({std::move(name), std::move(work)});
}

void TimingList::DoAll() {
  // Work may register more work, which then runs in the same pass.
  for (const Entry& entry : _entries) {
    try {
      entry.work();
    } catch (const std::exception& error) {
      Debug::Log(entry.name, error.what());
    }
  }
}

void Timing::AddSeconds(float seconds) {
  _30psMetronome.AddSeconds(seconds, [this] { Called30psList.DoAll(); });
  _10psMetronome.AddSeconds(seconds, [this] { Called10psList.DoAll(); });
  _1psMetronome.AddSeconds(seconds, [this] { Called1psList.DoAll(); });
  _1p10sMetronome.AddSeconds(seconds, [this] { Called1p10sList.DoAll(); });
}
