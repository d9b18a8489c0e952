/*
 * Tests, applies and describes lists of costs and rewards by asking the dealings in turn and
 * joining their answers. The caller's factor goes through Multiplier first, so a dealing can opt
 * out of it. Where affordability is at stake, AllCosts also adds up costs on the same stock, since
 * dealings that can be paid singly may be too much together. Applying a list tests nothing, so
 * CanPurchase or WhyNot has to come first; ReasonOf turns the Obstacle from WhyNot into a
 * sentence.
 */
#include "game/dealings/Dealing.h"

#include <algorithm>
#include <cmath>
#include <vector>

#include "game/conditions/Condition.h"
#include "game/texts/Colors.h"
#include "game/texts/Texts.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/SentenceKind.h"

namespace {

// `iteration` is multiplied outside this function, so that it also repeats dealings that ignore
// the factor: with factor 5 and iteration 3, a normal dealing gets 15 and one without
// MultiplierWorks gets 3.
double Multiplier(const IDealing& dealing, double factor) { return dealing.MultiplierWorks ? factor : 1; }

using Stock = Normal_Dealing::Stock;

// Calls `isFine` for each stock that the list takes from, with the sum of the costs. Returns false as soon as
// `isFine` does.
template <class IsFine>
bool AllCosts(const std::vector<DealingPtr>& dealings, const Main& main, double factor, double iteration,
              const IsFine& isFine) {
  const auto costOf = [&](const DealingPtr& dealing) {
    auto stock = dealing->GetStock(main, Multiplier(*dealing, factor) * iteration);
    // Written as a negation so that a NaN change counts as a cost too: it then fails IsCovered
    // instead of being passed over as a reward.
    return stock && !(stock->change >= 0) ? stock : std::nullopt;
  };
  for (auto dealing = dealings.begin(); dealing != dealings.end(); ++dealing) {
    auto cost = costOf(*dealing);
    if (!cost) continue;
    const auto isSame = [&](const std::optional<Stock>& other) { return other && other->id == cost->id; };
    // The first dealing on a stock has already added up the later ones. For costs of 20 gold, 5
    // wood and 30 gold, `isFine` gets 50 gold, then 5 wood, and the third dealing is skipped here.
    if (std::any_of(dealings.begin(), dealing, [&](const DealingPtr& one) { return isSame(costOf(one)); }))
      continue;
    for (auto next = dealing + 1; next != dealings.end(); ++next) {
      if (const auto other = costOf(*next); isSame(other)) cost->change += other->change;
    }
    if (!isFine(*cost)) return false;
  }
  return true;
}

bool IsCovered(const Stock& cost) { return cost.owned + cost.change >= 0; }

// How often the stock covers the change; 0 for NaN.
double Times(double stock, double change) {
  // The change of a cost is below 0, hence the minus: a stock of 100 and a change of -20 give 5.
  const double times = stock / -change;
  return std::isnan(times) ? 0 : times;
}

// A line for each dealing that is shown. Those for which `isFine` returns false are in the colour for
// negative texts.
template <class IsFine>
std::string Lines(const std::vector<DealingPtr>& dealings, const Main& main, double factor,
                  std::string_view separator, const IsFine& isFine) {
  std::string text;
  for (const DealingPtr& dealing : dealings) {
    if (!dealing->toDisplay) continue;
    const std::string line = dealing->Detail(main, Multiplier(*dealing, factor));
    if (line.empty()) continue;
    if (!text.empty()) text += separator;
    // Called once for each line that is written, in list order. CostDetail relies on this, as its
    // `isFine` takes each cost off the remaining stock.
    if (isFine(*dealing))
      text += line;
    else
      text.append(Negative_colorcode_in_popup(main)).append(line) += "</color>";
  }
  return text;
}

}  // namespace

bool DealingList::CanPurchase(const Main& main, double factor, double iteration) const {
  const bool each = std::ranges::all_of(_dealings, [&](const DealingPtr& dealing) {
    return dealing->CanPurchase(main, Multiplier(*dealing, factor) * iteration);
  });
  // With 50 gold, two costs of 30 each pass the test above, but their sum of 60 doesn't. A single
  // dealing needs no sum.
  return each && (_dealings.size() < 2 || AllCosts(_dealings, main, factor, iteration, IsCovered));
}

void DealingList::Calculate(Main& main, IEffectDealingSummary& destination, double factor,
                            double iteration) const {
  for (const DealingPtr& dealing : _dealings)
    dealing->Calculate(main, destination, Multiplier(*dealing, factor) * iteration);
}

void DealingList::CalculateInThePast(Main& main, IEffectDealingSummary& destination, double factor) const {
  for (const DealingPtr& dealing : _dealings) {
    if (dealing->ToCalculateEverytime()) dealing->Calculate(main, destination, Multiplier(*dealing, factor));
  }
}

void DealingList::CalculateInThePast(Main& main, IEffectDealingSummary& destination, double factor,
                                     Replay only, double iteration) const {
  for (const DealingPtr& dealing : _dealings) {
    if (dealing->ReplayedFor() == only)
      dealing->Calculate(main, destination, Multiplier(*dealing, factor) * iteration);
  }
}

void DealingList::CalculateOnlyMemoryThings(Main& main, IEffectDealingSummary& destination,
                                            double factor) const {
  // Replay::Never marks the saved effects, so this and the CalculateInThePast without a filter
  // apply each dealing once between them.
  CalculateInThePast(main, destination, factor, Replay::Never);
}

bool DealingList::EffectIsCompleted(const Main& main) const {
  // True for an empty list, which is why WhyNot asks Empty first.
  return std::ranges::all_of(_dealings,
                             [&](const DealingPtr& dealing) { return dealing->EffectIsCompleted(main); });
}

double DealingList::HowManyCanPurchase_Min(const Main& main, double factor) const {
  double fewest = Normal_Dealing::Unlimited;
  for (const DealingPtr& dealing : _dealings)
    fewest = std::min(fewest, dealing->HowManyCanPurchase(main, Multiplier(*dealing, factor)));
  // The callback always returns true so that the walk reaches every stock. With 100 gold and costs
  // of 20 and 30, the sum of 50 lowers the result to 2.
  AllCosts(_dealings, main, factor, 1, [&](const Stock& cost) {
    fewest = std::min(fewest, Times(cost.owned, cost.change));
    return true;
  });
  // The division may be rounded up: 0.9 / 0.3 is 3, but three times 0.3 may be more than 0.9.
  const double whole = std::floor(fewest);
  // Tries the whole count with the real costs and returns one less if they aren't covered.
  // Otherwise the result keeps its fraction, such as 2.5. Below 1 there is no whole purchase to
  // try.
  return whole < 1 || AllCosts(_dealings, main, factor, whole, IsCovered) ? fewest : whole - 1;
}

double DealingList::HowManyCanPurchaseIfMax(const Main& main, double factor) const {
  double fewest = Normal_Dealing::Unlimited;
  for (const DealingPtr& dealing : _dealings)
    fewest = std::min(fewest, dealing->HowManyCanPurchaseIfMax(main, Multiplier(*dealing, factor)));
  if (_dealings.size() < 2) return fewest;  // only several can take from one stock
  AllCosts(_dealings, main, factor, 1, [&](const Stock& cost) {
    fewest = std::min(fewest, Times(cost.max, cost.change));
    return true;
  });
  return fewest;
}

std::optional<AnyId> DealingList::FirstMissing(const Main& main, double factor) const {
  // Each dealing is tested alone, so callers must expect nullopt even for a list that can't be
  // paid, as with two costs of 30 on a stock of 50.
  for (const DealingPtr& dealing : _dealings) {
    const auto stock = dealing->GetStock(main, Multiplier(*dealing, factor));
    if (stock && !dealing->CanPurchase(main, Multiplier(*dealing, factor))) return stock->id;
  }
  return std::nullopt;
}

std::string DealingList::ProgressDetail(const Main& main, double factor, std::string_view separator) const {
  return Lines(_dealings, main, factor, separator, [](const Normal_Dealing&) { return true; });
}

std::string DealingList::CostDetail(const Main& main, double factor, std::string_view separator) const {
  // The stock that is left after the lines above.
  std::vector<Stock> left;
  return Lines(_dealings, main, factor, separator, [&](const Normal_Dealing& dealing) {
    const double multiplier = Multiplier(dealing, factor);
    const auto stock = dealing.GetStock(main, multiplier);
    if (!stock || stock->change >= 0) return dealing.CanPurchase(main, multiplier);
    auto same = std::ranges::find(left, stock->id, &Stock::id);
    if (same == left.end()) same = left.insert(same, *stock);
    // The stock may go below 0 and stays there: with 50 gold, costs of 30, 30 and 10 leave 20, -10
    // and -20, so the last two are coloured.
    return (same->owned += stock->change) >= 0;
  });
}

void DealingList::Highlight(const Main& main, Highlights& highlights, bool positive) const {
  for (const DealingPtr& dealing : _dealings) dealing->Highlight(main, highlights, positive);
}

std::string ReasonOf(const Main& main, const Obstacle& obstacle) {
  if (obstacle.kind == Obstacle::Lack) return Sentence(DomainSentence::Resource_Lack_Announce);
  if (obstacle.kind == Obstacle::Full) return Sentence(DomainSentence::Resource_Max_Announce);
  // An Obstacle of kind Other may come without a condition, when the effect can't be applied; the
  // general text is used then.
  const std::string needs = obstacle.condition ? obstacle.condition->Detail(main) : std::string();
  return needs.empty() ? Name(Word("notAvailable")) : Name(DomainOther::require_colon) + needs;
}

Obstacle WhyNot(const Main& main, const ConditionList& restrictions) {
  const IDetailedCondition* const unmet = restrictions.FirstUnmet(main);
  return unmet ? Obstacle{.kind = Obstacle::Other, .condition = unmet} : Obstacle();
}

Obstacle WhyNot(const Main& main, const DealingList& cost, double costFactor, const DealingList& effect,
                double effectFactor, double iteration) {
  if (!cost.CanPurchase(main, costFactor, iteration))
    return {Obstacle::Lack, cost.FirstMissing(main, costFactor)};
  // Asked before CanPurchase of the effect, so that a reward that is both full and not applicable
  // is reported as Full.
  if (!effect.Empty() && effect.EffectIsCompleted(main)) return {Obstacle::Full};
  return {effect.CanPurchase(main, effectFactor, iteration) ? Obstacle::None : Obstacle::Other};
}
