#pragma once

#include <functional>
#include <list>
#include <string>

#include "engine/Frame.h"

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

// What becomes of a regular function while the player is away.
enum class WhenAway {
  GoesOn,     // an absence calls it too, as often as play does, but at most once a second
  Waits,      // it is for the player, or his return makes up for it at once: marks, offers, boosts
  Elsewhere,  // it does something else in long steps: see Main::whileAway and Absence
};

// The same for functions that are called at a fixed interval of game time.
//
//   main.timing.Called1psList.Add("automatic meals", WhenAway::GoesOn, [this] { ... });
class TickList {
 public:
  explicit TickList(float a_interval) : interval(a_interval) {}

  const float interval;  // seconds

  // The function may take the seconds that have passed: the interval, or in an absence more.
  void Add(std::string name, WhenAway whenAway, std::function<void(float seconds)> work);
  void Add(std::string name, WhenAway whenAway, std::function<void()> work);
  void DoAll() const;
  // In an absence: calls those that go on.
  void GoOn(float seconds) const;

 private:
  struct Entry {
    std::string name;
    WhenAway whenAway;
    std::function<void(float seconds)> work;
  };
  std::list<Entry> _entries;
};

// The lists of functions that are called regularly in game time, independent of the frame rate.
class Timing {
 public:
  // Each physics step, after the offline progress has been granted. The order follows from that in which the
  // features are made: resources regenerate, then work and battles, then keys and the pot.
  TickList Called50psList{PhysicsStep};
  TickList Called30psList{1.0f / 30};  // habits
  TickList Called10psList{0.1f};       // releasing content
  TickList Called1psList{1};           // cooldowns, the recalculation of the stats
  TickList Called1p10sList{10};        // what needs no quick reaction

  // Called each frame, for all lists but the first.
  void AddSeconds(float seconds);

 private:
  Metronome _30psMetronome{Called30psList.interval};
  Metronome _10psMetronome{Called10psList.interval};
  Metronome _1psMetronome{Called1psList.interval};
  Metronome _1p10sMetronome{Called1p10sList.interval};
};
