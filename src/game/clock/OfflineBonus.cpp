/*
 * Plays through the time the player was away and reports the outcome. GrantOfflineBonus keeps
 * copies of the save, passes the absence in parts, and gives the copies to the report for
 * comparison. NerfedSeconds decides how much of the time counts for work, always measured from the
 * start of the absence, so that splitting it doesn't change the total.
 */
#include "game/clock/OfflineBonus.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "game/clock/Absence.h"
#include "game/clock/OfflineReport.h"
#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/stats/Stats.h"
#include "game/texts/Texts.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/SingleEffectKind.h"

namespace {

constexpr float ShortestInWindow = 60;  // seconds. Shorter absences are reported only in the log

// In the window of the last report, if that is still open.
void ShowReport(Main& main, const std::string& report) {
  const std::string heading = Name(OtherId(OtherKind::Offline_Bonus)) + "\n";
  const auto& open = main.windows.Open();
  // An open report is recognised by its heading, so a new text must begin with the same one.
  const auto last = std::ranges::find_if(
      open, [&](const Windows::Window& window) { return window.explainText.starts_with(heading); });
  if (last == open.end())
    main.windows.ShowScrollable(heading + report);
  else
    main.windows.Find(last->id)->explainText = heading + report;
}

}  // namespace

float NerfedSeconds(float seconds, double additiveFactorToDuration, double multiplicativeFactorToMax) {
  constexpr float min = 0.1f;
  // A factor of 1 loses 0.45, which makes `max` 0.5. Larger factors bring it closer to 0.95.
  const auto lost = static_cast<float>(std::pow(20.0 / 9, -std::pow(multiplicativeFactorToMax, 0.3)));
  const float max = std::max(min, 0.95f - lost);
  // Without an additive factor a quarter is 86,400 seconds, and each point adds 900.
  const float quarter = std::max(static_cast<float>(345'600 + 3'600 * additiveFactorToDuration) / 4, 0.f);

  float nerfed = 0;
  // The rate falls with each quarter: a `max` of 0.5 gives 0.5, 0.4, 0.3 and 0.2, and whatever is
  // left counts at 0.1. Two days of 86,400 seconds thus become 77,760.
  for (const float rate : {max, (3 * max + min) / 4, (2 * max + 2 * min) / 4, (max + 3 * min) / 4}) {
    const float part = std::min(seconds, quarter);
    nerfed += part * rate;
    seconds -= part;
  }
  return nerfed + seconds * min;
}

void GrantOfflineBonus(Main& main, float seconds) {
  // Written this way round, the test also turns away NaN.
  if (!(seconds > 0)) return;
  const Save S = main.S;
  const SaveR SR = main.SR;
  const float full = std::min(seconds, LongestAbsence);
  float passed = 0, nerfed = 0;
  {
    Absence absence(main);
    // Read after Absence has recalculated the effects, and only once, so that all parts use the
    // same curve.
    const double duration = main.stats->AddValue(SingleEffectKind::offline_factor_a),
                 max = main.stats->MulValue(SingleEffectKind::offline_factor_m);
    const float all = NerfedSeconds(full, duration, max);
    main.whileAway.withWhatRan(full, [&](float end) {
      // Skips empty parts, for which Pass would divide by zero.
      if (end <= passed) return;
      const float sum = NerfedSeconds(end, duration, max);
      // Ends of 100 and 250 pass 100 and then 150 seconds; the shortened time is split likewise.
      absence.Pass(end - std::exchange(passed, end), sum - std::exchange(nerfed, sum), full - end, all);
    });
  }
  // Replaces what the steps have added by the real time, including any beyond LongestAbsence.
  main.S.timeFromLastAscend = S.timeFromLastAscend + seconds;
  main.effectCalculator->Calculate();

  const std::string report = OfflineReport(main, S, SR, seconds, nerfed);
  main.log->Add(report);
  if (full >= ShortestInWindow) ShowReport(main, report);
}
