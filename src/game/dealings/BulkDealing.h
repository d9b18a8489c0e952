#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <vector>

#include "game/dealings/Dealing.h"
#include "kinds/generated/Ids.h"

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
  // The stock that can be spent now, and its limit; nullopt if there is no such number.
  virtual std::optional<double> WholeAmount_Sum(const Main& main) const = 0;
  virtual std::optional<double> WholeAmount_Max(const Main&) const { return std::nullopt; }
  // The amount for a level; below 0 for a cost.
  virtual double GetValue(const Main&) const { return Value; }

  double Value;
};

using BulkDealingPtr = std::shared_ptr<const Bulk_Dealing>;

struct CurrentResource_BulkDealing : Bulk_Dealing {
  CurrentResource_BulkDealing(::ResourceId resource, double value, bool isCurrentShown, bool isShown);

  bool CanPurchase(const Main& main, double factor) const override;
  std::string Detail(const Main& main, double factor) const override;
  bool EffectIsCompleted(const Main& main) const override;
  void Highlight(const Main& main, Highlights& highlights, bool positive) const override;
  void CalculateExceptForValue(Main& main, double amount) const override;
  std::optional<double> WholeAmount_Sum(const Main& main) const override;
  std::optional<double> WholeAmount_Max(const Main& main) const override;

  const ::ResourceId ResourceId;

 private:
  bool _toShowCurrentValue;
};

struct Research_BulkDealing : Bulk_Dealing {
  Research_BulkDealing(::AllyId ally, double value, bool isCurrentShown, bool isShown);

  bool CanPurchase(const Main& main, double factor) const override;
  std::string Detail(const Main& main, double factor) const override;
  bool EffectIsCompleted(const Main&) const override { return true; }
  void CalculateExceptForValue(Main& main, double amount) const override;
  std::optional<double> WholeAmount_Sum(const Main& main) const override;

  const ::AllyId AllyId;

 private:
  bool _toShowCurrentValue;
};

// A cost that is paid with the research on several allies, in their order. Its value is positive.
struct AnyResearchCost_BulkDealing : Bulk_Dealing {
  explicit AnyResearchCost_BulkDealing(std::vector<AllyId> allyIds);

  bool CanPurchase(const Main& main, double factor) const override;
  std::string Detail(const Main& main, double factor) const override;
  bool EffectIsCompleted(const Main&) const override { return false; }
  void CalculateExceptForValue(Main& main, double amount) const override;
  std::optional<double> WholeAmount_Sum(const Main& main) const override { return WholeValue(main); }

  double WholeValue(const Main& main) const;

 private:
  std::vector<AllyId> _allyIds;
};

// The cost of summoning another "You": destiny, or fate once `S.unlockFateSummoning` is set.
struct YousBulkDealing : Bulk_Dealing {
  YousBulkDealing();

  bool CanPurchase(const Main& main, double factor) const override;
  std::string Detail(const Main& main, double factor) const override;
  bool EffectIsCompleted(const Main& main) const override;
  void Highlight(const Main& main, Highlights& highlights, bool positive) const override;
  void CalculateExceptForValue(Main& main, double amount) const override;
  std::optional<double> WholeAmount_Sum(const Main& main) const override;
  std::optional<double> WholeAmount_Max(const Main& main) const override;
  double GetValue(const Main& main) const override { return Active(main).Value; }

 private:
  const CurrentResource_BulkDealing& Active(const Main& main) const;

  CurrentResource_BulkDealing _destinyDealing, _fateDealing;
};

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
