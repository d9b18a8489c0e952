#include "game/clock/Absence.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <utility>

#include "game/Main.h"
#include "game/resources/Resources.h"
#include "game/stats/LevelEffectCalculator.h"
#include "kinds/generated/SlothKind.h"

namespace {

constexpr float PlayedThrough = 300;  // seconds of one measurement
constexpr int MostMeasurements = 60;  // a line of a queue takes up to two
constexpr float ShortestRound = 10;   // seconds
constexpr double MostRounds = 1000;   // bounds the calculation time of long absences
constexpr double ShortestChunk = 600, MostChunks = 100;

double RoundUp(double value, double unit) { return std::ceil(value / unit) * unit; }

// Calls `pass` with pieces of at most `length` that add up to `seconds`.
template <class Action>
void InPieces(double seconds, double length, const Action& pass) {
  for (; seconds > 0; seconds -= length) pass(static_cast<float>(std::min(seconds, length)));
}

}  // namespace

Absence::Absence(Main& main)
    : _main(main),
      _executedOfflineBonus(std::exchange(main.executedOfflineBonus, false)),
      _cutOff(ResourceId::Length) {
  main.effectCalculator->Calculate();
}

Absence::~Absence() { _main.executedOfflineBonus = _executedOfflineBonus; }

void Absence::Pass(float fullSeconds, float shortenedSeconds) {
  double left = shortenedSeconds, played = 0;
  int measurements = 0;
  do {
    const auto seconds = static_cast<float>(std::min<double>(left, PlayedThrough));
    PlayThrough(seconds);
    played += seconds;
    left = Extrapolate(seconds < PlayedThrough ? 0 : left - seconds, ++measurements < MostMeasurements);
  } while (left > 0);
  ProgressRoutines(fullSeconds - played);
  _main.whileAway.atOnce.GetProgress(fullSeconds);
}

void Absence::PlayThrough(float seconds) {
  const WhileAway& goesOn = _main.whileAway;
  ProgressMeals(seconds);
  _rates.clear();
  _main.diffRecorder->Start();
  InPieces(seconds, ShortestRound, [&](float round) {
    goesOn.activities.GetProgress(round);
    goesOn.purchases.GetProgress(round);
    goesOn.routines.GetProgress(round);
    Regenerate(round);
    _main.effectCalculator->Calculate();
  });
  for (DiffRecorder::Activity& activity : _main.diffRecorder->Finish()) {
    auto changes = _main.gameParameters->ChangesOf(activity.diff, activity.id.Kind == SlothKind::dungeon);
    if (activity.worker) GameParameters::Drop(changes, activity.worker->SelfRestored(activity.id));
    _rates.push_back({std::move(activity), std::move(changes)});
  }
}

// Gains, purchases and regeneration take turns in short rounds, so that a resource with a small limit is
// filled and emptied about as often as in play. Meals and the recalculation of the stats come once a chunk.
double Absence::Extrapolate(double seconds, bool untilOutdated) {
  const WhileAway& goesOn = _main.whileAway;
  const double round = RoundUp(std::max(seconds / MostRounds, 1.0), ShortestRound);
  const double chunk = RoundUp(std::max(seconds / MostChunks, ShortestChunk), round);
  const auto isInterrupted = [&] { return untilOutdated && _main.diffRecorder->IsOutdated(); };
  while (seconds > 0 && !isInterrupted()) {
    const double ofChunk = std::min(seconds, chunk);
    double skipped = 0;
    ProgressMeals(ofChunk);
    const bool isIdle = _rates.empty() && !goesOn.purchases.AnyIsAtWork();
    InPieces(ofChunk, isIdle ? chunk : round, [&](float ofRound) {
      if (isInterrupted()) {
        skipped += ofRound;
        return;
      }
      for (Rate& rate : _rates) Multiply(rate, ofRound);
      goesOn.purchases.GetProgress(ofRound);
      Regenerate(ofRound);
    });
    _main.effectCalculator->Calculate();
    _mealsAhead += skipped;
    seconds -= ofChunk - skipped;
  }
  return seconds;
}

void Absence::ProgressMeals(double seconds) {
  const double had = std::min(seconds, _mealsAhead);
  _mealsAhead -= had;
  _main.whileAway.meals.GetProgress(static_cast<float>(seconds - had));
}

void Absence::Multiply(Rate& rate, double seconds) {
  const DiffRecorder::Activity& measured = rate.measured;
  GameParameters& parameters = *_main.gameParameters;
  const double runsMeasured = std::max(measured.runs, 1.0);

  double most = measured.worker ? measured.worker->RunsLeft(measured.id) : EndlessRuns;
  if (measured.toStop) most = std::min(most, parameters.HowManyCanReproduce(rate.changes) * runsMeasured);
  double runs = rate.runsDue + runsMeasured * seconds / PlayedThrough;
  if (!measured.isDivisible) {
    constexpr double Rounding = 1e-6;
    rate.runsDue = runs - std::floor(runs + Rounding);
    runs = std::floor(runs + Rounding);
    most = std::floor(most + Rounding);
  }
  runs = std::min(runs, most);
  if (!(runs > 0)) return;

  parameters.Reproduce(rate.changes, rate.timesDone, runs / runsMeasured);
  rate.timesDone += runs / runsMeasured;
  if (measured.worker) measured.worker->OnExtrapolated(measured.id, runs);
}

void Absence::Regenerate(double seconds) {
  const auto before = _main.S.current_resource;
  _main.resources->GetProgress(seconds);
  for (const Resource* resource : _main.resources->List()) {
    const double grown = resource->Regen() * seconds;
    // Nothing is lost of a resource that overflows into another one or into the pot.
    if (!(grown > 0) || resource->HowManyUntilItGetsFull(1) >= std::numeric_limits<double>::max()) continue;
    _cutOff[static_cast<size_t>(resource->kind.Order)] +=
        grown - (resource->GetValue() - before[resource->kind]);
  }
}

// Routines speed each other up and use each other's products, so they progress together, round by round. All
// resources have regenerated already. The routines only get the regeneration that was cut off by the limits
// and that work has not used.
void Absence::ProgressRoutines(double seconds) {
  std::vector<std::pair<Resource*, double>> spareEachSecond;
  for (Resource* resource : _main.resources->List()) {
    const double spare =
        _cutOff[static_cast<size_t>(resource->kind.Order)] - _main.gameParameters->TakeUnpaid(resource->kind);
    if (spare > 0) spareEachSecond.emplace_back(resource, spare / seconds);
  }
  if (!_main.whileAway.routines.AnyIsAtWork()) return;

  InPieces(seconds, std::max<double>(seconds / MostRounds, ShortestRound), [&](float round) {
    _main.whileAway.routines.GetProgress(round);
    _main.effectCalculator->Calculate();
    _main.resources->GetProgress(0);  // takes over the new limits
    for (const auto& [resource, spare] : spareEachSecond) {
      const double room = resource->Max() - resource->GetValue();
      if (room > 0) resource->AddValue(std::min(spare * round, room));
    }
  });
}
