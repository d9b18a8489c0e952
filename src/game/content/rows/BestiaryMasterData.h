#pragma once

#include <string>

#include "kinds/generated/Ids.h"

// A page of the bestiary: an enemy or an ally, and its dungeon.
struct BestiaryMasterData {
  int Order = 0;  // the page number
  std::string SubId;
  ::EnemyId EnemyId;
  ::AllyId AllyId;
  ::DungeonId DungeonId;
};
