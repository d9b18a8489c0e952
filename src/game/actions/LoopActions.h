#pragma once

#include <deque>

#include "game/actions/LoopAction.h"
#include "game/actions/LoopActionProcessor.h"
#include "kinds/ContainerId.h"

struct Main;

// All work, and the processor that runs the selected one. Sloth calls the processor, also for work that the
// player has selected by hand.
class LoopActions {
 public:
  explicit LoopActions(Main& main);
  LoopActions(const LoopActions&) = delete;

  LoopAction* operator[](LoopId kind) const { return _container[kind]; }  // nullptr: not in the content
  std::deque<LoopAction>& List() { return _actions; }                     // in the order of the table

  // Called after a load.
  void ResumeLastLoopAction();

  LoopActionProcessor processor{*this};

 private:
  Main& _main;
  std::deque<LoopAction> _actions;
  ContainerId<LoopAction, LoopId> _container;
  Releases _releases;
};
