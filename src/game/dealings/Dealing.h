#pragma once

#include <functional>
#include <limits>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "kinds/Id.h"

class ConditionList;
class Highlights;
struct IDetailedCondition;
struct IEffectDealingSummary;
struct Main;

// An item of a cost or a reward: 20 gold less, a limit raised by 50, a new ally. A cost has a negative
// amount. Dealings are made once, with the content, and have no state; they change the running game.
//
// `factor` multiplies the amount: the number of purchases, or the seconds for costs and effects of work.
struct IDealing {
  virtual ~IDealing() = default;

  // Whether it can be applied `factor` times now; for a cost, whether it can be paid.
  virtual bool CanPurchase(const Main& main, double factor) const = 0;
  // Applies it. Lasting effects on stats are added to `destination`.
  virtual void Calculate(Main& main, IEffectDealingSummary& destination, double factor) const = 0;
  virtual std::string Detail(const Main& main, double factor) const = 0;
  // Whether the reward has no effect now, for example since its resource is full.
  virtual bool EffectIsCompleted(const Main& main) const = 0;
  // Adds the resources that it changes.
  virtual void Highlight(const Main&, Highlights&, bool /*positive*/) const {}

  bool toDisplay = true;        // false: not mentioned in texts
  bool MultiplierWorks = true;  // false: the factor of the list is ignored
};

struct Normal_Dealing : IDealing {
  static constexpr double Unlimited = std::numeric_limits<int>::max();

  // How often it can be applied until it can't be paid or has no effect any more. The second function assumes
  // that all resources are full.
  virtual double HowManyCanPurchase(const Main&, double /*factor*/) const { return Unlimited; }
  virtual double HowManyCanPurchaseIfMax(const Main&, double /*factor*/) const { return Unlimited; }

  // The stock that a cost is paid from. A list adds up its costs on the same stock.
  struct Stock {
    AnyId id;
    double owned;
    double max;     // infinite: no limit
    double change;  // below 0 for a cost
  };
  virtual std::optional<Stock> GetStock(const Main&, double /*factor*/) const { return std::nullopt; }

  // Whether the effect is not saved but applied again after each load: for the clears of this life, or for
  // those of all lives.
  enum class Replay { Never, ThisRun, ThePast };
  virtual Replay ReplayedFor() const { return Replay::Never; }
  bool ToCalculateEverytime() const { return ReplayedFor() != Replay::Never; }
};

using DealingPtr = std::shared_ptr<const Normal_Dealing>;

// A reward made of functions. It can always be given and always has an effect.
struct Free_Dealing : Normal_Dealing {
  using Action = std::function<void(Main&, double factor)>;
  using Words = std::function<std::string(const Main&, double factor)>;

  Free_Dealing(Action CalculateAction, Words Explanation, bool isShown)
      : _CalculateAction(std::move(CalculateAction)), _Explanation(std::move(Explanation)) {
    toDisplay = isShown;
  }
  bool CanPurchase(const Main&, double) const override { return true; }
  void Calculate(Main& main, IEffectDealingSummary&, double factor) const override {
    _CalculateAction(main, factor);
  }
  std::string Detail(const Main& main, double factor) const override {
    return _Explanation ? _Explanation(main, factor) : std::string();
  }
  bool EffectIsCompleted(const Main&) const override { return false; }

 private:
  Action _CalculateAction;
  Words _Explanation;
};

// All items of a cost or a reward. Costs can only be paid together; two costs on one resource are added up
// for the test.
//
// `iteration` repeats the whole list, also dealings that ignore the factor.
class DealingList {
 public:
  using Replay = Normal_Dealing::Replay;

  DealingList() = default;
  explicit DealingList(std::vector<DealingPtr> dealings) : _dealings(std::move(dealings)) {}

  bool Empty() const { return _dealings.empty(); }
  const std::vector<DealingPtr>& GetContents() const { return _dealings; }
  void Add(DealingPtr dealing) { _dealings.push_back(std::move(dealing)); }

  bool CanPurchase(const Main& main, double factor, double iteration = 1) const;
  // Applies all dealings. Call CanPurchase first: this doesn't check it.
  void Calculate(Main& main, IEffectDealingSummary& destination, double factor, double iteration = 1) const;
  // After a load: applies only the dealings that are not saved.
  void CalculateInThePast(Main& main, IEffectDealingSummary& destination, double factor) const;
  void CalculateInThePast(Main& main, IEffectDealingSummary& destination, double factor, Replay only,
                          double iteration = 1) const;
  // Applies only the others.
  void CalculateOnlyMemoryThings(Main& main, IEffectDealingSummary& destination, double factor) const;
  bool EffectIsCompleted(const Main& main) const;
  double HowManyCanPurchase_Min(const Main& main, double factor) const;
  double HowManyCanPurchaseIfMax(const Main& main, double factor) const;
  std::optional<AnyId> FirstMissing(const Main& main,
                                    double factor) const;  // the first stock that is too low

  std::string ProgressDetail(const Main& main, double factor, std::string_view separator) const;
  // The same; costs that can't be paid now are in the colour for negative texts.
  std::string CostDetail(const Main& main, double factor, std::string_view separator) const;
  void Highlight(const Main& main, Highlights& highlights, bool positive) const;

 private:
  std::vector<DealingPtr> _dealings;
};

// Why something can't be done now.
struct Obstacle {
  enum Kind { None, Lack, Full, Other } kind = None;
  std::optional<AnyId> missing = {};              // what the cost lacks
  const IDetailedCondition* condition = nullptr;  // that isn't met
  explicit operator bool() const { return kind != None; }
};

// A sentence for the log.
std::string ReasonOf(const Main& main, const Obstacle& obstacle);

Obstacle WhyNot(const Main& main, const ConditionList& restrictions);

// Can it be bought, and if not, why: the cost can be paid, the effect can be applied, and not all of it is
// full.
Obstacle WhyNot(const Main& main, const DealingList& cost, double costFactor, const DealingList& effect,
                double effectFactor, double iteration = 1);
