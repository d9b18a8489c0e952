/*
 * Gives bulk purchases one interface for testing, applying and describing a cost or gain of
 * resources or ally research. The factor passed to CanPurchase scales the value, while the amount
 * passed to CalculateExceptForValue is already the total. The dealings hold only ids, values and
 * display settings; the stocks are read from and written to Main, so one dealing can be applied
 * repeatedly.
 */
#pragma once

#include <optional>
#include <vector>

#include "game/dealings/BulkDealing.h"
#include "kinds/generated/Ids.h"

// Costs and gains for many levels at once, of resources and of research on allies.

struct CurrentResource_BulkDealing : Bulk_Dealing {
  CurrentResource_BulkDealing(::ResourceId resource, double value, bool isCurrentShown, bool isShown);

  bool CanPurchase(const Main& main, double factor) const override;
  std::string Detail(const Main& main, double factor) const override;
  bool EffectIsCompleted(const Main& main) const override;
  void Highlight(const Main& main, Highlights& highlights, bool positive) const override;
  void CalculateExceptForValue(Main& main, double amount) const override;
  std::optional<double> WholeAmount_Sum(const Main& main) const override;

  const ::ResourceId ResourceId;

 private:
  bool _toShowCurrentValue;
};

struct Research_BulkDealing : Bulk_Dealing {
  Research_BulkDealing(::AllyId ally, double value, bool isCurrentShown, bool isShown);

  bool CanPurchase(const Main& main, double factor) const override;
  std::string Detail(const Main& main, double factor) const override;
  // Research has no limit here, yet this reports completion at all times, unlike Research_Dealing,
  // so research alone never counts as an effect still to come.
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
  // No ally should be listed twice: WholeValue would count its research twice, though it can be
  // paid only once.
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
  // Callers must see the price in the active currency, not the -1 given to the base.
  double GetValue(const Main& main) const override { return Active(main).Value; }

 private:
  const CurrentResource_BulkDealing& Active(const Main& main) const;

  // Both exist from the start, and Active picks one for each call.
  CurrentResource_BulkDealing _destinyDealing, _fateDealing;
};
