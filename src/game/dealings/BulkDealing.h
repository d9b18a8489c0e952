#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <vector>

#include "game/dealings/Dealing.h"

struct ICalculateMethod;

// A cost or a gain for many levels at once: the number of affordable levels is calculated first, and then all
// are paid together.
struct Bulk_Dealing : IDealing {
  explicit Bulk_Dealing(double value) : Value(value) {}

  void Calculate(Main& main, IEffectDealingSummary&, double factor) const final {
    CalculateExceptForValue(main, GetValue(main) * factor);
  }
  // Applies `amount` without multiplying it by the value.
  virtual void CalculateExceptForValue(Main& main, double amount) const = 0;
  // The stock that can be spent now; nullopt if there is no such number.
  virtual std::optional<double> WholeAmount_Sum(const Main& main) const = 0;
  // The amount for a level; below 0 for a cost.
  virtual double GetValue(const Main&) const { return Value; }

  double Value;
};

using BulkDealingPtr = std::shared_ptr<const Bulk_Dealing>;

// How many more levels can be paid, with prices along a curve or a constant price. Of several costs the
// lowest number counts; 0 without costs.
int64_t GetMaxLevel(const Main& main, const Bulk_Dealing& cost, const ICalculateMethod& method,
                    int64_t currentLevel, double factor);
int64_t GetMaxLevel(const Main& main, const std::vector<BulkDealingPtr>& costs,
                    const ICalculateMethod& method, int64_t currentLevel, double factor);
double GetMaxLevel(const Main& main, const Bulk_Dealing& cost);
double GetMaxLevel(const Main& main, const std::vector<BulkDealingPtr>& costs);
// Whether all resources that `gains` would add to are full.
bool IsFull(const Main& main, const std::vector<BulkDealingPtr>& gains);
