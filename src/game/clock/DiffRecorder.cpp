/*
 * Applies what has changed since Start again, as often as `times` and the resources allow; Start
 * must come first to supply the row to subtract.
 */
#include "game/clock/DiffRecorder.h"

#include <algorithm>
#include <functional>

double DiffRecorder::Repeat(double times, bool ofFights) {
  GameParameters::Row diff = _parameters.CurrentState();
  std::ranges::transform(diff, _before, diff.begin(), std::minus());
  const GameParameters::Changes changes = _parameters.ChangesOf(diff, ofFights);
  const double possible = std::min(times, _parameters.HowManyCanReproduce(changes));
  _parameters.Reproduce(changes, possible);
  return possible;
}
