#pragma once

#include <span>

#include "support/player/Mind.h"

namespace autoplay {

// One turn of working for the wishes. The most urgent wish that has a use for the hero gets him, and each
// gets the errands that take nothing from a more urgent one. What a way costs is worked for in the same
// manner, backwards from the wish.
class Labour {
 public:
  Labour(Main& main, Mind& mind);

  void Do();
  // Before he closes the game: whatever brings most while he is away.
  void DoForTheAbsence();

  bool HasClicked() const { return _hasClicked; }  // for a wish

 private:
  void WorkFor(std::span<const Wish> wishes, double fromSeconds, double toSeconds);  // those so far away
  void WorkFor(const Amounts& price, double times, int depth);
  void WorkFor(Good good, double amount, int depth);
  void Follow(const Way& way, Good good, double amount, int depth);
  void Run(const Way& errand, double times);
  void LendAHand();
  void Grow();
  void Train(bool whileAway);
  void UseSurplus();

  bool IsAt(const Way& way) const;
  bool IsFetching(const Amount& ingredient, double times) const;
  bool CanTakeHero(const Way& way) const { return way.job ? !_hasJob : !_hasDungeon; }
  void TakeHero(const Way& way);
  bool IsDone() const { return _hasJob && _hasDungeon; }
  double TimesFree(const Amounts& costs) const;

  Main& _main;
  Mind& _mind;
  Demands& _demands;
  const bool _canDoBoth;  // work and fight at the same time
  bool _hasJob = false, _hasDungeon = false;
  int _clicksLeft;
  bool _hasClicked = false;
  Amounts _kept;     // for the more urgent wishes
  Amounts _needed;   // for the one he is at
  Amounts _missing;  // of all so far, the most urgent first
};

}  // namespace autoplay
