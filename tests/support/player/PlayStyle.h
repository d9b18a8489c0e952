#pragma once

#include <cstdint>
#include <set>
#include <vector>

#include "kinds/generated/Ids.h"

namespace autoplay {

// The parts of the game that the automatic player can ignore.
enum class System {
  SacredRitual,
  DarkRitual,
  Habits,
  Dungeons,
  Allies,
  Meals,
  Forge,
  Quests,
  Shop,
  Queues,
  Alchemy,
  Rebirth
};

// How the automatic player plays.
struct PlayStyle {
  int32_t seed = 0;                // decides choices and the length of sessions
  bool isSlow = false;             // one click in two seconds, and never "use all"
  bool isNovice = false;           // doesn't plan; see Novice.h
  bool prefersStory = false;       // a novice who buys repeatable steps only when the story needs them
  std::vector<UpgradeId> refused;  // steps that are never taken
  std::set<System> ignored;

  bool Uses(System system) const { return !ignored.contains(system); }

  // A random number from 0 to below 1 that depends only on the seed and the arguments.
  double FixedRandom(int topic, int64_t occasion) const;

  // Slow, and uses only steps, actions and these systems. Without dungeons it is also a novice.
  static PlayStyle Beginner(const std::set<System>& known = {});
};

}  // namespace autoplay
