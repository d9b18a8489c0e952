#pragma once

#include "game/clock/GameParameters.h"

// Shortens the calculation of long absences. Of a step of minutes, a queue really does only some runs, and
// the rest of the time brings what these have brought, until a resource is full or used up.
class DiffRecorder {
 public:
  explicit DiffRecorder(GameParameters& parameters) : _parameters(parameters) {}

  void Start() { _before = _parameters.CurrentState(); }
  // Repeats the changes since Start up to `times` times. Returns how often that was possible. `ofFights`:
  // only clears and victories, since the loot is drawn anew for each of them.
  double Repeat(double times, bool ofFights);

 private:
  GameParameters& _parameters;
  GameParameters::Row _before;
};
