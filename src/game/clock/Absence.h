#pragma once

#include <vector>

#include "game/clock/DiffRecorder.h"

struct Main;

// One absence of the player, from its first second to its last. It alone keeps account of the time, and hands
// it to the lists of `main.whileAway`. The first five minutes are played and the rest is reckoned from them,
// by one rule: what can happen only once, or has stopped by itself, is not multiplied; what is paid for is
// received, and nothing is received twice. When a queue without a loop comes to its next line, five more
// minutes are played, and the reckoning goes on from those.
//
// While it exists `main.executedOfflineBonus` is false: some things wait for the player.
class Absence {
 public:
  explicit Absence(Main& main);
  ~Absence();
  Absence(const Absence&) = delete;

  // Work, fights, purchases and regeneration get the shortened seconds, everything else the full ones.
  void Pass(float fullSeconds, float shortenedSeconds);

 private:
  // A measured activity, and how far it has been multiplied.
  struct Rate {
    DiffRecorder::Activity measured;
    GameParameters::Changes changes;
    double timesDone = 0;  // 1 = all that the measured minutes changed
    double runsDue = 0;    // below 1: the part of an indivisible run for which there was time already
  };

  void PlayThrough(float seconds);
  double Reckon(double seconds, bool untilOutdated);  // gives the seconds that are left
  void Feed(double seconds);
  void Multiply(Rate& rate, double seconds);
  void Regenerate(double seconds);
  void Practise(double seconds);

  Main& _main;
  const bool _executedOfflineBonus;
  std::vector<Rate> _rates;
  double _fedAhead = 0;         // seconds that the meals have had and the rest has not
  std::vector<double> _cutOff;  // by resource: regeneration for which the purse had no room
};
