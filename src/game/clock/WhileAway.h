#pragma once

#include <cstdint>
#include <functional>
#include <map>

#include "kinds/generated/Ids.h"

// What goes on while the game is closed. Features add their functions here when the game is made; after an
// absence these are called with its seconds.
//
//   main.whileAway.atOnce.Add(TimePlace::squads, [this](float seconds) { ... });

// The order in which the functions are called, independent of the order in which they are added.
enum class TimePlace {
  sloth,  // work, the dungeon and the queues
  autoSummon,
  autoLevelUp,
  ingredients,  // automatically added to the alchemy pot
  meals,
  routines,
  guardianKeys,
  localSaveBonus,
  questList,
  will,
  alchemyPot,
  rewardedVideos,
  autoDevote,
  squads,
  equipment,
  uniqueEquipment
};

class TimeProgressList {
 public:
  using Progress = std::function<void(float seconds)>;

  // `isAtWork`: whether the function has anything to do now. If none has, an absence takes larger steps.
  void Add(TimePlace place, Progress progress, std::function<bool()> isAtWork = {});
  bool AnyIsAtWork() const;
  // Calls all functions. An exception in one is logged, and the others still run.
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
  // Called for the first five minutes of the shortened time, in steps of ten seconds. The functions report
  // their changes to `main.diffRecorder`, and the rest is extrapolated from that.
  TimeProgressList activities;
  // Called for all of the shortened time, in small steps that alternate with the extrapolated gains.
  TimeProgressList purchases;
  TimeProgressList meals;     // before the first five minutes, and before each extrapolated chunk
  TimeProgressList routines;  // the full time in steps, the first five minutes together with the activities
  TimeProgressList atOnce;    // the full time, in one call at the end

  // Called for extrapolated clears, victories and actions, to give the rewards, drops and lasting effects of
  // real ones.
  std::function<void(DungeonId, int count)> dungeonsCleared;
  std::function<void(EnemyId, int count)> enemiesDefeated;
  std::function<void(InstantId, int64_t count)> actionsDone;
  std::function<int64_t(AllyId)> maxLevelOfAlly;
};
