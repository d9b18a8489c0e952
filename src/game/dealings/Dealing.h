#pragma once

#include <limits>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

struct Main;
struct IEffectDealingSummary;
class Highlights;

// One line of a price or of a reward: twenty coins less, fifty more room in the purse, a new friend. A cost
// is a dealing with a negative amount. Dealings are made once, with the content, and keep no state; all that
// they change lies in the running game.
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
  virtual void Highlight(Highlights&, bool /*positive*/) const {}

  bool toDisplay = true;              // false: it works, and no text mentions it
  bool MultiplierWorks = true;        // false: always applied once, whatever the list's factor
  bool ToCalculateEverytime = false;  // its effect lives in memory and is applied again at every start
};

struct Normal_Dealing : IDealing {
  static constexpr double Unlimited = std::numeric_limits<int>::max();

  // How many times it can be applied until it can't be paid or has no effect any more; and the same as if
  // every stock were full.
  virtual double HowManyCanPurchase(const Main&, double /*factor*/) const { return Unlimited; }
  virtual double HowManyCanPurchaseIfMax(const Main&, double /*factor*/) const { return Unlimited; }
};

using DealingPtr = std::shared_ptr<const Normal_Dealing>;

// A price or a reward as a whole. A list is paid as a whole or not at all: two costs on one resource are
// tested together, and what is tested is exactly what is paid.
class DealingList {
 public:
  DealingList() = default;
  explicit DealingList(std::vector<DealingPtr> dealings) : _dealings(std::move(dealings)) {}

  bool Empty() const { return _dealings.empty(); }
  const std::vector<DealingPtr>& GetContents() const { return _dealings; }
  void Add(DealingPtr dealing) { _dealings.push_back(std::move(dealing)); }

  bool CanPurchase(const Main& main, double factor) const;
  void Calculate(Main& main, IEffectDealingSummary& destination, double factor) const;
  // Only what lives in memory and must be applied again at a start, or only the rest.
  void CalculateInThePast(Main& main, IEffectDealingSummary& destination, double factor) const;
  bool EffectIsCompleted(const Main& main) const;
  double HowManyCanPurchase_Min(const Main& main, double factor) const;
  double HowManyCanPurchaseIfMax(const Main& main, double factor) const;

  std::string ProgressDetail(const Main& main, double factor, std::string_view separator) const;
  // The same, with those that can't be paid now in the colour of trouble.
  std::string CostDetail(const Main& main, double factor, std::string_view separator) const;
  void Highlight(Highlights& highlights, bool positive) const;

 private:
  std::vector<DealingPtr> _dealings;
};
