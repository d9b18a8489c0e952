#pragma once

#include <functional>
#include <list>
#include <span>
#include <string>
#include <vector>

#include "engine/Frame.h"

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
  GoesOn,     // an absence calls it too, once a second or less often: take the seconds, don't count the calls
  Waits,      // it is for the player, or his return makes up for it at once: marks, offers, boosts
  Elsewhere,  // it does something else in long steps: see Main::whileAway and Absence
};

// The same for functions that are called at a fixed interval of game time, several times after a long frame.
//
//   main.timing.Called1psList.Add("meals", WhenAway::GoesOn, [this](float seconds) { Digest(seconds); });
class TickList {
 public:
  TickList(std::vector<TickList*>& all, float a_interval) : interval(a_interval) { all.push_back(this); }
  TickList(const TickList&) = delete;

  const float interval;  // seconds, above 0

  // The function may take the seconds that have passed: the interval, or in an absence more. In one of a
  // month they are most of an hour.
  void Add(std::string name, WhenAway whenAway, std::function<void(float seconds)> work);
  void Add(std::string name, WhenAway whenAway, std::function<void()> work);
  void AddSeconds(float seconds);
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
  float _elapsed = 0;
};

// The lists of functions that are called regularly in game time, independent of the frame rate.
class Timing {
  std::vector<TickList*> _lists;  // each of the following adds itself

 public:
  // Each physics step, after the offline progress has been granted. The order follows from that in which the
  // features are made: resources regenerate, then work and battles, then keys.
  TickList Called50psList{_lists, PhysicsStep};
  TickList Called30psList{_lists, 1.0f / 30};  // habits
  TickList Called10psList{_lists, 0.1f};       // releasing content
  TickList Called1psList{_lists, 1};           // cooldowns, the recalculation of the stats
  TickList Called1p10sList{_lists, 10};        // what needs no quick reaction

  std::span<TickList* const> Lists() const { return _lists; }
  // Called each frame, for all lists but the first.
  void AddSeconds(float seconds);
};
