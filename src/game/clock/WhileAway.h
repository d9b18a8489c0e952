#pragma once

#include <cstdint>
#include <functional>
#include <map>

#include "kinds/generated/Ids.h"

// What does something else in the long steps of an absence than in play: WhenAway::Elsewhere. Features add
// these functions when the game is made; after an absence they are called with its seconds.
//
//   main.whileAway.atOnce.Add(TimePlace::squads, [this](float seconds) { ... });

// The order in which the functions are called, independent of the order in which they are added.
enum class TimePlace {
  work,
  sloth,  // runs the work, the dungeon and the queues
  autoSummon,
  autoLevelUp,
  ingredients,  // automatically added to the alchemy pot
  routines,
  alchemyPot,
  squads,
  equipment,
  uniqueEquipment
};

class TimeProgressList {
 public:
  using Progress = std::function<void(float seconds)>;

  // `isAtWork`: whether the function has anything to do now. If not, it isn't called.
  void Add(TimePlace place, Progress progress, std::function<bool()> isAtWork = {});
  // An exception in one function is logged, and the others still run.
  void GetProgress(float seconds) const;

 private:
  struct Entry {
    Progress progress;
    std::function<bool()> isAtWork;  // empty: always
  };
  std::multimap<TimePlace, Entry> _entries;
};

// The lists differ in how Absence calls them. The full time is the length of the absence, the shortened time
// what counts of it (NerfedSeconds).
struct WhileAway {
  TimeProgressList activities;  // the shortened time, in steps of a second or more
  TimeProgressList purchases;   // the shortened time, every ten seconds or less often
  TimeProgressList routines;    // the full time, in steps together with the activities
  TimeProgressList atOnce;      // the full time, in one call at the end

  // Of the absence that is being made up for. The clock is ahead by them.
  double secondsToCome = 0;

  // Calls `pass` with the end of each part of an absence, in seconds, when what ran in that part runs again.
  using PassUntil = std::function<void(float end)>;
  std::function<void(float seconds, const PassUntil& pass)> withWhatRan;

  // Called for clears, victories and actions that an absence has counted without doing them, to give the
  // rewards, drops and lasting effects of real ones.
  std::function<void(DungeonId, int count)> dungeonsCleared;
  std::function<void(EnemyId, int count)> enemiesDefeated;
  std::function<void(InstantId, int64_t count)> actionsDone;

  std::function<bool(QueueId)> queueGoesOn;  // it is on, and has a line to run
};
