/*
 * Plays one turn by working down from the wishes to clicks. A price goes through the WorkFor
 * overloads to the best way for a good; Follow runs that way as an errand or puts the hero to it,
 * then works for its costs in the same manner. _kept shields what more urgent wishes need,
 * _clicksLeft limits the errands, and _hasJob and _hasDungeon tell whether the hero is still free.
 * They are used up and not reset, so an object serves for one turn.
 */
#include "support/player/Labour.h"

#include <algorithm>
#include <cmath>

#include "game/actions/Doppelganger.h"
#include "game/actions/InstantActions.h"
#include "game/actions/LoopActions.h"
#include "game/allies/Allies.h"
#include "game/content/rows/DungeonMasterData.h"
#include "game/dungeons/DungeonProcessor.h"
#include "game/dungeons/Dungeons.h"
#include "game/Main.h"
#include "game/party/Party.h"
#include "kinds/generated/ResourceKind.h"

namespace autoplay {
namespace {

// Depths 0 to 7 are worked for; a deeper price is dropped.
constexpr int LongestChain = 7;
constexpr size_t WishesInMind = 8;  // beyond these he looks only for something to do with the hero

// Of each round he gives a part to growing stronger, whatever else he wishes for.
constexpr double Round = 10 * Minute, UsualGrowth = 1.5 * Minute, GrowthWhenTooWeak = 4 * Minute;

// What a run is good for, a second.
struct Benefit {
  double experience = 0, seeds = 0, research = 0;
};

Benefit BenefitOf(const Main& main, const Way& way) {
  using enum ResourceKind;
  Benefit benefit;
  for (const auto& [good, value] : way.gains) {
    const double rate = value / way.seconds;
    if (good == exp) {
      benefit.experience = rate;
    } else if (good == physicalpoint || good == magicalpoint || good == specialpoint) {
      if (!good.IsNearlyFull(main)) benefit.seeds += rate;
    } else if (const Ally* const ally = good.IsResearch() ? (*main.allies)[good.AsAlly()] : nullptr) {
      if (ally->Level() < ally->MaxLevel())
        benefit.research += rate * (main.party->Contains(ally->kind) ? 3 : 1);
    }
  }
  return benefit;
}

}  // namespace

Labour::Labour(Main& main, Mind& mind)
    : _main(main),
      _mind(mind),
      _demands(mind.wishes.demands),
      _canDoBoth(main.doppelganger->AllowRunningAtTheSameTime()),
      _clicksLeft(mind.manner.isSlow ? 1 : ClicksPerTurn) {}

void Labour::Do() {
  if (_mind.manner.Uses(System::Dungeons) ? _mind.fights.IsInTheMiddleOfARun()
                                          : _main.dungeonProcessor->CurrentDungeon() != DungeonId()) {
    _hasDungeon = true;
    _hasJob = !_canDoBoth;
  }
  const std::vector<Wish>& wishes = _mind.wishes.List();
  const double growth = _demands.strength || _demands.rank > 0 ? GrowthWhenTooWeak : UsualGrowth;
  // At 610 seconds the round is 10 seconds old, so it is time to grow, and just the wishes within
  // 30 seconds go first. At 800 seconds it is 200 old, which is still within the window of 240 if
  // he is too weak, but not within the usual 90.
  const bool isTimeToGrow = std::fmod(_mind.now, Round) < growth && _main.S.darkritual_num > 0;
  const double near = isTimeToGrow ? 30 : Hour;
  WorkFor(wishes, 0, near);
  // Taken before Grow and the distant wishes add to _kept, so that just the near wishes mark a
  // good as needed.
  _demands.needed = {};
  for (const Amount& each : _kept) _demands.needed[each.good] = true;
  if (!isTimeToGrow) LendAHand();
  Grow();
  WorkFor(wishes, near, Never);
  LendAHand();
  // Counted here, so that the errands for gold, experience and surplus below don't pass for work
  // on a wish.
  _hasClicked = _clicksLeft < (_mind.manner.isSlow ? 1 : ClicksPerTurn);

  _demands.missing = {};
  for (const Amount& each : _missing) _demands.missing[each.good] = true;
  const bool hasPlans = !_missing.empty();  // then errands are kept for them
  for (const Good good : {ResourceKind::gold, ResourceKind::exp}) {
    if (IsDone()) break;
    const double amount = std::min(good.Limit(_main), 2 * good.Owned(_main) + 1000);
    const Way* const way = good.IsNearlyFull(_main) ? nullptr : _mind.ways.Best(good, amount, hasPlans);
    if (way) Follow(*way, good, amount, 0);
  }
  if (!_hasDungeon) _main.dungeonProcessor->Exit(true, true);
  UseSurplus();
}

void Labour::DoForTheAbsence() {
  Train(true);
  const auto worth = [&](const Way& way) {
    const bool runsByItself =
        way.job && way.costs.size() == (way.costs.Of(ResourceKind::stamina) > 0 ? 1 : 0);
    return runsByItself && !way.job->EffectIsCapped() ? way.gains.Of(ResourceKind::exp) / way.seconds : 0;
  };
  const std::vector<Way>& ways = _mind.ways.All();
  const auto best = std::ranges::max_element(ways, {}, worth);
  // max_element finds a way even if all are worth 0. Training had first call on the hero, so he
  // may already be taken.
  if (best != ways.end() && worth(*best) > 0 && CanTakeHero(*best)) TakeHero(*best);
}

// ---- Backwards from the wishes

void Labour::WorkFor(std::span<const Wish> wishes, double fromSeconds, double toSeconds) {
  size_t count = 0;
  for (const Wish& wish : wishes) {
    if (wish.seconds == Never || (count >= WishesInMind && IsDone())) return;
    if (wish.seconds <= fromSeconds || wish.seconds > toSeconds) continue;
    ++count;
    _needed.clear();
    WorkFor(wish.price, 1, 0);
    // Raises what is kept to what is needed, instead of summing: 30 kept and 50 needed adds 20. It
    // comes after the wish's own work, whose errands would otherwise be blocked by its own needs.
    for (const auto& [good, amount] : _needed) _kept.Add(good, amount - _kept.Of(good));
  }
}

void Labour::WorkFor(const Amounts& price, double times, int depth) {
  if (depth > LongestChain) return;
  // He finishes what he is at; then comes what doesn't suffice for a single go.
  const auto turnOf = [&](const Amount& each) {
    return IsFetching(each, times) ? 0 : each.good.Owned(_main) < each.value ? 1 : 2;
  };
  std::vector<std::pair<int, const Amount*>> order;
  for (const Amount& each : price) order.emplace_back(turnOf(each), &each);
  std::ranges::sort(order);
  for (const auto& [turn, each] : order)
    WorkFor(each->good, std::min(each->value * times, each->good.Limit(_main)), depth);
}

void Labour::WorkFor(Good good, double amount, int depth) {
  if (_needed.Of(good) >= amount) return;  // also ends what goes round in a circle
  _needed.Add(good, amount - _needed.Of(good));
  const double missing = amount - good.Owned(_main);
  if (!(missing > 0)) return;
  _missing.Add(good, missing - _missing.Of(good));
  const Way* const way = _mind.ways.Best(good, missing);
  // He waits where that takes half as long as the way or less: a way of 100 seconds is followed if
  // waiting takes 60, but not if it takes 50.
  if (way && way->SecondsFor(good, missing) < 2 * _mind.ways.SecondsByWaiting(good, missing))
    Follow(*way, good, amount, depth);
}

void Labour::Follow(const Way& way, Good good, double amount, int depth) {
  // Recounted on each call, as runs change the stock. With 100 wanted, 40 owned and 25 a go, it
  // gives 3. The way has to yield the good, or this divides by zero.
  const auto goes = [&] { return std::ceil((amount - good.Owned(_main)) / way.gains.Of(good)); };
  if (way.errand) {
    Run(way, goes());
    if (goes() > 0) WorkFor(way.costs, goes(), depth + 1);
    return;
  }
  if (!CanTakeHero(way) && !IsAt(way)) return;
  Amounts ingredients = way.costs;
  std::erase_if(ingredients, [](const Amount& each) {
    return each.good == ResourceKind::stamina;
  });  // he rests by himself
  const auto isFetching = [&](const Amount& each) { return IsFetching(each, goes()); };
  const auto canBegin = [&] {
    if (IsAt(way)) return !way.job || _main.loopActions->processor.CanExecute(*way.job);
    // If he left while an ingredient is still being fetched, he would go back and forth between
    // the two.
    return std::ranges::none_of(ingredients, isFetching) &&
           std::ranges::all_of(ingredients, [&](const Amount& each) {
             // What is kept for other wishes doesn't count. A cost near the limit needs no full
             // stock: with cost and limit both at 100, 90 will do.
             const double stock = each.good.Owned(_main) - _kept.Of(each.good);
             return stock >= std::min(each.value, 0.9 * each.good.Limit(_main));
           });
  };
  if (CanTakeHero(way) && canBegin()) TakeHero(way);
  if (way.job && CanTakeHero(way) && way.job->CantPayProgressCost(0.1f) &&
      way.costs.Of(ResourceKind::stamina) > 0)
    ingredients.Add(ResourceKind::stamina, way.costs.Of(ResourceKind::stamina));  // too tired to begin
  WorkFor(ingredients, goes(), depth + 1);
}

void Labour::Run(const Way& errand, double times) {
  const double free = TimesFree(errand.costs), owned = errand.costs.TimesOwned(_main);
  if (_clicksLeft <= 0 || free < 1 || !errand.errand->CanClick()) return;
  _mind.wishes.NoteTried(errand.errand->kind);
  // Using all is avoided if more than half of what is owned is kept, or if it would overshoot a
  // number that clicks can reach in a few turns. With 100 affordable and 40 free, he clicks
  // singly.
  const bool takesTooMuch = free < owned / 2 || (owned > times && times < 3 * ClicksPerTurn);
  if (!_mind.manner.isSlow && !takesTooMuch && std::min(times, owned) > 2) {
    errand.errand->UseAll();
    --_clicksLeft;
    return;
  }
  for (double left = std::min(times, free); left >= 1 && _clicksLeft > 0; --left, --_clicksLeft)
    errand.errand->ExecuteClick();
}

// ---- When no wish has a use for the hero

// What comes by errands or by itself comes sooner if he helps.
void Labour::LendAHand() {
  // Goes over a copy, as Follow can add to _missing through WorkFor.
  for (const auto& [good, missing] : Amounts(_missing)) {
    if (IsDone()) return;
    const Way* const way = _mind.ways.Best(good, missing, true);
    // His help may be slower than the best way, within bounds: if that takes 5 seconds, up to 30
    // will do.
    if (!way || way->SecondsFor(good, missing) > 4 * _mind.ways.SecondsFor(good, missing) + 10) continue;
    _needed.clear();
    Follow(*way, good, good.Owned(_main) + missing, 0);
  }
}

void Labour::Grow() {
  if (IsDone()) return;
  // If he can't do both, rounds alternate: training comes first from 0 to 10 minutes, luxuries
  // from 10 to 20, and so on.
  const bool trainsFirst = _canDoBoth || _demands.strength || std::fmod(_mind.now, 2 * Round) < Round;
  if (_demands.rank > 0 && !_demands.strength) {
    _needed.clear();
    WorkFor(ResourceKind::exp, 2 * Good(ResourceKind::exp).Owned(_main) + 1000, 0);
  }
  if (trainsFirst) Train(false);
  if (!IsDone()) WorkFor(_mind.wishes.Luxuries(_main, _mind), 0, Never);
  Train(false);
}

void Labour::Train(bool whileAway) {
  if (_hasDungeon) return;
  std::vector<std::pair<const Way*, Benefit>> grounds;
  // Tiny instead of zero, so that a benefit that no ground offers counts as 0 below and not as
  // 0/0.
  Benefit most{1e-300, 1e-300, 1e-300};
  for (const Way& way : _mind.ways.All()) {
    if (!way.dungeon || !way.dungeon->data.CanLoop || _main.SR.clearNum_Dungeon[way.dungeon->kind] == 0)
      continue;
    if (whileAway && (!way.dungeon->data.WorkInOffline || _mind.fights[way.dungeon->kind].winRate < 0.7))
      continue;
    const Benefit& benefit = grounds.emplace_back(&way, BenefitOf(_main, way)).second;
    most = {std::max(most.experience, benefit.experience), std::max(most.seeds, benefit.seeds),
            std::max(most.research, benefit.research)};
  }
  if (grounds.empty()) return;
  // Seeds have a limit, which is soon reached while he is away.
  const auto worth = [&](const auto& ground) {
    const Benefit& benefit = ground.second;
    // Rates are measured against the best of their kind. Half the best experience with the best
    // seeds makes 0.5 + 1.2 = 1.7, or 0.6 while away. The last factor holds him where he is unless
    // another ground is about 10% better.
    return (benefit.experience / most.experience + (whileAway ? 0.1 : 1.2) * benefit.seeds / most.seeds +
            0.7 * benefit.research / most.research) *
           (IsAt(*ground.first) ? 1.1 : 1);
  };
  TakeHero(*std::ranges::max_element(grounds, {}, worth)->first);
}

// What would overflow goes into an errand that brings experience or gold.
void Labour::UseSurplus() {
  const Way* best = nullptr;
  double bestWorth = 0;
  for (const Way& way : _mind.ways.All()) {
    if (!way.errand) continue;
    const auto isSurplus = [&](const Amount& cost) {
      return cost.good.IsNearlyFull(_main) && _mind.ways.IsRenewable(cost.good) && _kept.Of(cost.good) == 0 &&
             (_demands.most[cost.good] == 0 || _mind.ways.SecondsByWaiting(cost.good, cost.value) < Minute);
    };
    if (!std::ranges::all_of(way.costs, isSurplus) || !way.errand->CanClick()) continue;
    double worth = 0;  // in seconds of work
    for (const Good good : {ResourceKind::exp, ResourceKind::gold}) {
      if (way.gains.Of(good) > 0 && !good.IsNearlyFull(_main))
        worth += way.gains.Of(good) * _mind.ways.SecondsEach(good);
    }
    if (worth > bestWorth) best = &way, bestWorth = worth;
  }
  if (best) Run(*best, std::clamp(best->costs.TimesOwned(_main) / 4, 1.0, double{ClicksPerTurn}));
}

// ---- The hero

bool Labour::IsAt(const Way& way) const {
  if (way.job) return _main.loopActions->processor.Selected() == way.job;
  return way.dungeon && _main.dungeonProcessor->CurrentDungeon() == way.dungeon->kind;
}

bool Labour::IsFetching(const Amount& ingredient, double times) const {
  const Good good = ingredient.good;
  // Fetching aims at 95% of the limit at most: a need of 200 with a limit of 100 is met at 95.
  const double missing = std::min(ingredient.value * times, 0.95 * good.Limit(_main)) - good.Owned(_main);
  const Way* const way = missing > 0 ? _mind.ways.Best(good, missing) : nullptr;
  // A job that can't go on doesn't count as fetching, or he would be held at it for nothing.
  return way && IsAt(*way) && (!way->job || _main.loopActions->processor.CanExecute(*way->job));
}

void Labour::TakeHero(const Way& way) {
  if (!IsAt(way)) way.job ? way.job->ExecuteClick() : way.dungeon->Sneak();
  // If the start failed, the flags stay as they were and he is free for the next way.
  if (!IsAt(way)) return;
  _hasJob = _hasJob || way.job || !_canDoBoth;
  _hasDungeon = _hasDungeon || way.dungeon || !_canDoBoth;
}

double Labour::TimesFree(const Amounts& costs) const {
  double times = Never;
  // More kept than owned gives a negative number, which Run takes as nothing free.
  for (const auto& [good, value] : costs)
    times = std::min(times, (good.Owned(_main) - _kept.Of(good)) / value);
  return times;
}

}  // namespace autoplay
