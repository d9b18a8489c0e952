#pragma once

#include <deque>

#include "game/dungeons/Dungeon.h"
#include "kinds/ContainerId.h"

struct Main;

// All dungeons of the content.
class Dungeons {
 public:
  explicit Dungeons(Main& main);

  Dungeon* operator[](DungeonId kind) const { return _container[kind]; }  // null: not in the content
  std::deque<Dungeon>& List() { return _dungeons; }                       // in the order of the table

  // A folder closes once when its last dungeon is cleared, and opens when there is another.
  void ArrangeFolders();

 private:
  void GetRewardForTimeAway(DungeonId kind, int count);

  Main& _main;
  std::deque<Dungeon> _dungeons;
  ContainerId<Dungeon, DungeonId> _container;
  Releases _releases;
};
