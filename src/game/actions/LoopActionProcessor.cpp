/*
 * Spends a span of seconds on the selected work, switching to rest and back as results come in.
 * ExecuteOnce runs the current action, Convert turns its result into the next step, and the loop
 * goes on with the seconds left. During an automatic rest the selection stays as it is and only
 * the action to execute changes, which is how the way back to the work is known.
 */
#include "game/actions/LoopActionProcessor.h"

#include <stdexcept>
#include <string>

#include "engine/Frame.h"
#include "game/actions/LoopActions.h"
#include "kinds/generated/LoopKind.h"

namespace {

enum class ProcessorInput { completed, stopped, unselect, rest, resume };

// What follows from the result of a run.
ProcessorInput Convert(LoopAction::ExecuteResultKind result, bool isResting, bool isRestSelected) {
  using Result = LoopAction::ExecuteResultKind;
  if (result == Result::stopByTime) return ProcessorInput::stopped;
  if (isResting) {
    if (result != Result::stopByEffectIsMax)
      throw std::logic_error("rest has a price or an end: " + std::to_string(static_cast<int>(result)));
    // Rest has filled up. If the player chose rest itself there is no work to go back to, so the
    // call ends.
    return isRestSelected ? ProcessorInput::stopped : ProcessorInput::resume;
  }
  switch (result) {
    case Result::completed:
      return ProcessorInput::completed;
    case Result::stopByProgressCost:
      return ProcessorInput::rest;
    case Result::stopByRestriction:
      return ProcessorInput::unselect;
    default:
      // Full rewards or an unpaid initial cost end this call but keep the selection, so a later
      // call can try again.
      return ProcessorInput::stopped;
  }
}

}  // namespace

LoopAction* LoopActionProcessor::RestLoopAction() const { return _actions[LoopKind::rest]; }

void LoopActionProcessor::Select(LoopAction* loopAction) {
  // Selecting the same work again doesn't interrupt a rest.
  if (loopAction == _selectedLoopAction) return;
  _selectedLoopAction = _toExecuteLoopAction = loopAction;
}

bool LoopActionProcessor::CanExecute(const LoopAction& loopAction) const {
  if (loopAction.EffectIsCapped() || loopAction.ShouldButCantPayInitCost()) return false;
  const LoopAction* rest = RestLoopAction();
  // A progress cost that can't be paid is no obstacle while rest still has an effect, because
  // ExecuteOnce then rests first.
  return (rest && !rest->EffectIsCapped()) || !loopAction.CantPayProgressCost(PhysicsStep);
}

LoopActionProcessor::GetProgressResult LoopActionProcessor::ExecuteOnce(float seconds) {
  if (seconds <= 0) return {false, 0};
  if (!_selectedLoopAction) return {false, seconds};
  if (!_selectedLoopAction->IsActive()) {
    Unselect();
    return {false, seconds};
  }
  if (!CanExecute(*_selectedLoopAction)) return {false, seconds};

  LoopAction* const rest = RestLoopAction();
  // Work and rest can hand over to each other without using any time, so the number of passes is
  // bounded. Seconds left after that go back to the caller.
  for (int i = 0; i < 100 && seconds > 0; ++i) {
    const float allowance = _selectedLoopAction->Allowance(seconds);
    const auto [result, remaining] = _toExecuteLoopAction->ExecuteOnce(allowance);
    // Rest is charged to the selected work as well. With 1 second left, an allowance of 0.4 and
    // 0.1 of it unused, 0.3 is spent and 0.7 remains.
    _selectedLoopAction->Spend(allowance - remaining);
    seconds -= allowance - remaining;
    switch (Convert(result, _toExecuteLoopAction == rest, _selectedLoopAction == rest)) {
      case ProcessorInput::completed:
        return {true, seconds};
      case ProcessorInput::stopped:
        return {false, seconds};
      case ProcessorInput::unselect:
        Unselect();
        return {false, seconds};
      case ProcessorInput::rest:
        if (!rest) return {false, seconds};  // the content has no rest
        _toExecuteLoopAction = rest;
        break;
      case ProcessorInput::resume:
        _toExecuteLoopAction = _selectedLoopAction;
        break;
    }
  }
  return {false, seconds};
}
