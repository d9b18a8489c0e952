#pragma once

#include <string>

#include "kinds/generated/Ids.h"

// One page of the bestiary: an enemy or a friend, and where it lives.
struct BestiaryMasterData {
  int Order = 0;  // the page number
  std::string SubId;
  ::EnemyId EnemyId;
  ::AllyId AllyId;
  ::DungeonId DungeonId;
};
