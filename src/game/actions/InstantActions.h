#pragma once

#include <deque>

#include "game/actions/InstantAction.h"
#include "kinds/ContainerId.h"

struct Main;

// All instant actions.
class InstantActions {
 public:
  explicit InstantActions(Main& main);

  InstantAction* operator[](InstantId kind) const { return _container[kind]; }  // nullptr: not in the content
  std::deque<InstantAction>& List() { return _actions; }                        // in the order of the table

 private:
  std::deque<InstantAction> _actions;
  ContainerId<InstantAction, InstantId> _container;
  Releases _releases;
};
