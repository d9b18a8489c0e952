#pragma once

#include "support/player/Mind.h"

namespace autoplay {

// Chooses who comes along, in what order and with what skill. As a rule these are the strongest, and whoever
// a wish asks for. After a defeat he tries other parties against that dungeon. Each new friend comes along
// for a moment, since things come of that.
class Lineup {
 public:
  bool operator()(Main& main, Mind& mind);

 private:
  std::vector<AllyId> Strangers(const Main& main, const Mind& mind);

  std::array<bool, AllyId::Length> _hasComeAlong{};
  std::vector<AllyId> _required;
  double _chosenAt = -Never;
  int _defeats = 0, _boredom = 0;
  DungeonId _challenge;
};

}  // namespace autoplay
