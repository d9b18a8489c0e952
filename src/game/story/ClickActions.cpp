/*
 * Carries out clicks on buttons that spend something. In each type OnClick asks IsMet again and
 * does nothing if it fails, so callers needn't check first. The three types with a DealingList pay
 * through Calculate and name the summary that records it; the last one takes its amount straight
 * from the resource.
 */
#include "game/story/ClickActions.h"

#include <algorithm>
#include <limits>

#include "engine/Cast.h"
#include "game/Main.h"
#include "game/numbers/CalculateMethod.h"
#include "game/resources/Resources.h"
#include "game/stats/EffectDealingSummary.h"
#include "kinds/generated/EffectDealingSummaryKind.h"

namespace {

double Once(const Main&) { return 1; }

// Without a curve every level costs the same.
std::shared_ptr<const ICalculateMethod> OrFlat(std::shared_ptr<const ICalculateMethod> method) {
  // The methods are called later without a test for null, so a missing one is replaced here.
  return method ? std::move(method) : std::make_shared<LinearMethod>(0, 1, 0);
}

}  // namespace

InstantButtonDealing::InstantButtonDealing(DealingList cost, DealingList effect)
    : Cost(std::move(cost)), Effect(std::move(effect)), costFactor(Once), effectFactor(Once) {}

bool InstantButtonDealing::IsMet(const Main& main) const {
  return !WhyNot(main, Cost, costFactor(main), Effect, effectFactor(main));
}

void InstantButtonDealing::OnClick(Main& main) {
  if (!IsMet(main)) return;
  IEffectDealingSummary& destination = (*main.effectDealings)[EffectDealingSummaryKind::instantAction];
  Cost.Calculate(main, destination, costFactor(main));
  Effect.Calculate(main, destination, effectFactor(main));
  // Runs after cost and effect, so it finds the state that they leave behind. It is optional and
  // may be empty.
  if (other_click_event) other_click_event(main);
}

DealingWithLevel_Click::DealingWithLevel_Click(DealingList cost, DealingList effect, Method costMethod,
                                               Method effectMethod, const ILevel& level)
    : Cost(std::move(cost)),
      Effect(std::move(effect)),
      _costMethod(OrFlat(std::move(costMethod))),
      _effectMethod(OrFlat(std::move(effectMethod))),
      _level(level) {}

bool DealingWithLevel_Click::IsMet(const Main& main) const {
  // A completed effect blocks the click even if the cost could be paid, so nothing is spent
  // without a gain.
  return Cost.CanPurchase(main, _costMethod->Value(_level.Level(), 1)) && !Effect.EffectIsCompleted(main);
}

void DealingWithLevel_Click::OnClick(Main& main) {
  if (!IsMet(main)) return;
  IEffectDealingSummary& destination = (*main.effectDealings)[EffectDealingSummaryKind::saved];
  Cost.Calculate(main, destination, _costMethod->Value(_level.Level(), 1));
  Effect.Calculate(main, destination, _effectMethod->Value(_level.Level(), 1));
}

Upgrade_Click_Bulk::Upgrade_Click_Bulk(ILevel& level, DealingList cost,
                                       std::shared_ptr<const ICalculateMethod> costMethod)
    : Cost(std::move(cost)), _level(level), _costMethod(OrFlat(std::move(costMethod))) {}

int64_t Upgrade_Click_Bulk::IncreaseLevel(const Main& main) const {
  // Leaves room for level + increase + 1, which CostMethodFactor needs: at level 10 the most is
  // the maximum minus 11, and the sum ends exactly at the maximum. A negative level counts as 0,
  // because subtracting it would overflow.
  const int64_t most = std::numeric_limits<int64_t>::max() - 1 - std::max<int64_t>(_level.Level(), 0);
  return std::clamp<int64_t>(main.S.buy_amount_envy, 0, most);
}

double Upgrade_Click_Bulk::CostMethodFactor(const Main& main) const {
  const int64_t level = _level.Level();
  // The second bound is one past the last level bought. From level 5 with an increase of 3, levels
  // 6, 7 and 8 are bought and the bounds are 6 and 9.
  return _costMethod->Value_Range(level + 1, level + IncreaseLevel(main) + 1, 1);
}

bool Upgrade_Click_Bulk::IsMet(const Main& main) const {
  return Cost.CanPurchase(main, CostMethodFactor(main));
}

void Upgrade_Click_Bulk::OnClick(Main& main) {
  if (!IsMet(main)) return;
  Cost.Calculate(main, (*main.effectDealings)[EffectDealingSummaryKind::upgradeAction],
                 CostMethodFactor(main));
  // The level has to rise after the payment, because CostMethodFactor starts from the current
  // level and would otherwise price the levels after these.
  _level.SetLevel(_level.Level() + IncreaseLevel(main));
}

std::string Upgrade_Click_Bulk::Detail(const Main& main) const {
  return Cost.ProgressDetail(main, CostMethodFactor(main), "\n");
}

bool CurrentResourceDealingAtOnce_Click::IsMet(const Main& main) const {
  // Below 1 the amount would round down to 0, and the effect would get nothing.
  return (*main.resources)[ResourceId].GetValue() >= 1;
}

void CurrentResourceDealingAtOnce_Click::OnClick(Main& main) {
  if (!IsMet(main)) return;
  Resource& resource = (*main.resources)[ResourceId];
  // Only whole units are spent: of 7.9 the effect gets 7, and 0.9 stays. The stock is reduced
  // before the effect runs, so whatever the effect adds to the same resource is kept.
  const auto amount = Saturate<int64_t>(resource.GetValue());
  resource.SubValue(static_cast<double>(amount));
  _effect(main, amount);
}
