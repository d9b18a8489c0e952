/*
 * Turns stock, experience and time into numbers of levels and lets the smallest decide. Each
 * LevelsFrom function yields one candidate for a LevelLimit, and GainLevels then runs the callback
 * of the tightest limit only.
 */
#include "game/clock/OfflineLevels.h"

#include <algorithm>
#include <cmath>

#include "engine/Cast.h"
#include "game/dealings/BulkDealing.h"
#include "game/numbers/BigNumber.h"
#include "game/numbers/CalculateMethod.h"

namespace {

constexpr float LevelsPerSecond = 20;

double CostFactor(const Bulk_Dealing& cost, double initCostFactor) {
  // The sign of Value is dropped, so -20 and 20 give the same factor.
  return initCostFactor * std::abs(cost.Value);
}

}  // namespace

void GainLevels(std::span<const LevelLimit> limits, float second) {
  const LevelLimit* tightest = nullptr;
  for (const LevelLimit& limit : limits) {
    // A negative number is passed over like a missing one: of -1, 7 and 5, the 5 decides.
    if (!limit.GainedLevel || *limit.GainedLevel < 0) continue;
    if (!tightest || limit.GainedLevel < tightest->GainedLevel) tightest = &limit;
  }
  if (tightest && tightest->GainedLevel > 0) tightest->OfflineBonus(*tightest->GainedLevel, second);
}

std::optional<int64_t> LevelsFromStock(const Main& main, const Bulk_Dealing& cost, double initCostFactor,
                                       const ICalculateMethod& method, int64_t level) {
  const std::optional<double> stock = cost.WholeAmount_Sum(main);
  if (!stock) return std::nullopt;
  return method.HowMuchIncreaseLevel(level, *stock, CostFactor(cost, initCostFactor));
}

std::optional<int64_t> LevelsFromFullStock(const Main& main, const Bulk_Dealing& cost, double initCostFactor,
                                           const ICalculateMethod& method, int64_t level) {
  const std::optional<double> stock = cost.WholeAmount_Max(main);
  if (!stock) return std::nullopt;
  // Inverse is taken as a level, not as a gain, so the levels already reached come off: 12 at
  // level 9 gives 3. Above the highest level the result is 0, since GainLevels would ignore a
  // negative number.
  const auto highest = Saturate<int64_t>(method.Inverse(*stock, CostFactor(cost, initCostFactor)));
  return highest > level ? highest - level : 0;
}

int64_t LevelsFromPractice(const BigNumber& power, const BigNumber& currentExp, double intervalFactor,
                           const IBigCalculateMethod& method, int64_t level, float second) {
  return method.HowMuchIncreaseLevel(level, power * BigNumber(second) + currentExp, intervalFactor);
}

int64_t LevelsFromTime(float second) { return Saturate<int64_t>(LevelsPerSecond * second); }
