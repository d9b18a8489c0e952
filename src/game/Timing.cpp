#include "game/Timing.h"

#include <exception>

#include "engine/Log.h"

void TimingList::Add(std::string name, std::function<void()> work) {
  _entries.push_back({std::move(name), std::move(work)});
}

void TimingList::DoAll() {
  // By index: work may register more work, which then runs in the same pass.
  for (size_t i = 0; i < _entries.size(); ++i) {
    try {
      _entries[i].work();
    } catch (const std::exception& error) {
      Debug::Log(_entries[i].name, error.what());
    }
  }
}

void Timing::AddSeconds(float seconds) {
  _30psMetronome.AddSeconds(seconds, [this] { Called30psList.DoAll(); });
  _10psMetronome.AddSeconds(seconds, [this] { Called10psList.DoAll(); });
  _1psMetronome.AddSeconds(seconds, [this] { Called1psList.DoAll(); });
  _1p10sMetronome.AddSeconds(seconds, [this] { Called1p10sList.DoAll(); });
}
