#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <span>

struct BigNumber;
struct Bulk_Dealing;
struct IBigCalculateMethod;
struct ICalculateMethod;
struct Main;

// After an absence a routine gains all its levels at once. The lowest of several limits decides how many: the
// resources in stock, the limits of these resources, the time.

struct LevelLimit {
  std::optional<int64_t> GainedLevel;  // nullopt: no limit
  // Called when this limit is the lowest.
  std::function<void(int64_t num, float second)> OfflineBonus;
};

// Of equal limits the first counts. If one of them is 0, nothing is gained.
void GainLevels(std::span<const LevelLimit> limits, float second);

// How many levels after `level` can be paid with the resources in stock, and with as many as their limits
// allow. `initCostFactor` is the routine's factor on the price.
std::optional<int64_t> LevelsFromStock(const Main& main, const Bulk_Dealing& cost, double initCostFactor,
                                       const ICalculateMethod& method, int64_t level);
std::optional<int64_t> LevelsFromFullStock(const Main& main, const Bulk_Dealing& cost, double initCostFactor,
                                           const ICalculateMethod& method, int64_t level);
// How many levels after `level` are reached by gaining `power` experience a second, starting from
// `currentExp`.
int64_t LevelsFromPractice(const BigNumber& power, const BigNumber& currentExp, double intervalFactor,
                           const IBigCalculateMethod& method, int64_t level, float second);
// The most that any routine can gain: 20 levels a second.
int64_t LevelsFromTime(float second);
