#pragma once

#include <deque>

#include "game/allies/Ally.h"
#include "kinds/ContainerId.h"

struct Main;

// Everybody who could ever fight beside the hero.
class Allies {
 public:
  explicit Allies(Main& main);

  Ally* operator[](AllyId kind) const { return _container[kind]; }  // null: not in the content
  std::deque<Ally>& List() { return _allies; }                      // in the order of the table

 private:
  std::deque<Ally> _allies;
  ContainerId<Ally, AllyId> _container;
};
