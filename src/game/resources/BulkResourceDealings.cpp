/*
 * Checks, pays, grants and describes amounts of resources and ally research for many levels in one
 * go. CanPurchase scales the value by a factor, whereas CalculateExceptForValue receives the
 * finished amount and applies it without looking at the value. A negative value is a cost, except
 * in AnyResearchCost_BulkDealing, whose positive value is compared with the sum over its allies.
 * YousBulkDealing owns two resource dealings and forwards its calls to the one that is active at
 * that moment.
 */
#include "game/resources/BulkResourceDealings.h"

#include <algorithm>
#include <cmath>

#include "game/Main.h"
#include "game/notices/Highlights.h"
#include "game/resources/ResourceDealings.h"
#include "game/resources/Resources.h"
#include "game/texts/Texts.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/SentenceKind.h"

namespace {

std::string ResearchOf(const std::string& ally) { return Sentence(DomainSentence::XXX_research, ally); }

}  // namespace

CurrentResource_BulkDealing::CurrentResource_BulkDealing(::ResourceId resource, double value,
                                                         bool isCurrentShown, bool isShown)
    : Bulk_Dealing(value), ResourceId(resource), _toShowCurrentValue(isCurrentShown) {
  toDisplay = isShown;
}

bool CurrentResource_BulkDealing::CanPurchase(const Main& main, double factor) const {
  const Resource& resource = (*main.resources)[ResourceId];
  // With a value of -20 and a factor of 3, AtOnce() must be at least 60. The second test matters
  // for gains: a gain of 60 must be no larger than the limit, whatever is in stock already.
  return resource.AtOnce() + Value * factor >= 0 && resource.Max() >= Value * factor;
}

void CurrentResource_BulkDealing::CalculateExceptForValue(Main& main, double amount) const {
  (*main.resources)[ResourceId].AddValue(amount);
}

std::string CurrentResource_BulkDealing::Detail(const Main& main, double factor) const {
  return Name(ResourceId) + " : " + AmountText(main, ResourceId, Value * factor) +
         (_toShowCurrentValue ? StockText(main, ResourceId) : "");
}

bool CurrentResource_BulkDealing::EffectIsCompleted(const Main& main) const {
  return (*main.resources)[ResourceId].IsCapped();
}

void CurrentResource_BulkDealing::Highlight(const Main&, Highlights& highlights, bool positive) const {
  highlights.ApplyResource(ResourceId, positive);
}

std::optional<double> CurrentResource_BulkDealing::WholeAmount_Sum(const Main& main) const {
  return (*main.resources)[ResourceId].Available();
}

Research_BulkDealing::Research_BulkDealing(::AllyId ally, double value, bool isCurrentShown, bool isShown)
    : Bulk_Dealing(value), AllyId(ally), _toShowCurrentValue(isCurrentShown) {
  toDisplay = isShown;
}

bool Research_BulkDealing::CanPurchase(const Main& main, double factor) const {
  return main.S.research_ally[AllyId] + Value * factor >= 0;
}

void Research_BulkDealing::CalculateExceptForValue(Main& main, double amount) const {
  double& research = main.S.research_ally[AllyId];
  // Not a number would pass through std::max and stay in the stock, so it is dropped. The floor
  // turns 3 - 5 into 0.
  if (!std::isnan(amount)) research = std::max(research + amount, 0.0);
}

std::string Research_BulkDealing::Detail(const Main& main, double factor) const {
  std::string text =
      ResearchOf(Name(AllyId)) + " : " + main.numbers.tDigit(Value * factor, {.decimal_point = 1});
  if (_toShowCurrentValue)
    text += " (" +
            main.numbers.tDigit(main.S.research_ally[AllyId], {.decimal_point = 1, .toRoundDown = true}) +
            ')';
  return text;
}

std::optional<double> Research_BulkDealing::WholeAmount_Sum(const Main& main) const {
  return main.S.research_ally[AllyId];
}

AnyResearchCost_BulkDealing::AnyResearchCost_BulkDealing(std::vector<AllyId> allyIds)
    : Bulk_Dealing(1), _allyIds(std::move(allyIds)) {}

double AnyResearchCost_BulkDealing::WholeValue(const Main& main) const {
  double sum = 0;
  for (AllyId ally : _allyIds) sum += main.S.research_ally[ally];
  return sum;
}

bool AnyResearchCost_BulkDealing::CanPurchase(const Main& main, double factor) const {
  // Both sides are positive here, unlike in the other dealings: research of 4, 0 and 8 covers a
  // cost of 12 but not of 13.
  return WholeValue(main) >= Value * factor;
}

void AnyResearchCost_BulkDealing::CalculateExceptForValue(Main& main, double amount) const {
  // `amount` is what remains to be paid. For 10 with stocks of 4, 0 and 8, the first pays 4, the
  // second is skipped, and the third pays 6 and keeps 2.
  for (AllyId ally : _allyIds) {
    double& research = main.S.research_ally[ally];
    const double paid = std::min(amount, research);
    // Written as a negation so that it also skips when `paid` is not a number, besides a settled
    // cost or an empty stock.
    if (!(paid > 0)) continue;
    research -= paid;
    amount -= paid;
  }
}

std::string AnyResearchCost_BulkDealing::Detail(const Main& main, double) const {
  std::string text = Name(DomainOther::greed_cost) + '\n';
  for (AllyId ally : _allyIds) {
    text += ResearchOf(main.S.obtained_ally[ally] ? Name(ally) : "???") + " : " +
            main.numbers.tDigit(main.S.research_ally[ally], {.toRoundDown = true}) + '\n';
  }
  return text + Name(DomainOther::Total) + " : " +
         main.numbers.tDigit(WholeValue(main), {.toRoundDown = true}) + '\n';
}

// The -1 of the base isn't what GetValue returns, since that is overridden. A factor of 1000 costs
// 1000 destiny, or 0.004 fate.
YousBulkDealing::YousBulkDealing()
    : Bulk_Dealing(-1),
      _destinyDealing(ResourceKind::destiny, -1, true, true),
      _fateDealing(ResourceKind::fate, -4e-6, true, true) {}

const CurrentResource_BulkDealing& YousBulkDealing::Active(const Main& main) const {
  // The flag is read on each call, so an amount for CalculateExceptForValue must be worked out
  // under the same state of the flag; the two currencies differ in scale.
  return main.S.unlockFateSummoning ? _fateDealing : _destinyDealing;
}
bool YousBulkDealing::CanPurchase(const Main& main, double factor) const {
  return Active(main).CanPurchase(main, factor);
}
std::string YousBulkDealing::Detail(const Main& main, double factor) const {
  return Active(main).Detail(main, factor);
}
bool YousBulkDealing::EffectIsCompleted(const Main& main) const {
  return Active(main).EffectIsCompleted(main);
}
void YousBulkDealing::Highlight(const Main& main, Highlights& highlights, bool positive) const {
  Active(main).Highlight(main, highlights, positive);
}
void YousBulkDealing::CalculateExceptForValue(Main& main, double amount) const {
  Active(main).CalculateExceptForValue(main, amount);
}
std::optional<double> YousBulkDealing::WholeAmount_Sum(const Main& main) const {
  return Active(main).WholeAmount_Sum(main);
}
