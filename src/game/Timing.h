#pragma once

#include <functional>
#include <list>
#include <string>

// Turns time that passes into whole ticks. A long frame is caught up tick by tick.
class Metronome {
 public:
  explicit Metronome(float interval) : _interval(interval) {}

  // Calls `tick` once for every interval that has passed. The tick is consumed before its work is done, so
  // work that fails is not repeated for ever.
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

// Work that is done again and again, in the order in which it was registered. An error in one piece of work
// is reported and does not keep the rest from running.
class TimingList {
 public:
  // `name` is what the log calls this work when it fails.
  void Add(std::string name, std::function<void()> work);
  void DoAll();

 private:
  struct Entry {
    std::string name;
    std::function<void()> work;
  };
  std::list<Entry> _entries;  // they stay in place while one of them adds more
};

// The game's heartbeat: lists that follow the game's own time, whatever the frame rate.
class Timing {
 public:
  // Every 0.02 s, once the time away has been made up for: whatever goes on by itself. Resources grow first,
  // then the hero works and fights, then keys and pots have their turn; features add theirs in that order.
  TimingList Called50psList;
  TimingList Called30psList;   // every 1/30 s: habits
  TimingList Called10psList;   // every 0.1 s: what is released, what is shown
  TimingList Called1psList;    // every second: cooldowns, the numbers' recalculation
  TimingList Called1p10sList;  // every 10 s: the slow things

  // A frame of the game has passed.
  void AddSeconds(float seconds);

 private:
  Metronome _30psMetronome{1.0f / 30};
  Metronome _10psMetronome{0.1f};
  Metronome _1psMetronome{1};
  Metronome _1p10sMetronome{10};
};
