#pragma once

#include <vector>

#include "support/player/Manner.h"
#include "support/player/Ways.h"

class UpgradeAction;

namespace autoplay {

// A turn of somebody on his first day, who doesn't plan: he buys whatever he can afford, from the top of the
// list, and otherwise makes one click towards the step that he could have soonest. He counts with the plain
// prices and yields, without bonuses. The first chapter's waits are measured with him.
class Novice {
 public:
  Novice(Main& main, const Manner& manner) : _main(main), _manner(manner) {}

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
  const Manner& _manner;
  std::vector<Way> _ways;
  Amounts _needed;  // for the step that he works for
  Amounts _spared;  // for those that come first
  bool _hasWork = false;
};

}  // namespace autoplay
