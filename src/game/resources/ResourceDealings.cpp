/*
 * Checks, applies and describes the costs and rewards of an action in resources, permanent
 * resources and ally research. The sign of the value gives the direction, negative for a cost and
 * positive for a reward, and a factor scales it at each call. For resources, the check, the
 * payment, the text and the reported stock all take their number from Amount, so they agree on
 * rounding. Permanent resources and research have no upper limit and are kept from falling below
 * zero. AmountText and StockText also serve the bulk dealings.
 */
#include "game/resources/ResourceDealings.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "engine/Text.h"
#include "game/content/rows/ResourceMasterData.h"
#include "game/Main.h"
#include "game/notices/Highlights.h"
#include "game/resources/Resources.h"
#include "game/texts/Texts.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/SentenceKind.h"

namespace {

constexpr double Infinity = std::numeric_limits<double>::infinity();

}  // namespace

CurrentResource_Dealing::CurrentResource_Dealing(::ResourceId resource, double value, bool isCurrentShown,
                                                 bool isShown, bool isCompletable)
    : ResourceId(resource),
      Value(value),
      toShowCurrentValue(isCurrentShown),
      becomeFalseWhenCompleted(isCompletable) {
  toDisplay = isShown;
}

// std::floor goes towards minus infinity, so with ToFloor a reward of 2.5 becomes 2 while a cost
// of -2.5 becomes -3.
double CurrentResource_Dealing::Amount(double factor) const {
  return ToFloor ? std::floor(Value * factor) : Value * factor;
}

bool CurrentResource_Dealing::CanPurchase(const Main& main, double factor) const {
  // Only the stock is tested: a stock of 10 allows -4 at a factor of 2.5, which leaves 0, and a
  // full resource doesn't block a reward.
  return (*main.resources)[ResourceId].GetValue() + Amount(factor) >= 0;
}

void CurrentResource_Dealing::Calculate(Main& main, IEffectDealingSummary&, double factor) const {
  (*main.resources)[ResourceId].AddValue(Amount(factor));
}

std::string AmountText(const Main& main, ResourceId resource, double amount) {
  const ResourceMasterData& data = (*main.resources)[resource].data;
  // With one decimal the threshold is max(0.001, 0.05) = 0.05, so 0.04 takes the format with up to
  // six decimals while 0.05 goes to tDigit. From three decimals on, 0.001 is the larger term.
  const int decimals = data.DecimalPoint.Current_deal;
  // With its normal decimals it would be "0.0".
  if (std::abs(amount) < std::max(0.001, 0.5 * std::pow(10, -decimals)))
    return FormatNumber(amount, "0.######");
  return main.numbers.tDigit(amount, {.decimal_point = decimals, .removeZero = !data.IsEnergy});
}

std::string StockText(const Main& main, ResourceId resource) {
  const Resource& stock = (*main.resources)[resource];
  std::string text = " (" + main.numbers.tDigit(stock.GetValue(), {.toRoundDown = true});
  if (stock.data.ToShow && stock.HasLimit())
    text += " / " + main.numbers.tDigit(stock.Max(), {.toRoundDown = true});
  return text + ')';
}

std::string CurrentResource_Dealing::Detail(const Main& main, double factor) const {
  return Name(ResourceId) + " : " + AmountText(main, ResourceId, Amount(factor)) +
         (toShowCurrentValue ? StockText(main, ResourceId) : "");
}

bool CurrentResource_Dealing::EffectIsCompleted(const Main& main) const {
  // A reward asks whether the resource is full, a cost whether it is empty; the sign of Value
  // tells them apart.
  return becomeFalseWhenCompleted && (*main.resources)[ResourceId].IsCompleted(Value >= 0);
}

double CurrentResource_Dealing::HowManyCanPurchase(const Main& main, double factor) const {
  const double amount = Value * factor;
  const Resource& resource = (*main.resources)[ResourceId];
  // The result isn't rounded: a stock of 50 and an amount of -20 give 2.5.
  if (amount < 0) return resource.GetValue() / -amount;
  return becomeFalseWhenCompleted ? resource.HowManyUntilItGetsFull(amount) : Infinity;
}

double CurrentResource_Dealing::HowManyCanPurchaseIfMax(const Main& main, double factor) const {
  const double amount = Value * factor;
  // Measures a cost against the limit instead of the stock: a limit of 500 and an amount of -20
  // give 25, even with an empty stock.
  return amount < 0 ? (*main.resources)[ResourceId].Max() / -amount : HowManyCanPurchase(main, factor);
}

void CurrentResource_Dealing::Highlight(const Main&, Highlights& highlights, bool positive) const {
  highlights.ApplyResource(ResourceId, positive);
}

std::optional<Normal_Dealing::Stock> CurrentResource_Dealing::GetStock(const Main& main,
                                                                       double factor) const {
  const Resource& resource = (*main.resources)[ResourceId];
  return Stock{ResourceId, resource.GetValue(), resource.Max(), Amount(factor)};
}

Exp_Dealing::Exp_Dealing(double value) : CurrentResource_Dealing(ResourceKind::exp, value, false) {}

// The last argument turns completion off: EffectIsCompleted is false in any state, and
// HowManyCanPurchase has no upper bound for a reward.
ExpNotStopDealing::ExpNotStopDealing(double value)
    : CurrentResource_Dealing(ResourceKind::exp, value, false, true, false) {}

PermanentRsc_Dealing::PermanentRsc_Dealing(PermanentResourceId resource, double value, bool isCurrentShown,
                                           Format format)
    : kind(resource), addValue(value), toShowCurrentValue(isCurrentShown), ArgumentToString(format) {}

bool PermanentRsc_Dealing::CanPurchase(const Main& main, double factor) const {
  return main.S.value_PermanentResource_act[kind] + addValue * factor >= 0;
}

void PermanentRsc_Dealing::Calculate(Main& main, IEffectDealingSummary&, double factor) const {
  const double amount = addValue * factor;
  double& stock = main.S.value_PermanentResource_act[kind];
  // A cost larger than the stock empties it. Not a number is left out, since std::max would return
  // it and it would stay in the stock.
  if (!std::isnan(amount)) stock = std::max(stock + amount, 0.0);
}

std::string PermanentRsc_Dealing::Detail(const Main& main, double factor) const {
  const auto write = [&](double value, int decimals) {
    // Plain goes through the game's number notation and honours `decimals`; the other formats
    // ignore it, and Signed puts a plus before zero and positive numbers.
    if (ArgumentToString == Format::Plain)
      return main.numbers.tDigit(value, {.decimal_point = decimals, .removeZero = true});
    const std::string number = FormatNumber(value, "N0");
    return ArgumentToString == Format::Signed && value >= 0 ? '+' + number : number;
  };
  std::string text = Name(kind) + " : " + write(addValue * factor, 1);
  if (toShowCurrentValue) {
    text += Sentence(DomainSentence::ConsumeItemNumberDescrition,
                     write(main.S.value_PermanentResource_act[kind], 0));
  }
  return text;
}

std::optional<Normal_Dealing::Stock> PermanentRsc_Dealing::GetStock(const Main& main, double factor) const {
  return Stock{kind, main.S.value_PermanentResource_act[kind], Infinity, addValue * factor};
}

Research_Dealing::Research_Dealing(AllyId kind, double value, bool toShowCurrentValue, bool isShown)
    : _kind(kind), _value(value), _toShowCurrentValue(toShowCurrentValue) {
  toDisplay = isShown;
}
bool Research_Dealing::CanPurchase(const Main& main, double factor) const {
  return main.S.research_ally[_kind] + _value * factor >= 0;
}
void Research_Dealing::Calculate(Main& main, IEffectDealingSummary&, double factor) const {
  const double amount = _value * factor;
  if (std::isnan(amount)) return;
  double& research = main.S.research_ally[_kind];
  research = std::max(research + amount, 0.0);
  // Only gains of 1 or more count as a drop: 3 raises the count by one and the total by 3, whereas
  // 0.5 adds research alone, and a cost never lowers the total.
  if (amount >= 1) {
    ++main.S.research_drop_count[_kind];
    main.S.total_research_drop_amount[_kind] += amount;
  }
}
std::string Research_Dealing::Detail(const Main& main, double factor) const {
  std::string text = Name(_kind) + ' ' + Name(DomainOther::Research) + " : " +
                     main.numbers.tDigit(_value * factor, {.decimal_point = 1});
  if (_toShowCurrentValue)
    text += " (" +
            main.numbers.tDigit(main.S.research_ally[_kind], {.decimal_point = 1, .toRoundDown = true}) + ')';
  return text;
}
std::optional<Normal_Dealing::Stock> Research_Dealing::GetStock(const Main& main, double factor) const {
  return Stock{_kind, main.S.research_ally[_kind], Infinity, _value * factor};
}
