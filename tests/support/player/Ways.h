#pragma once

#include <vector>

#include "support/player/Goods.h"

class Dungeon;
class InstantAction;
class LoopAction;

namespace autoplay {

struct PlayerState;

// A repeatable way to get goods: an instant action, a loop action or a dungeon. Exactly one of the three is
// set.
struct Way {
  InstantAction* instantAction = nullptr;
  LoopAction* loopAction = nullptr;
  Dungeon* dungeon = nullptr;
  Amounts costs, gains;    // of one use: a click, a completed loop action or a dungeon run
  double ownSeconds = 0;   // for one use
  double seconds = Never;  // for one use and for getting its costs
  double progress = 0;     // of the current loop action, 0 to 1
  bool isSteady = false;   // yields continuously, not at the end of a use

  double SecondsFor(Good good, double missing) const;
};

// All ways that can be used now, and how long it takes to get each good.
class Ways {
 public:
  void Find(Main& main, const PlayerState& state);

  const std::vector<Way>& All() const { return _ways; }
  // The fastest way; null if nothing yields the good. With `byHero`, instant actions don't count.
  const Way* Best(Good good, double missing, bool byHero = false) const;

  double SecondsByWaiting(Good good, double missing) const {
    return _growth[good] > 0 ? missing / _growth[good] : Never;
  }
  double SecondsFor(Good good, double missing) const;
  double SecondsEach(Good good) const { return _secondsEach[good]; }  // in the long run
  bool IsRenewable(Good good) const { return _secondsEach[good] < Never; }

 private:
  void AddInstantActions(Main& main, const PlayerState& state);
  void AddLoopActions(Main& main);
  void AddDungeons(Main& main, const PlayerState& state);
  void FindGrowth(const Main& main, const PlayerState& state);
  void Settle(const Main& main);

  std::vector<Way> _ways;
  PerGood<std::vector<const Way*>> _sources;
  PerGood<double> _growth{};  // per second, by regeneration and habits
  PerGood<double> _secondsEach{};
};

}  // namespace autoplay
