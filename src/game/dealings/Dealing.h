#pragma once

#include <limits>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "kinds/Id.h"

struct Main;
struct IEffectDealingSummary;
class Highlights;

// One line of a price or of a reward: twenty coins less, fifty more room in the purse, a new friend. A cost
// is a dealing with a negative amount. Dealings are made once, with the content, and keep no state; all that
// they change lies in the running game.
//
// `factor` is how many times it takes effect: the number of purchases, or the share of a second for work that
// goes on all the time.
struct IDealing {
  virtual ~IDealing() = default;

  // Applying it `factor` times is possible now; for a cost: the stock suffices.
  virtual bool CanPurchase(const Main& main, double factor) const = 0;
  // Lasting effects on the game's numbers are written down in `destination`.
  virtual void Calculate(Main& main, IEffectDealingSummary& destination, double factor) const = 0;
  virtual std::string Detail(const Main& main, double factor) const = 0;
  // The reward can no longer take effect, for example since its resource is full.
  virtual bool EffectIsCompleted(const Main& main) const = 0;
  // Marks what it touches in the resource list while its owner is pointed at.
  virtual void Highlight(const Main&, Highlights&, bool /*positive*/) const {}

  bool toDisplay = true;        // false: it works, and no text mentions it
  bool MultiplierWorks = true;  // false: always applied once, whatever the list's factor
};

struct Normal_Dealing : IDealing {
  static constexpr double Unlimited = std::numeric_limits<int>::max();

  // How many times it can be applied until it can't be paid or has no effect any more; and the same as if
  // every stock were full.
  virtual double HowManyCanPurchase(const Main&, double /*factor*/) const { return Unlimited; }
  virtual double HowManyCanPurchaseIfMax(const Main&, double /*factor*/) const { return Unlimited; }

  // What a cost takes from: several costs on one stock have to be covered together.
  struct Stock {
    AnyId id;
    double owned;
    double max;     // the most there can be; infinite for what has no limit
    double change;  // below 0 for a cost
  };
  virtual std::optional<Stock> GetStock(const Main&, double /*factor*/) const { return std::nullopt; }

  // Effects that live in memory are applied again at every start: for the clears of this life only, or for
  // those of all lives.
  enum class Replay { Never, ThisRun, ThePast };
  virtual Replay ReplayedFor() const { return Replay::Never; }
  bool ToCalculateEverytime() const { return ReplayedFor() != Replay::Never; }
};

using DealingPtr = std::shared_ptr<const Normal_Dealing>;

// A price or a reward as a whole. A list is paid as a whole or not at all: two costs on one resource are
// tested together, and what is tested is exactly what is paid.
//
// `iteration` repeats the whole list, also what doesn't care for the factor.
class DealingList {
 public:
  using Replay = Normal_Dealing::Replay;

  DealingList() = default;
  explicit DealingList(std::vector<DealingPtr> dealings) : _dealings(std::move(dealings)) {}

  bool Empty() const { return _dealings.empty(); }
  const std::vector<DealingPtr>& GetContents() const { return _dealings; }
  void Add(DealingPtr dealing) { _dealings.push_back(std::move(dealing)); }

  bool CanPurchase(const Main& main, double factor, double iteration = 1) const;
  // Doesn't ask whether it may: test first.
  void Calculate(Main& main, IEffectDealingSummary& destination, double factor, double iteration = 1) const;
  // At a start: only what lives in memory and must be applied again.
  void CalculateInThePast(Main& main, IEffectDealingSummary& destination, double factor) const;
  void CalculateInThePast(Main& main, IEffectDealingSummary& destination, double factor, Replay only,
                          double iteration = 1) const;
  // The rest of it.
  void CalculateOnlyMemoryThings(Main& main, IEffectDealingSummary& destination, double factor) const;
  bool EffectIsCompleted(const Main& main) const;
  double HowManyCanPurchase_Min(const Main& main, double factor) const;
  double HowManyCanPurchaseIfMax(const Main& main, double factor) const;

  std::string ProgressDetail(const Main& main, double factor, std::string_view separator) const;
  // The same, with those that can't be paid now in the colour of trouble.
  std::string CostDetail(const Main& main, double factor, std::string_view separator) const;
  void Highlight(const Main& main, Highlights& highlights, bool positive) const;

 private:
  std::vector<DealingPtr> _dealings;
};
