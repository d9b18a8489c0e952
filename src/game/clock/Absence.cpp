#include "game/clock/Absence.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/Frame.h"
#include "game/Main.h"
#include "game/resources/Resources.h"
#include "game/stats/LevelEffectCalculator.h"

namespace {

// Seconds. Up to about three days have 10,000 steps, and longer absences 800 longer ones, to limit the
// calculation time. The shortest is no multiple of a tenth of a second: queues that replace each other after
// some tenths would else be the same at every step.
float StepOf(float absence) {
  const float step = std::max(absence / 10'000, 1.07f);
  return step > 12 ? absence / 800 : step;
}

// Now and then some seconds are played in physics steps, for what depends on what happens within a longer
// one: often at first, when an absence changes most.
constexpr double LengthOfLook = 2, BetweenFirstLooks = 10, ShareBetweenLooks = 0.3;

// Something that happens less often than the steps.
class Interval {
 public:
  explicit Interval(double seconds) : _seconds(seconds) {}

  // Calls `pass` with whole intervals, and keeps the rest for the next call; with `isLast`, passes all.
  template <class Action>
  void Add(float seconds, bool isLast, const Action& pass) {
    _passed += seconds;
    const double rest = isLast ? 0 : std::fmod(_passed, _seconds);
    if (_passed > rest) pass(static_cast<float>(_passed - rest));
    _passed = rest;
  }

 private:
  double _seconds, _passed = 0;
};

}  // namespace

Absence::Absence(Main& main)
    : _main(main), _executedOfflineBonus(std::exchange(main.executedOfflineBonus, false)) {
  main.effectCalculator->Calculate();
}

Absence::~Absence() { _main.executedOfflineBonus = _executedOfflineBonus; }

// The numbers of steps bound the calculation time of long absences.
void Absence::Pass(float fullSeconds, float shortenedSeconds) {
  const WhileAway& goesOn = _main.whileAway;
  const float habitSpeed = fullSeconds / shortenedSeconds, longStep = StepOf(shortenedSeconds);
  Interval habits(1.0 / 20), purchases(10), calculations(shortenedSeconds / 500);
  double untilLook = 0;  // below 0: how long it has lasted
  float step = 0;
  for (double left = shortenedSeconds; left > 0; left -= step) {
    untilLook -= untilLook > 0 ? std::min<double>(step, untilLook) : step;
    if (untilLook <= -LengthOfLook)
      untilLook = std::max(BetweenFirstLooks, ShareBetweenLooks * (shortenedSeconds - left));
    step = untilLook > 0 ? longStep : PhysicsStep;
    const bool isLast = left <= step;
    const float seconds = isLast ? static_cast<float>(left) : step;
    _main.resources->GetProgress(seconds);
    goesOn.activities.GetProgress(seconds);
    habits.Add(seconds, isLast, [&](float passed) { goesOn.routines.GetProgress(passed * habitSpeed); });
    purchases.Add(seconds, isLast, [&](float passed) {
      goesOn.purchases.GetProgress(passed);
      goesOn.meals.GetProgress(passed);
    });
    calculations.Add(seconds, isLast, [&](float) { _main.effectCalculator->Calculate(); });
  }
  goesOn.atOnce.GetProgress(fullSeconds);
}
