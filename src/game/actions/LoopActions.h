#pragma once

#include <deque>

#include "game/actions/LoopAction.h"
#include "game/actions/LoopActionProcessor.h"
#include "kinds/ContainerId.h"

struct Main;

// All the work there is, and the hero at it. Time passes here through the queues (Sloth), also for what the
// player has chosen by hand.
class LoopActions {
 public:
  explicit LoopActions(Main& main);
  LoopActions(const LoopActions&) = delete;

  LoopAction* operator[](LoopId kind) const { return _container[kind]; }  // null: not in the content
  std::deque<LoopAction>& List() { return _actions; }                     // in the order of the table

  // At a start: the hero goes on with what he did last.
  void ResumeLastLoopAction();

  LoopActionProcessor processor{*this};

 private:
  Main& _main;
  std::deque<LoopAction> _actions;
  ContainerId<LoopAction, LoopId> _container;
  Releases _releases;
};
