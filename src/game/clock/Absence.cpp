#include "game/clock/Absence.h"

#include <algorithm>
#include <cmath>
#include <utility>
#include <vector>

#include "engine/Frame.h"
#include "game/Main.h"
#include "game/resources/Resources.h"
#include "game/stats/LevelEffectCalculator.h"

namespace {

// The lengths of the steps, in seconds.
class Steps {
 public:
  // Up to 14 hours have 10,000 steps, and longer absences 800 longer ones, to limit the calculation time. The
  // shortest is no multiple of a tenth of a second: queues that replace each other after some tenths would
  // else be the same at every step.
  explicit Steps(float absence) : _usual(std::max(absence / 10'000, 1.07f)) {
    if (_usual > 5) _usual = absence / 800;
  }

  // Now and then three seconds have physics steps, for what depends on what happens within a longer one:
  // often at first, when an absence changes most.
  float Next(double passed) {
    if (passed >= _closeLook + 3) _closeLook = passed + std::max(10.0, 0.3 * passed);
    return std::clamp(static_cast<float>(_closeLook - passed), PhysicsStep, _usual);
  }

 private:
  float _usual;
  double _closeLook = 0;  // when the current or next one begins
};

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

void Absence::Pass(float fullSeconds, float shortenedSeconds, float secondsToCome, float allShortened) {
  WhileAway& goesOn = _main.whileAway;
  const float habitSpeed = fullSeconds / shortenedSeconds;
  Steps steps(allShortened);
  Interval habits(1.0 / 20), purchases(10), calculations(allShortened / 500);
  std::vector<std::pair<const TickList*, Interval>> ticks;
  for (const TickList* const list : _main.timing.Lists())
    ticks.emplace_back(list, Interval(std::max(list->interval, 1.f)));
  float seconds = 0;
  for (double left = shortenedSeconds; left > 0; left -= seconds) {
    seconds = steps.Next(shortenedSeconds - left);
    const bool isLast = left <= seconds;
    if (isLast) seconds = static_cast<float>(left);
    _main.S.timeFromLastAscend += seconds * habitSpeed;
    goesOn.secondsToCome = secondsToCome + (isLast ? 0 : (left - seconds) * habitSpeed);
    const auto work = [&] { goesOn.activities.GetProgress(seconds); };
    _main.resources->GetProgress(seconds, work, [&] {
      habits.Add(seconds * habitSpeed, isLast, [&](float passed) { goesOn.routines.GetProgress(passed); });
      for (auto& [list, interval] : ticks)
        interval.Add(seconds, isLast, [&](float passed) { list->GoOn(passed * habitSpeed); });
    });
    purchases.Add(seconds, isLast, [&](float passed) { goesOn.purchases.GetProgress(passed); });
    calculations.Add(seconds, isLast, [&](float) { _main.effectCalculator->Calculate(); });
  }
  goesOn.atOnce.GetProgress(fullSeconds);
}
