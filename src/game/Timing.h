#pragma once

#include <functional>
#include <list>
#include <string>

// Calls a function at a fixed interval, several times after a long frame.
class Metronome {
 public:
  explicit Metronome(float interval) : _interval(interval) {}

  // Calls `tick` once for each interval that has passed. The interval is subtracted first, so that a tick
  // that throws is not repeated for ever.
  template <class Tick>
  void AddSeconds(float seconds, Tick&& tick) {
    elapsed_time += seconds;
    while (elapsed_time > _interval) {
      elapsed_time -= _interval;
      tick();
    }
  }

 private:
  const float _interval;  // above 0
  float elapsed_time = 0;
};

// Functions that are called together, in the order in which they were added. An exception in one is logged,
// and the others still run.
class TimingList {
 public:
  // `name` is for the log, in case the function throws.
  void Add(std::string name, std::function<void()> work);
  void DoAll();

 private:
  struct Entry {
    std::string name;
    std::function<void()> work;
  };
  std::list<Entry> _entries;  // a list, since functions may add others while it runs
};

// The lists of functions that are called regularly in game time, independent of the frame rate.
class Timing {
 public:
  // Each physics step (0.02 s), after the offline progress has been granted. The order follows from that in
  // which the features are made: resources regenerate, then work and battles, then keys and the pot.
  TimingList Called50psList;
  TimingList Called30psList;   // every 1/30 s: habits
  TimingList Called10psList;   // every 0.1 s: releasing content
  TimingList Called1psList;    // every second: cooldowns, the recalculation of the stats
  TimingList Called1p10sList;  // every 10 s: what needs no quick reaction

  // Called each frame, for all lists but the first.
  void AddSeconds(float seconds);

 private:
  Metronome _30psMetronome{1.0f / 30};
  Metronome _10psMetronome{0.1f};
  Metronome _1psMetronome{1};
  Metronome _1p10sMetronome{10};
};
