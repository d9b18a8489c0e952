#pragma once

#include "game/dealings/Dealing.h"
#include "kinds/generated/Ids.h"

// Costs and rewards of resources (gold, wood) and of permanent resources (chests, tickets, rubies).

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
  const bool becomeFalseWhenCompleted;  // the reward has no effect while the resource is full
  bool ToFloor = false;                 // rounds the amount down

 private:
  double Amount(double factor) const;
};

// Experience as a side effect: an action stops when its other rewards are full.
struct Exp_Dealing : CurrentResource_Dealing {
  explicit Exp_Dealing(double value);
  bool EffectIsCompleted(const Main&) const override { return true; }
};

// Experience as the aim of an action, which never stops because resources are full.
struct ExpNotStopDealing : CurrentResource_Dealing {
  explicit ExpNotStopDealing(double value);
};

// The amount in costs and rewards ("-20"), and the stock with its limit (" (150 / 500)").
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

// Research on an ally, as a cost or a reward.
struct Research_Dealing : Normal_Dealing {
  Research_Dealing(AllyId kind, double value, bool toShowCurrentValue, bool isShown);
  bool CanPurchase(const Main& main, double factor) const override;
  void Calculate(Main& main, IEffectDealingSummary& destination, double factor) const override;
  std::string Detail(const Main& main, double factor) const override;
  bool EffectIsCompleted(const Main&) const override { return false; }
  std::optional<Stock> GetStock(const Main& main, double factor) const override;

 private:
  AllyId _kind;
  double _value;
  bool _toShowCurrentValue;
};
