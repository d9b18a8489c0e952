#pragma once

#include <vector>

#include "support/player/PlayStyle.h"
#include "support/player/Ways.h"

class UpgradeAction;

namespace autoplay {

// A turn of a player who doesn't plan ahead. It buys whatever it can afford, from the top of the list, and
// otherwise makes one click towards the step that it could have soonest. It calculates with basic prices and
// yields, without bonuses. The tests of the first chapter's waiting times use it.
class Novice {
 public:
  Novice(Main& main, const PlayStyle& style) : _main(main), _style(style) {}

  void Click();

 private:
  bool Wants(const UpgradeAction& step) const;
  bool Buy();
  bool FindWork(const std::vector<Amounts>& prices);
  bool WorkFor(const Amounts& price, int depth);
  bool WorkFor(Good good, double missing, int depth);
  bool IsSpared(const DealingList& costs) const;

  void FindWays();
  const Way* Best(Good good, double missing) const;
  double SecondsFor(Good good, double missing) const;
  std::vector<Amounts> PricesInOrder() const;

  Main& _main;
  const PlayStyle& _style;
  std::vector<Way> _ways;
  Amounts _needed;  // for the current step
  Amounts _spared;  // reserved for the steps before it
  bool _hasWork = false;
};

}  // namespace autoplay
