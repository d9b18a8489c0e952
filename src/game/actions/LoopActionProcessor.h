#pragma once

class LoopAction;
class LoopActions;
struct Main;

// Runs the selected work. When its costs can't be paid, the hero rests automatically until stamina is full,
// and then continues.
class LoopActionProcessor {
 public:
  explicit LoopActionProcessor(const LoopActions& actions) : _actions(actions) {}

  void Select(LoopAction* loopAction);  // nullptr: none
  void Unselect() { Select(nullptr); }
  const LoopAction* Selected() const { return _selectedLoopAction; }
  const LoopAction* Executing() const { return _toExecuteLoopAction; }  // the selected work, or rest

  // Works up to the end of a run.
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
};
