#pragma once

#include "support/player/PlayerState.h"

namespace autoplay {

// Chooses the party's members, their order and their skills. Usually these are the strongest allies and those
// that a goal requires. After a defeat it tries other parties against that dungeon. Each new ally joins once
// for a short time, because that can release steps.
class PartyChooser {
 public:
  bool operator()(Main& main, PlayerState& state);

 private:
  std::vector<AllyId> NewAllies(const Main& main, const PlayerState& state);

  std::array<bool, AllyId::Length> _hasComeAlong{};
  std::vector<AllyId> _required;
  double _chosenAt = -Never;
  int _defeats = 0, _stallLevel = 0;
  DungeonId _challenge;
};

}  // namespace autoplay
