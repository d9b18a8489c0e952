#pragma once

#include <cmath>

#include "support/player/Fights.h"
#include "support/player/Manner.h"
#include "support/player/Ways.h"
#include "support/player/Wishes.h"

namespace autoplay {

constexpr double SecondsPerTurn = 2;
constexpr int ClicksPerTurn = 8;  // where he needn't think

// All that the player has in his head during one life. Ways and wishes point into the running game, and are
// found anew at the start of each turn.
struct Mind {
  const Manner& manner;
  double now = 0;           // seconds at the screen
  double lastProgress = 0;  // when he last took a step or won somewhere for the first time in this life
  double lastNews = 0;      // the same for the first time ever
  double leavesAt = Never;  // the end of this sitting

  Fights fights;
  Ways ways;
  Wishes wishes;

  double SecondsWithoutProgress() const { return now - lastProgress; }
  // 0 while things happen, 1 after five minutes of nothing, and one more each time that doubles.
  int Boredom() const {
    return static_cast<int>(std::log2(std::max(SecondsWithoutProgress() / (2.5 * Minute), 1.0)));
  }
};

}  // namespace autoplay
