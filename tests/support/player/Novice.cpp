#include "support/player/Novice.h"

#include <algorithm>
#include <map>

#include "game/actions/InstantActions.h"
#include "game/actions/LoopActions.h"
#include "game/content/MasterData.h"
#include "game/Main.h"
#include "game/resources/Resources.h"
#include "game/story/UpgradeActions.h"
#include "kinds/generated/LoopKind.h"
#include "kinds/generated/ResourceKind.h"
#include "support/player/Mind.h"

namespace autoplay {
namespace {

Amounts CostsOf(const Main& main, const DealingList& costs, double factor = 1) {
  Amounts amounts;
  amounts.AddCosts(main, costs, factor);
  return amounts;
}

Amounts PriceOf(const Main& main, const UpgradeAction& step) {
  return CostsOf(main, step.GetCost(step.NextClearNum()), step.GetCostFactor(step.NextClearNum()));
}

double SecondsToGrow(const Main& main, Good good, double amount) {
  const double growth = good.IsResource() ? (*main.resources)[good.AsResource()].Regen() : 0;
  return growth > 0 ? 1 / growth * amount : Never;
}

}  // namespace

// The functions that return a bool: true when it took the click.
void Novice::Click() {
  if (Buy()) return;
  FindWays();
  const std::vector<Amounts> prices = PricesInOrder();
  const LoopActionProcessor& hero = _main.loopActions->processor;
  if (!(hero.Selected() && hero.CanExecute(*hero.Selected())) && FindWork(prices)) return;
  for (const Amounts& price : prices) {
    _needed.clear();
    if (WorkFor(price, 0)) return;
    for (const auto& [good, amount] : _needed) _spared.Add(good, amount);
  }
  // Nothing to do for any of them: he learns, does what he can, and sees what comes of it.
  if (!_hasWork && WorkFor(ResourceKind::exp, 1000, 0)) return;
  for (InstantAction& errand : _main.instantActions->List()) {
    if (errand.CanClick() && !IsSpared(errand.data.cost)) return errand.ExecuteClick();
  }
}

// Whoever plays for the story buys one more pocket only when the story waits for it.
bool Novice::Wants(const UpgradeAction& step) const {
  if (!step.IsActive() || std::ranges::count(_manner.refused, step.Kind()) > 0) return false;
  if (!_manner.isCurious || !step.ShouldShowMaxNumber()) return true;
  bool hasOtherPlans = false;
  for (const UpgradeAction* other : _main.upgradeActions->List()) {
    if (!other->IsActive() || other->ShouldShowMaxNumber()) continue;
    const bool fits = PriceOf(_main, *other).TimesWithinLimits(_main) >= 1;
    if (!fits && other->data.isOnNext) return true;
    hasOtherPlans = hasOtherPlans || fits;
  }
  return !hasOtherPlans;
}

bool Novice::Buy() {
  for (UpgradeAction* step : _main.upgradeActions->List()) {
    if (step->IsActive() && step->Interactable() && Wants(*step)) return step->OnClick(), true;
  }
  return false;
}

// Idle hands: he rests if he is tired, or works for whatever he will need some day.
bool Novice::FindWork(const std::vector<Amounts>& prices) {
  const auto begin = [](LoopAction& job) { return job.CanClick() && (job.ExecuteClick(), true); };
  LoopAction* const rest = (*_main.loopActions)[LoopKind::rest];
  const Good stamina = ResourceKind::stamina;
  if (rest && stamina.Owned(_main) < stamina.Limit(_main) / 2 && begin(*rest)) return true;
  for (const Amounts& price : prices) {
    for (const Amount& cost : price) {
      for (const Way& way : _ways) {
        if (way.job && way.gains.Of(cost.good) > 0 && begin(*way.job)) return true;
      }
    }
  }
  return std::ranges::any_of(_main.loopActions->List(), begin);
}

bool Novice::WorkFor(const Amounts& price, int depth) {
  if (depth > 4) return false;
  return std::ranges::any_of(price, [&](const Amount& cost) {
    _needed.Add(cost.good, cost.value);
    const double missing = cost.value - cost.good.Owned(_main);
    return missing > 0 && WorkFor(cost.good, missing, depth);
  });
}

bool Novice::WorkFor(Good good, double missing, int depth) {
  const Way* const way = Best(good, missing);
  if (!way) return false;
  if (InstantAction* const errand = way->errand) {
    if (errand->CanClick() && !IsSpared(errand->data.cost)) return errand->ExecuteClick(), true;
    return WorkFor(way->costs, depth + 1);
  }
  if (_hasWork) return false;
  const LoopActionProcessor& hero = _main.loopActions->processor;
  if (hero.Selected() == way->job) {
    _hasWork = hero.CanExecute(*way->job);
    if (_hasWork) return false;
  } else if (way->job->CanClick()) {
    return way->job->ExecuteClick(), true;
  }
  return WorkFor(CostsOf(_main, way->job->data.initCost), depth + 1) ||
         WorkFor(CostsOf(_main, way->job->data.progressCost), depth + 1);
}

bool Novice::IsSpared(const DealingList& costs) const {
  return std::ranges::any_of(CostsOf(_main, costs),
                             [&](const Amount& cost) { return _spared.Of(cost.good) > 0; });
}

// ---- What leads where

void Novice::FindWays() {
  for (InstantAction& errand : _main.instantActions->List()) {
    if (!errand.IsActive()) continue;
    Way& way = _ways.emplace_back(
        Way{.errand = &errand, .costs = CostsOf(_main, errand.data.cost), .ownSeconds = SecondsPerTurn});
    way.gains.AddGains(_main, errand.data.effect);
  }
  for (LoopAction& job : _main.loopActions->List()) {
    if (!job.IsActive()) continue;
    const double lap = job.HasGauge() ? job.HowManySecondsToComplete() : 10;
    const bool isSteady = job.data.completeEffect.Empty();
    Way& way = _ways.emplace_back(Way{.job = &job,
                                      .costs = CostsOf(_main, job.data.initCost),
                                      .ownSeconds = lap,
                                      .progress = job.CurrentProgress(),
                                      .isSteady = isSteady});
    way.costs.AddCosts(_main, job.data.progressCost, lap);
    way.gains.AddGains(_main, job.data.completeEffect);
    way.gains.AddGains(_main, job.data.progressEffect, lap);
  }
  PerGood<double> secondsEach;
  secondsEach.fill(Never);
  for (int round = 0; round < 5; ++round) {
    for (Way& way : _ways) {
      way.seconds = way.ownSeconds;
      for (const auto& [good, value] : way.costs) way.seconds += value * secondsEach[good];
    }
    for (const ResourceId id : ResourceId::All())
      secondsEach[id] = std::min(secondsEach[id], SecondsToGrow(_main, id, 1));
    for (const Way& way : _ways) {
      for (const auto& [good, value] : way.gains)
        secondsEach[good] = std::min(secondsEach[good], way.seconds / value);
    }
  }
}

// Null: it comes sooner by itself, or not at all.
const Way* Novice::Best(Good good, double missing) const {
  const Way* best = nullptr;
  double soonest = SecondsToGrow(_main, good, missing);
  for (const Way& way : _ways) {
    if (way.gains.Of(good) > 0 && way.SecondsFor(good, missing) < soonest)
      best = &way, soonest = way.SecondsFor(good, missing);
  }
  return best;
}

double Novice::SecondsFor(Good good, double missing) const {
  const Way* const way = Best(good, missing);
  return way ? way->SecondsFor(good, missing) : SecondsToGrow(_main, good, missing);
}

// Of the steps that he can work for, the soonest first.
std::vector<Amounts> Novice::PricesInOrder() const {
  std::multimap<double, Amounts> bySeconds;
  for (const UpgradeAction* step : _main.upgradeActions->List()) {
    if (!Wants(*step)) continue;
    const Amounts price = PriceOf(_main, *step);
    double seconds = price.TimesWithinLimits(_main) < 1 ? Never : 0;
    for (const auto& [good, amount] : price) {
      if (amount > good.Owned(_main)) seconds += SecondsFor(good, amount - good.Owned(_main));
    }
    if (seconds > 0 && seconds < Never)
      bySeconds.emplace(seconds / (step->data.isOnNext ? Wishes::MainRoad : 1), price);
  }
  std::vector<Amounts> prices;
  for (auto& [seconds, price] : bySeconds) prices.push_back(std::move(price));
  return prices;
}

}  // namespace autoplay
