/*
 * Plays one turn greedily: it buys a step if it can, and otherwise estimates how long each good
 * takes to get and clicks towards the cheapest wait. FindWays must run before prices are ordered
 * or work is sought, since both read the list of ways. The search goes from a price to its missing
 * goods, to the best way for each, and on to the costs of that way. Ways, spared goods and the
 * flag for useful work only accumulate, so each turn needs a new object.
 */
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
#include "support/player/PlayerState.h"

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

// Waiting time from regeneration alone: at 0.5 per second, 10 units take 20 seconds. Goods that
// aren't resources don't grow, so waiting for them takes forever.
double SecondsToGrow(const Main& main, Good good, double amount) {
  const double growth = good.IsResource() ? (*main.resources)[good.AsResource()].Regen() : 0;
  return growth > 0 ? 1 / growth * amount : Never;
}

}  // namespace

// In this class, functions that return a bool return true if they used the turn's click.
void Novice::Click() {
  if (Buy()) return;
  FindWays();
  const std::vector<Amounts> prices = PricesInOrder();
  const LoopActionProcessor& hero = _main.loopActions->processor;
  // An idle hero, or one whose action can't go on, gets work before anything is saved for a step.
  if (!(hero.Selected() && hero.CanExecute(*hero.Selected())) && FindWork(prices)) return;
  for (const Amounts& price : prices) {
    // A price that yields no click has still collected its needs on the way down. They move to the
    // spared goods, so that the later, less urgent prices can't spend them.
    _needed.clear();
    if (WorkFor(price, 0)) return;
    for (const auto& [good, amount] : _needed) _spared.Add(good, amount);
  }
  // If nothing helps towards a step: gain experience, or use any action.
  if (!_hasWork && WorkFor(ResourceKind::exp, 1000, 0)) return;
  // Spared goods stay untouched even here, so the turn may end without a click.
  for (InstantAction& action : _main.instantActions->List()) {
    if (action.CanClick() && !IsSpared(action.data.cost)) return action.ExecuteClick();
  }
}

// With `prefersStory`, repeatable steps are bought only when nothing else can be.
bool Novice::Wants(const UpgradeAction& step) const {
  if (!step.IsActive() || std::ranges::count(_style.refused, step.Kind()) > 0) return false;
  if (!_style.prefersStory || !step.ShouldShowMaxNumber()) return true;
  bool hasOtherPlans = false;
  for (const UpgradeAction* other : _main.upgradeActions->List()) {
    // Only active steps that aren't repeatable count as other plans. If one that is next costs
    // more than the limits can hold, repeatable steps are wanted at once; if one fits the limits,
    // they have to wait.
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

// For an idle hero: rests if stamina is low, or else works for any of the prices.
bool Novice::FindWork(const std::vector<Amounts>& prices) {
  const auto begin = [](LoopAction& action) { return action.CanClick() && (action.ExecuteClick(), true); };
  LoopAction* const rest = (*_main.loopActions)[LoopKind::rest];
  const Good stamina = ResourceKind::stamina;
  // The rest action may be missing from the list, hence the null check. With a limit of 10, he
  // rests at 4 stamina but not at 5.
  if (rest && stamina.Owned(_main) < stamina.Limit(_main) / 2 && begin(*rest)) return true;
  for (const Amounts& price : prices) {
    for (const Amount& cost : price) {
      for (const Way& way : _ways) {
        // Ways of instant actions have no loop action and are passed over. The prices come soonest
        // first, so the most urgent one decides.
        if (way.loopAction && way.gains.Of(cost.good) > 0 && begin(*way.loopAction)) return true;
      }
    }
  }
  return std::ranges::any_of(_main.loopActions->List(), begin);
}

bool Novice::WorkFor(const Amounts& price, int depth) {
  // Goods can cost each other in a circle, so the search gives up below the fifth level.
  if (depth > 4) return false;
  return std::ranges::any_of(price, [&](const Amount& cost) {
    // The whole cost is noted, even if enough is owned; otherwise a later price could spend what
    // this one has already gathered.
    _needed.Add(cost.good, cost.value);
    const double missing = cost.value - cost.good.Owned(_main);
    return missing > 0 && WorkFor(cost.good, missing, depth);
  });
}

bool Novice::WorkFor(Good good, double missing, int depth) {
  // Null means that no click beats waiting, so the caller goes on to the next good.
  const Way* const way = Best(good, missing);
  if (!way) return false;
  if (InstantAction* const action = way->instantAction) {
    if (action->CanClick() && !IsSpared(action->data.cost)) return action->ExecuteClick(), true;
    return WorkFor(way->costs, depth + 1);
  }
  // The hero can do one loop action at a time. Once he is known to be at useful work, only instant
  // actions may still take the click.
  if (_hasWork) return false;
  const LoopActionProcessor& hero = _main.loopActions->processor;
  // If he is already at the best action, nothing is clicked and false leaves the click for another
  // good. If that action can't run, the search turns to its costs.
  if (hero.Selected() == way->loopAction) {
    _hasWork = hero.CanExecute(*way->loopAction);
    if (_hasWork) return false;
  } else if (way->loopAction->CanClick()) {
    return way->loopAction->ExecuteClick(), true;
  }
  return WorkFor(CostsOf(_main, way->loopAction->data.initCost), depth + 1) ||
         WorkFor(CostsOf(_main, way->loopAction->data.progressCost), depth + 1);
}

bool Novice::IsSpared(const DealingList& costs) const {
  return std::ranges::any_of(CostsOf(_main, costs),
                             [&](const Amount& cost) { return _spared.Of(cost.good) > 0; });
}

// ---- Ways to get goods

void Novice::FindWays() {
  for (InstantAction& action : _main.instantActions->List()) {
    if (!action.IsActive()) continue;
    // An instant action takes no time of its own in the game, so it is charged with the one turn
    // that the click uses up.
    Way& way = _ways.emplace_back(Way{
        .instantAction = &action, .costs = CostsOf(_main, action.data.cost), .ownSeconds = SecondsPerTurn});
    way.gains.AddGains(_main, action.data.effect);
  }
  for (LoopAction& action : _main.loopActions->List()) {
    if (!action.IsActive()) continue;
    // An action without a gauge never completes a lap, so ten seconds of it stand for one. Costs
    // and gains per second are multiplied by the same lap.
    const double lap = action.HasGauge() ? action.HowManySecondsToComplete() : 10;
    const bool isSteady = action.data.completeEffect.Empty();
    Way& way = _ways.emplace_back(Way{.loopAction = &action,
                                      .costs = CostsOf(_main, action.data.initCost),
                                      .ownSeconds = lap,
                                      .progress = action.CurrentProgress(),
                                      .isSteady = isSteady});
    way.costs.AddCosts(_main, action.data.progressCost, lap);
    way.gains.AddGains(_main, action.data.completeEffect);
    way.gains.AddGains(_main, action.data.progressEffect, lap);
  }
  PerGood<double> secondsEach;
  secondsEach.fill(Never);
  // Each round prices the ways with the seconds per unit found so far, then lowers those from the
  // ways. If a 2-second action gives 1 wood and another costs 3 wood for 1 plank, wood costs 2
  // seconds after the first round, and the plank 2 + 3 * 2 = 8 after the second. Longer chains
  // need more rounds.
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

// Null: waiting is faster, or nothing yields it.
const Way* Novice::Best(Good good, double missing) const {
  const Way* best = nullptr;
  // Waiting sets the time to beat, and a way must be strictly faster, so a tie goes to waiting.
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

// The prices of the steps that can be reached, the soonest first.
std::vector<Amounts> Novice::PricesInOrder() const {
  std::multimap<double, Amounts> bySeconds;
  for (const UpgradeAction* step : _main.upgradeActions->List()) {
    if (!Wants(*step)) continue;
    const Amounts price = PriceOf(_main, *step);
    // A price above the limits starts at Never and is dropped below. The missing goods are counted
    // as if gathered one after another.
    double seconds = price.TimesWithinLimits(_main) < 1 ? Never : 0;
    for (const auto& [good, amount] : price) {
      if (amount > good.Owned(_main)) seconds += SecondsFor(good, amount - good.Owned(_main));
    }
    // Zero seconds means that nothing is missing and work can't help, so such steps are left out
    // as well. The multimap keeps steps with equal times.
    if (seconds > 0 && seconds < Never)
      bySeconds.emplace(seconds / (step->data.isOnNext ? Goals::MainRoad : 1), price);
  }
  std::vector<Amounts> prices;
  for (auto& [seconds, price] : bySeconds) prices.push_back(std::move(price));
  return prices;
}

}  // namespace autoplay
