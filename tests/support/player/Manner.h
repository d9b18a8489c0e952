#pragma once

#include <cstdint>
#include <set>
#include <vector>

#include "kinds/generated/Ids.h"

namespace autoplay {

// The parts of the game that the player can be told to leave alone.
enum class System {
  SacredRitual,
  DarkRitual,
  Habits,
  Dungeons,
  Friends,
  Meals,
  Forge,
  Quests,
  Shop,
  Queues,
  Alchemy,
  Rebirth
};

// What kind of person plays.
struct Manner {
  int32_t seed = 0;                // decides his choices and the length of his sittings
  bool isSlow = false;             // one click in two seconds, and never "use all"
  bool isNovice = false;           // doesn't plan; see Novice.h
  bool isCurious = false;          // a novice who buys one more pocket only when the story waits for it
  std::vector<UpgradeId> refused;  // steps that he never takes
  std::set<System> ignored;

  bool Uses(System system) const { return !ignored.contains(system); }

  // From 0 to below 1, the same whenever he is asked the same question.
  double Whim(int topic, int64_t occasion) const;

  // Slow, and knows only steps, errands, jobs and these systems. Without dungeons he is a novice.
  static Manner Beginner(const std::set<System>& known = {});
};

}  // namespace autoplay
