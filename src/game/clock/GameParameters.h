#pragma once

#include <vector>

struct Main;

// All that can change while the player is away, as one long row of numbers: amounts, counts, levels. So the
// game can tell what five minutes of work have brought without knowing the work, and go on with that.
class GameParameters {
 public:
  using Row = std::vector<double>;

  explicit GameParameters(Main& main) : _main(main) {}

  Row CurrentState() const;
  // Everything changes by `diff`, so many times over. Counts and levels change by whole numbers only.
  void Reproduce(const Row& diff, double count);
  // How many times that is possible until the first thing is full or used up.
  double HowManyCanReproduce(const Row& diff) const;

  // Clears and victories that were only reckoned bring in what real ones would have.
  void Reward(const Row& diff);

  // A fight is worth its clears and victories; what it dropped depends on luck and is drawn anew.
  static void KeepOnlyFights(Row& diff);

 private:
  Main& _main;
};
