#pragma once

#include <cmath>

#include "support/player/Fights.h"
#include "support/player/Goals.h"
#include "support/player/PlayStyle.h"
#include "support/player/Ways.h"

namespace autoplay {

constexpr double SecondsPerTurn = 2;
constexpr int ClicksPerTurn = 8;  // for routine clicks

// What the automatic player knows during one life. Ways and goals point into the running game, and are
// updated at the start of each turn.
struct PlayerState {
  const PlayStyle& style;
  double now = 0;             // in seconds of play
  double lastProgress = 0;    // the last step or victory that was the first of its kind in this life
  double lastNews = 0;        // the same for all lives
  double sessionEnd = Never;  // when the game will be closed

  Fights fights;
  Ways ways;
  Goals goals;

  double SecondsWithoutProgress() const { return now - lastProgress; }
  // 0 at first, 1 after five minutes without progress, and one more each time that this doubles.
  int StallLevel() const {
    return static_cast<int>(std::log2(std::max(SecondsWithoutProgress() / (2.5 * Minute), 1.0)));
  }
};

}  // namespace autoplay
