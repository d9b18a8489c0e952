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

  void Add(TimePlace place, Progress progress) { _progresses.emplace(place, std::move(progress)); }
  // A failure in one of them is reported and keeps none of the others from running.
  void GetProgress(float seconds) const;

 private:
  std::multimap<TimePlace, Progress> _progresses;
};

struct WhileAway {
  // The first five minutes are played through, ten seconds at a time, and the rest is reckoned from what they
  // brought. So these run for five minutes at most, and tell `main.diffRecorder` what they have finished.
  TimeProgressList activities;

  TimeProgressList meals;     // the sin of gluttony eats before anybody works
  TimeProgressList routines;  // the work lives on what they make: for five minutes at most, together with it
  TimeProgressList atOnce;    // everything else, and the rest of the routines: once, with all of the time

  // Clears and victories that were only reckoned bring in rewards, drops and rare enemies here.
  std::function<void(DungeonId, int count)> dungeonsCleared;
  std::function<void(EnemyId, int count)> enemiesDefeated;
  std::function<int64_t(AllyId)> maxLevelOfAlly;
};
