/*
 * Simulates a person who clicks once every two seconds, and records what he buys. PlayUntil lets
 * the game run and then calls Click, which offers the click to the habits, then to a purchase,
 * then to work for the wish that can be had soonest. That work rests on the price table of
 * FindWays, so FindWays must run before FindWork, FindWishes and WorkFor within a click. _hasWork,
 * _needed and _spared carry decisions from one wish to the next and are set anew on the way.
 */
#include "support/SlowPlayer.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "game/actions/InstantActions.h"
#include "game/actions/LoopActions.h"
#include "game/content/rows/InstantActionMasterData.h"
#include "game/content/rows/LoopActionMasterData.h"
#include "game/dungeons/DungeonProcessor.h"
#include "game/resources/Resources.h"
#include "game/story/UpgradeActions.h"
#include "kinds/generated/LoopKind.h"
#include "kinds/generated/ResourceKind.h"
#include "support/Game.h"

namespace {

// The price of what can't be had. Being infinite, it survives sums and divisions, so one
// unreachable cost makes a whole list unreachable.
constexpr double Never = std::numeric_limits<double>::infinity();

// Calls `use(resource, change)` for each resource that the list touches.
template <class Use>
void ForEachResource(const Main& main, const DealingList& dealings, double factor, const Use& use) {
  for (const DealingPtr& dealing : dealings.GetContents()) {
    // Dealings without a stock, or with a stock that is no resource, are skipped. The change is
    // signed: a cost of 30 arrives as -30, which is why callers negate it.
    const auto stock = dealing->GetStock(main, factor);
    if (stock && *stock->id.Type == ResourceId::Type()) use(ResourceId(stock->id.Order), stock->change);
  }
}

}  // namespace

// Whole portions count, and the first may be shorter. With amount 5, firstSeconds 3 and seconds
// 10, a lack of 12 takes ceil(12 / 5) = 3 portions: 3 + 2 * 10 = 23 seconds.
double SlowPlayer::SecondsBy(const Way& way, double missing) {
  if (way.amount <= 0) return way.seconds * missing;
  return way.firstSeconds + (std::ceil(missing / way.amount) - 1) * way.seconds;
}

bool SlowPlayer::PlayUntil(const std::function<bool()>& isOver, double patience) {
  const double begin = seconds;
  while (!isOver()) {
    // Patience runs from the last purchase, but not from before this call, so purchases of an
    // earlier call can't use it up.
    const double last = purchases.empty() ? begin : std::max(begin, purchases.back().second);
    if (seconds - last > patience) return false;
    _game.Play(SecondsPerClick, 0.25);
    seconds += SecondsPerClick;
    Click();
  }
  return true;
}

void SlowPlayer::Click() {
  for (const auto& habit : habits) {
    if (habit()) return;
  }
  if (Buy()) return;

  // Prices shift with progress and with what is on offer, so they are found again before anything
  // below reads them.
  FindWays();
  // In a dungeon he counts as having work already, which keeps WorkFor from starting a loop.
  _hasWork = IsOut();
  _spared.clear();
  if (!IsBusy() && FindWork()) return;
  for (const Wish& wish : FindWishes()) {
    const UpgradeAction& upgrade = *wish.upgrade;
    const int next = upgrade.NextClearNum();
    _needed.clear();
    if (WorkForCosts(upgrade.GetCost(next), upgrade.GetCostFactor(next), 0)) return;
    // What a more urgent wish needs is closed to the later ones: IsSparedBy then stops instant
    // actions that would spend it.
    _spared.insert(_spared.end(), _needed.begin(), _needed.end());
  }
  // Nothing to wish for, or nothing to do for it: he learns, does what he can, and sees what comes of it.
  if (!_hasWork && WorkFor(ResourceKind::exp, 1000, 0)) return;
  for (InstantAction& instant : _game->instantActions->List()) {
    if (instant.CanClick() && !IsSparedBy(instant.data.cost)) return instant.ExecuteClick();
  }
}

bool SlowPlayer::IsOut() const { return _game->dungeonProcessor->CurrentDungeon() != DungeonId(); }

// A selected loop that can't be executed, for want of its costs for instance, leaves him idle.
bool SlowPlayer::IsBusy() const {
  if (IsOut()) return true;
  const LoopActionProcessor& hero = _game->loopActions->processor;
  return hero.Selected() && hero.CanExecute(*hero.Selected());
}

// Idle hands: he rests if he is tired, or works for whatever he will need some day.
bool SlowPlayer::FindWork() {
  const auto begin = [&](LoopAction& loop) {
    if (!loop.CanClick()) return false;
    loop.ExecuteClick();
    return true;
  };
  LoopAction* rest = (*_game->loopActions)[LoopKind::rest];
  const Resource& stamina = (*_game->resources)[ResourceKind::stamina];
  if (rest && stamina.GetValue() < stamina.Max() / 2 && begin(*rest)) return true;
  for (const Wish& wish : FindWishes()) {
    for (const DealingPtr& cost : wish.upgrade->GetCost(wish.upgrade->NextClearNum()).GetContents()) {
      // The factor 1 is enough here, because just the kind of resource is used and not the amount.
      const auto stock = cost->GetStock(*_game, 1);
      if (!stock || *stock->id.Type != ResourceId::Type()) continue;
      // Takes the first loop that can be started, not the fastest; the order of the wishes decides
      // what matters more.
      for (const Way& way : _ways[stock->id.Order]) {
        if (way.loop && begin(*way.loop)) return true;
      }
    }
  }
  // `begin` clicks as a side effect. any_of stops at the first success, so at most one loop is
  // started.
  return std::ranges::any_of(_game->loopActions->List(), begin);
}

// Whoever plays for the story buys one more pocket only when the story waits for it.
bool SlowPlayer::Wants(const UpgradeAction& upgrade) const {
  if (std::ranges::find(refused, upgrade.Kind()) != refused.end()) return false;
  if (!isCurious || !upgrade.ShouldShowMaxNumber()) return true;
  // A step with a shown maximum is wanted in two cases: a step with isOnNext costs more than the
  // storage can hold, or no other active step without such a maximum fits into the storage. A cost
  // of 120 with a Max of 100 doesn't fit.
  bool hasOtherPlans = false;
  for (const UpgradeAction* other : _game->upgradeActions->List()) {
    if (!other->IsActive() || other->ShouldShowMaxNumber()) continue;
    bool fits = true;
    const int next = other->NextClearNum();
    ForEachResource(
        *_game, other->GetCost(next), other->GetCostFactor(next),
        [&](ResourceId id, double change) { fits = fits && -change <= (*_game->resources)[id].Max(); });
    if (!fits && other->data.isOnNext) return true;
    hasOtherPlans = hasOtherPlans || fits;
  }
  return !hasOtherPlans;
}

bool SlowPlayer::Buy() {
  for (UpgradeAction* upgrade : _game->upgradeActions->List()) {
    if (!upgrade->IsActive() || !upgrade->Interactable() || !Wants(*upgrade)) continue;
    const int before = upgrade->ClearNum();
    // Read before the click, so that the record has the name under which the step was offered.
    const std::string name = upgrade->Name();
    upgrade->OnClick();
    // An unchanged count means that the click bought nothing, so the next step in the list gets
    // its chance.
    if (upgrade->ClearNum() == before) continue;
    purchases.push_back({seconds, upgrade->Kind(), name});
    return true;
  }
  return false;
}

// True when it took a click, here as below.
bool SlowPlayer::WorkForCosts(const DealingList& costs, double factor, int depth) {
  // Costs can need each other in a circle. This bound ends the recursion between WorkForCosts and
  // WorkFor.
  if (depth > 4) return false;
  bool hasClicked = false;
  ForEachResource(*_game, costs, factor, [&](ResourceId resource, double change) {
    // Noted even after the click is spent, because _spared needs the complete list if this wish
    // fails.
    _needed.push_back(resource);
    // A cost of 30 with 12 in stock leaves 30 - 12 = 18 missing.
    const double missing = -change - _game->S.current_resource[resource];
    if (!hasClicked && missing > 0) hasClicked = WorkFor(resource, missing, depth);
  });
  return hasClicked;
}

// Picks the quickest way for the missing amount and follows it down to something that can be
// clicked now. False can also mean that the right loop is already running.
bool SlowPlayer::WorkFor(ResourceId resource, double missing, int depth) {
  const auto& ways = _ways[resource.Order];
  const auto way =
      std::ranges::min_element(ways, {}, [=](const Way& each) { return SecondsBy(each, missing); });
  if (way == ways.end()) return false;
  if (way->instant) {
    if (way->instant->CanClick() && !IsSparedBy(way->instant->data.cost))
      return way->instant->ExecuteClick(), true;
    // The action can't be clicked yet, or would spend spared resources, so he works for its costs
    // one level deeper.
    return WorkForCosts(way->instant->data.cost, 1, depth + 1);
  }
  // Resources that come by themselves need no click, and a loop that a more urgent wish relies on
  // must not be replaced.
  if (!way->loop || _hasWork) return false;
  LoopActionProcessor& hero = _game->loopActions->processor;
  if (hero.Selected() == way->loop) {
    // The loop runs already: no click is needed, but _hasWork now protects it from later wishes.
    // If it is stuck, its costs are fetched below.
    _hasWork = hero.CanExecute(*way->loop);
    if (_hasWork) return false;
  } else if (way->loop->CanClick()) {
    way->loop->ExecuteClick();
    return true;
  }
  return WorkForCosts(way->loop->data.initCost, 1, depth + 1) ||
         WorkForCosts(way->loop->data.progressCost, 1, depth + 1);
}

bool SlowPlayer::IsSparedBy(const DealingList& costs) const {
  bool isSpared = false;
  ForEachResource(*_game, costs, 1, [&](ResourceId resource, double) {
    isSpared = isSpared || std::ranges::find(_spared, resource) != _spared.end();
  });
  return isSpared;
}

// ---- What leads where

void SlowPlayer::FindWays() {
  _secondsEach.fill(Never);
  // Prices spread by one link per round, since _secondsEach changes only at the end of a round. If
  // A regenerates, B costs A and C costs B, then A has a price after the first round, B after the
  // second and C after the third.
  for (int round = 0; round < 5; ++round) {
    for (const ResourceId resource : ResourceId::All()) {
      _ways[resource.Order].clear();
      const double regen = (*_game->resources)[resource].Regen();
      // A regeneration of 0.5 per second means 2 seconds for one.
      if (regen > 0) _ways[resource.Order].push_back({0, 1 / regen, 0});
    }
    for (InstantAction& instant : _game->instantActions->List()) {
      if (!instant.IsActive()) continue;
      const double each = SecondsPerClick + SecondsFor(instant.data.cost, 1);
      ForEachResource(*_game, instant.data.effect, 1, [&](ResourceId resource, double change) {
        if (change > 0) _ways[resource.Order].push_back({change, each, each, &instant});
      });
    }
    for (LoopAction& loop : _game->loopActions->List()) {
      if (!loop.IsActive()) continue;
      const double lap = loop.HowManySecondsToComplete() > 0 ? loop.HowManySecondsToComplete() : 10;
      // Progress costs are taken per second, hence the factor `lap`; the costs of starting are
      // paid once.
      const double each = lap + SecondsFor(loop.data.initCost, 1) + SecondsFor(loop.data.progressCost, lap);
      ForEachResource(*_game, loop.data.completeEffect, 1, [&](ResourceId resource, double change) {
        // With 40 seconds for a lap and a progress of 0.75, the first portion is 40 * 0.25 = 10
        // seconds away.
        const double first = each * (1 - loop.CurrentProgress());
        if (change > 0) _ways[resource.Order].push_back({change, each, first, nullptr, &loop});
      });
      ForEachResource(*_game, loop.data.progressEffect, 1, [&](ResourceId resource, double change) {
        // Fetching the costs stretches the lap. With each = 40, lap = 20 and a change of 0.5 per
        // second, one unit takes 40 / 20 / 0.5 = 4 seconds.
        if (change > 0) _ways[resource.Order].push_back({0, each / lap / change, 0, nullptr, &loop});
      });
    }
    for (const ResourceId resource : ResourceId::All()) {
      for (const Way& way : _ways[resource.Order]) {
        double& best = _secondsEach[resource.Order];
        best = std::min(best, way.amount > 0 ? way.seconds / way.amount : way.seconds);
      }
    }
  }
}

// Prices the full costs, whatever is in stock; SecondsToAfford is the one that subtracts the
// stock.
double SlowPlayer::SecondsFor(const DealingList& costs, double factor) const {
  double sum = 0;
  ForEachResource(*_game, costs, factor, [&](ResourceId resource, double change) {
    if (change < 0) sum += -change * _secondsEach[resource.Order];
  });
  return sum;
}

double SlowPlayer::SecondsToAfford(const DealingList& costs, double factor) const {
  double sum = 0;
  ForEachResource(*_game, costs, factor, [&](ResourceId resource, double change) {
    const double missing = -change - _game->S.current_resource[resource];
    // A cost above the storage limit can't be saved up, however long he waits.
    if (-change > (*_game->resources)[resource].Max()) sum = Never;
    if (!(missing > 0)) return;
    double best = Never;
    for (const Way& way : _ways[resource.Order]) best = std::min(best, SecondsBy(way, missing));
    // Waits are added up as if the resources were fetched one after another.
    sum += best;
  });
  return sum;
}

std::vector<SlowPlayer::Wish> SlowPlayer::FindWishes() const {
  std::vector<Wish> wishes;
  for (UpgradeAction* upgrade : _game->upgradeActions->List()) {
    if (!upgrade->IsActive() || !Wants(*upgrade)) continue;
    const int next = upgrade->NextClearNum();
    double wait = SecondsToAfford(upgrade->GetCost(next), upgrade->GetCostFactor(next));
    // A wait of 400 seconds counts as 100 and so goes before one of 150. An infinite wait stays
    // infinite.
    if (upgrade->data.isOnNext) wait /= 4;  // he wants to know how it goes on
    // A wait of 0 means that no resource is missing, so work wouldn't help.
    if (wait > 0 && wait < Never) wishes.push_back({upgrade, wait});
  }
  std::ranges::stable_sort(wishes, {}, &Wish::seconds);
  return wishes;
}

std::string SlowPlayer::Wishes() const {
  std::string text;
  // Refused steps are listed too, because Wants isn't asked.
  for (const UpgradeAction* upgrade : _game->upgradeActions->List()) {
    if (upgrade->IsActive()) text += upgrade->Name() + '\n' + upgrade->Summary() + "\n\n";
  }
  return text;
}
