#include "game/clock/OfflineBonus.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "game/clock/DiffRecorder.h"
#include "game/clock/OfflineReport.h"
#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/resources/Resources.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/stats/Stats.h"
#include "game/texts/Texts.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/SingleEffectKind.h"

namespace {

constexpr float PlayedThrough = 300;  // seconds at the beginning
constexpr float Step = 10;
constexpr float ShortestLetter = 60;
constexpr float ShortestInterval = 600, MostIntervals = 100;

// Some things don't work in the player's absence, or not as well; they look at this flag.
class Absence {
 public:
  explicit Absence(Main& main)
      : _main(main), _executedOfflineBonus(std::exchange(main.executedOfflineBonus, false)) {
    main.effectCalculator->Calculate();
  }
  ~Absence() { _main.executedOfflineBonus = _executedOfflineBonus; }
  Absence(const Absence&) = delete;

 private:
  Main& _main;
  bool _executedOfflineBonus;
};

// The first minutes happen, and are watched.
std::vector<DiffRecorder::Activity> PlayThrough(Main& main, float seconds) {
  const WhileAway& goesOn = main.whileAway;
  goesOn.meals.GetProgress(seconds);
  main.diffRecorder->Start();
  for (; seconds > 0; seconds -= Step) {
    const float step = std::min(seconds, Step);
    goesOn.activities.GetProgress(step);
    goesOn.routines.GetProgress(step);
    main.resources->GetProgress(step);
    main.effectCalculator->Calculate();
  }
  return main.diffRecorder->Finish();
}

// The rest goes on as it began.
void Reckon(Main& main, const std::vector<DiffRecorder::Activity>& activities, float seconds) {
  GameParameters& parameters = *main.gameParameters;
  const GameParameters::Row before = parameters.CurrentState();

  const float interval = std::max(ShortestInterval, seconds / MostIntervals);
  for (; seconds > 0; seconds -= interval) {
    const float step = std::min(seconds, interval);
    main.whileAway.meals.GetProgress(step);
    for (const DiffRecorder::Activity& activity : activities) {
      const double count = step / PlayedThrough;
      parameters.Reproduce(activity.diff, activity.toStop
                                              ? std::min(count, parameters.HowManyCanReproduce(activity.diff))
                                              : count);
    }
    main.resources->GetProgress(step);
    main.effectCalculator->Calculate();
  }

  GameParameters::Row diff = parameters.CurrentState();
  for (size_t i = 0; i < diff.size(); i++) diff[i] -= before[i];
  parameters.Reward(diff);
}

}  // namespace

float NerfedSeconds(float seconds, double additiveFactorToDuration, double multiplicativeFactorToMax) {
  constexpr float min = 0.1f;
  const auto lost = static_cast<float>(std::pow(20.0 / 9, -std::pow(multiplicativeFactorToMax, 0.3)));
  const float max = std::max(min, 0.95f - lost);
  const float quarter = std::max(static_cast<float>(345'600 + 3'600 * additiveFactorToDuration) / 4, 0.f);

  float nerfed = 0;
  for (const float rate : {max, (3 * max + min) / 4, (2 * max + 2 * min) / 4, (max + 3 * min) / 4}) {
    const float part = std::min(seconds, quarter);
    nerfed += part * rate;
    seconds -= part;
  }
  return nerfed + seconds * min;
}

void GrantOfflineBonus(Main& main, float seconds) {
  if (!(seconds > 0)) return;
  const Save S = main.S;
  const SaveR SR = main.SR;
  const float full = std::min(seconds, LongestAbsence);
  float nerfed = 0;
  {
    const Absence absence(main);
    nerfed = NerfedSeconds(full, main.stats->AddValue(SingleEffectKind::offline_factor_a),
                           main.stats->MulValue(SingleEffectKind::offline_factor_m));
    const auto activities = PlayThrough(main, std::min(nerfed, PlayedThrough));
    if (nerfed > PlayedThrough) Reckon(main, activities, nerfed - PlayedThrough);
    main.whileAway.atOnce.GetProgress(full);
  }
  main.effectCalculator->Calculate();

  if (full < ShortestLetter) return;
  const std::string letter = OfflineReport(main, S, SR, seconds, nerfed);
  main.log->Add(letter);
  main.windows.ShowScrollable(Name(OtherId(OtherKind::Offline_Bonus)) + "\n" + letter);
}
