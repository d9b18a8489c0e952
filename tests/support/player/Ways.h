#pragma once

#include <vector>

#include "support/player/Goods.h"

class Dungeon;
class InstantAction;
class LoopAction;

namespace autoplay {

struct Mind;

// Something that yields goods and can be done again and again. Exactly one of the three is set.
struct Way {
  InstantAction* errand = nullptr;
  LoopAction* job = nullptr;
  Dungeon* dungeon = nullptr;
  Amounts costs, gains;    // of one go: a click, a lap, a run
  double ownSeconds = 0;   // of one go
  double seconds = Never;  // with all that has to be fetched for it
  double progress = 0;     // of a lap that has begun, 0 to 1
  bool isSteady = false;   // pays by the second, not at the end of a go

  double SecondsFor(Good good, double missing) const;
};

// What leads where: all ways that are open now, and how long it takes to come by each good.
class Ways {
 public:
  void Find(Main& main, const Mind& mind);

  const std::vector<Way>& All() const { return _ways; }
  // Null: nothing that he can do yields it. With `byHero`, errands don't count.
  const Way* Best(Good good, double missing, bool byHero = false) const;

  double SecondsByWaiting(Good good, double missing) const {
    return _growth[good] > 0 ? missing / _growth[good] : Never;
  }
  double SecondsFor(Good good, double missing) const;
  double SecondsEach(Good good) const { return _secondsEach[good]; }  // in the long run
  bool IsRenewable(Good good) const { return _secondsEach[good] < Never; }

 private:
  void AddErrands(Main& main, const Mind& mind);
  void AddJobs(Main& main);
  void AddDungeons(Main& main, const Mind& mind);
  void FindGrowth(const Main& main, const Mind& mind);
  void Settle(const Main& main);

  std::vector<Way> _ways;
  PerGood<std::vector<const Way*>> _sources;
  PerGood<double> _growth{};  // a second, by itself or by habits
  PerGood<double> _secondsEach{};
};

}  // namespace autoplay
