#pragma once

#include <cstdint>
#include <functional>
#include <map>

#include "kinds/generated/Ids.h"

// The game goes on while it is closed. Whoever has something that does adds it here when the game is made; it
// is told of the seconds when the player is back.
//
//   main.whileAway.atOnce.Add(TimePlace::squads, [this](float seconds) { ... });

// The order in which they run, whoever came first.
enum class TimePlace {
  sloth,  // the hero: his work, the dungeon, the queues
  autoSummon,
  autoLevelUp,
  ingredients,  // that the alchemist's pot takes by itself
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

  // `isAtWork`: whether it has anything to do now. An absence is cut into fine steps only for those that
  // have.
  void Add(TimePlace place, Progress progress, std::function<bool()> isAtWork = {});
  bool AnyIsAtWork() const;
  // A failure in one of them is reported and keeps none of the others from running.
  void GetProgress(float seconds) const;

 private:
  struct Entry {
    Progress progress;
    std::function<bool()> isAtWork;  // empty: always
  };
  std::multimap<TimePlace, Entry> _entries;
};

// GrantOfflineBonus alone keeps account of the seconds: each list is handed every second that is its due,
// once. An absence has a full length and a shortened one (NerfedSeconds).
struct WhileAway {
  // The first five minutes of the shortened time, ten seconds at a time. These tell `main.diffRecorder` what
  // they have done, and the rest of the shortened time is reckoned from that.
  TimeProgressList activities;
  // All of the shortened time, in small steps that alternate with the loot. Nothing of it is multiplied.
  TimeProgressList purchases;
  TimeProgressList meals;     // before the first five minutes, and before each reckoned chunk
  TimeProgressList routines;  // the full time in steps, the first five minutes together with the activities
  TimeProgressList atOnce;    // the full time, in one call at the end

  // What was only reckoned brings here what the real thing would have: rewards, drops, lasting effects.
  std::function<void(DungeonId, int count)> dungeonsCleared;
  std::function<void(EnemyId, int count)> enemiesDefeated;
  std::function<void(InstantId, int64_t count)> errandsDone;
  std::function<int64_t(AllyId)> maxLevelOfAlly;
};
