#pragma once

#include <vector>

#include "game/clock/DiffRecorder.h"

struct Main;

// Makes up for one absence of the player. It passes the time to the lists of `main.whileAway`: the first five
// minutes are played and measured, and the rest is extrapolated from them. What can happen only once, or has
// stopped by itself, is not multiplied. When a queue without a loop comes to its next line, five more minutes
// are played, and the extrapolation goes on from those.
//
// While it exists `main.executedOfflineBonus` is false, so that what needs the player doesn't happen.
class Absence {
 public:
  explicit Absence(Main& main);
  ~Absence();
  Absence(const Absence&) = delete;

  // Work, fights, purchases and regeneration get `shortenedSeconds`, everything else `fullSeconds`.
  void Pass(float fullSeconds, float shortenedSeconds);

 private:
  // A measured activity, and how far it has been multiplied.
  struct Rate {
    DiffRecorder::Activity measured;
    GameParameters::Changes changes;
    double timesDone = 0;  // 1 = all that the measured minutes changed
    double runsDue = 0;    // below 1: the elapsed part of the next run, if a run is indivisible
  };

  void PlayThrough(float seconds);
  // Extrapolates the measured rates. Returns the seconds that are left: more than 0 only with
  // `untilOutdated`, when the rates no longer hold.
  double Extrapolate(double seconds, bool untilOutdated);
  void ProgressMeals(double seconds);
  void Multiply(Rate& rate, double seconds);
  void Regenerate(double seconds);
  void ProgressRoutines(double seconds);

  Main& _main;
  const bool _executedOfflineBonus;
  std::vector<Rate> _rates;
  double _mealsAhead = 0;       // seconds by which the meals are ahead of the rest
  std::vector<double> _cutOff;  // by resource: regeneration that was lost because the resource was full
};
