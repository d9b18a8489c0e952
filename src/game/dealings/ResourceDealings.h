#pragma once

#include "game/dealings/Dealing.h"
#include "kinds/generated/Ids.h"

// Prices and rewards in gold, wood, courage, and in what outlasts a life: chests, tickets, rubies.

struct CurrentResource_Dealing : Normal_Dealing {
  CurrentResource_Dealing(::ResourceId resource, double value, bool isCurrentShown = true,
                          bool isShown = true, bool isCompletable = true);

  bool CanPurchase(const Main& main, double factor) const override;
  void Calculate(Main& main, IEffectDealingSummary& destination, double factor) const override;
  std::string Detail(const Main& main, double factor) const override;
  bool EffectIsCompleted(const Main& main) const override;
  double HowManyCanPurchase(const Main& main, double factor) const override;
  double HowManyCanPurchaseIfMax(const Main& main, double factor) const override;
  void Highlight(const Main& main, Highlights& highlights, bool positive) const override;
  std::optional<Stock> GetStock(const Main& main, double factor) const override;

  const ::ResourceId ResourceId;
  const double Value;
  const bool toShowCurrentValue;
  const bool becomeFalseWhenCompleted;  // a reward: pointless once the resource is full
  bool ToFloor = false;                 // only whole numbers are given

 private:
  double Amount(double factor) const;
};

// Experience, as a reward among others: it is no reason to go on when all else is full.
struct Exp_Dealing : CurrentResource_Dealing {
  explicit Exp_Dealing(double value);
  bool EffectIsCompleted(const Main&) const override { return true; }
};

// Experience as the aim: never enough of it.
struct ExpNotStopDealing : CurrentResource_Dealing {
  explicit ExpNotStopDealing(double value);
};

// "-20" as prices and rewards write it, and " (150 / 500)" for what there is.
std::string AmountText(const Main& main, ResourceId resource, double amount);
std::string StockText(const Main& main, ResourceId resource);

struct PermanentRsc_Dealing : Normal_Dealing {
  enum class Format { Plain, Signed, Thousands };

  PermanentRsc_Dealing(PermanentResourceId resource, double value, bool isCurrentShown,
                       Format format = Format::Plain);

  bool CanPurchase(const Main& main, double factor) const override;
  void Calculate(Main& main, IEffectDealingSummary& destination, double factor) const override;
  std::string Detail(const Main& main, double factor) const override;
  bool EffectIsCompleted(const Main&) const override { return false; }
  std::optional<Stock> GetStock(const Main& main, double factor) const override;

  const PermanentResourceId kind;
  const double addValue;
  const bool toShowCurrentValue;
  const Format ArgumentToString;
};
