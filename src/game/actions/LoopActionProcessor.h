#pragma once

#include <cstdint>

class LoopAction;
class LoopActions;
struct Main;

// Knows what work the hero has chosen, and what he does at this moment: when his strength is gone he rests by
// himself, and once he has rested he goes on.
class LoopActionProcessor {
 public:
  explicit LoopActionProcessor(const LoopActions& actions) : _actions(actions) {}

  void Select(LoopAction* loopAction);  // null: nothing
  void Unselect() { Select(nullptr); }
  const LoopAction* Selected() const { return _selectedLoopAction; }
  const LoopAction* Executing() const { return _toExecuteLoopAction; }  // the chosen work, or rest
  int64_t RestsBegun() const { return _restsBegun; }

  // Up to the end of a lap.
  struct GetProgressResult {
    bool Finished;
    float RemainingTime;  // seconds not used
  };
  GetProgressResult ExecuteOnce(float seconds);
  bool CanExecute(const LoopAction& loopAction) const;

 private:
  LoopAction* RestLoopAction() const;

  const LoopActions& _actions;
  LoopAction* _toExecuteLoopAction = nullptr;
  LoopAction* _selectedLoopAction = nullptr;
  int64_t _restsBegun = 0;
};
