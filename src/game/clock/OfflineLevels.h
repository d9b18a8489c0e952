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

// While the player is away a routine gains all its levels at once. Several things bound how many, and the
// tightest decides: what is in stock, what could ever be in stock, the practice there has been.

struct LevelLimit {
  std::optional<int64_t> GainedLevel;  // none: it can't tell, and so it is no limit
  // How the levels are gained when this limit decides.
  std::function<void(int64_t num, float second)> OfflineBonus;
};

// Of equal limits the first decides. When one of them is 0, nothing is gained.
void GainLevels(std::span<const LevelLimit> limits, float second);

// The levels from `level` on that the stock pays for, and that a full one would. `initCostFactor` is the
// routine's own, beside the price.
std::optional<int64_t> LevelsFromStock(const Main& main, const Bulk_Dealing& cost, double initCostFactor,
                                       const ICalculateMethod& method, int64_t level);
std::optional<int64_t> LevelsFromFullStock(const Main& main, const Bulk_Dealing& cost, double initCostFactor,
                                           const ICalculateMethod& method, int64_t level);
// Those that so much practice a second leads to, beside what there was.
int64_t LevelsFromPractice(const BigNumber& power, const BigNumber& currentExp, double intervalFactor,
                           const IBigCalculateMethod& method, int64_t level, float second);
// No routine is faster than this.
int64_t LevelsFromTime(float second);
