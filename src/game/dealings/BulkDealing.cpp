/*
 * Works out how many levels a stock can pay for, along a price curve or at a constant price; of
 * several costs the scarcest decides.
 */
#include "game/dealings/BulkDealing.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "game/numbers/CalculateMethod.h"

int64_t GetMaxLevel(const Main& main, const Bulk_Dealing& cost, const ICalculateMethod& method,
                    int64_t currentLevel, double factor) {
  // Without a stock number no level can be paid. A cost's value is below 0, so the curve gets its
  // absolute value.
  const auto whole = cost.WholeAmount_Sum(main);
  return whole ? method.HowMuchIncreaseLevel(currentLevel, *whole, std::abs(cost.GetValue(main)) * factor)
               : 0;
}

int64_t GetMaxLevel(const Main& main, const std::vector<BulkDealingPtr>& costs,
                    const ICalculateMethod& method, int64_t currentLevel, double factor) {
  // Otherwise an empty list would return the untouched maximum.
  if (costs.empty()) return 0;
  int64_t fewest = std::numeric_limits<int64_t>::max();
  for (const BulkDealingPtr& cost : costs)
    fewest = std::min(fewest, GetMaxLevel(main, *cost, method, currentLevel, factor));
  return fewest;
}

double GetMaxLevel(const Main& main, const Bulk_Dealing& cost) {
  const auto whole = cost.WholeAmount_Sum(main);
  if (!whole) return 0;
  const double price = std::abs(cost.GetValue(main));
  // A price of 0 sets no limit, and infinity leaves the minimum to the other costs. Part levels
  // are cut off: a stock of 10 at a value of -3 gives 3.
  return price == 0 ? std::numeric_limits<double>::infinity() : std::trunc(*whole / price);
}

double GetMaxLevel(const Main& main, const std::vector<BulkDealingPtr>& costs) {
  if (costs.empty()) return 0;
  double fewest = std::numeric_limits<double>::infinity();
  for (const BulkDealingPtr& cost : costs) fewest = std::min(fewest, GetMaxLevel(main, *cost));
  return fewest;
}

bool IsFull(const Main& main, const std::vector<BulkDealingPtr>& gains) {
  // all_of is true for an empty list, so without the first test no gains at all would count as
  // full.
  return !gains.empty() && std::ranges::all_of(gains, [&](const BulkDealingPtr& gain) {
    return gain->EffectIsCompleted(main);
  });
}
