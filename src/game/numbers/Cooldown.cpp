/*
 * Carries the time beyond the end of a period over into the next one.
 */
#include "game/numbers/Cooldown.h"

#include "engine/Cast.h"

int ICooldown::ElapseTimeOverflow(float second) {
  const float period = MaxTime();
  const float elapsed = period - RemainTime() + second;
  // With a period of 10, 3 left and 25 more seconds, `elapsed` is 32: 3 periods end and 8 seconds
  // remain.
  const int completed = Saturate<int>(elapsed / period);
  SetRemainTime(period - (elapsed - period * static_cast<float>(completed)));
  return completed;
}
