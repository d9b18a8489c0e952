#include "game/numbers/Cooldown.h"

#include <algorithm>

#include "engine/Cast.h"

void ICooldown::ElapseTime(float second) { SetRemainTime(std::max(RemainTime() - second, 0.f)); }

int ICooldown::ElapseTimeOverflow(float second) {
  const float period = MaxTime();
  const float elapsed = period - RemainTime() + second;
  const int completed = Saturate<int>(elapsed / period);
  SetRemainTime(period - (elapsed - period * static_cast<float>(completed)));
  return completed;
}
