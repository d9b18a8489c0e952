/*
 * Turns the list of goals into one turn of play: which loop action or dungeon the hero is sent to,
 * and which instant actions are clicked. Do makes several passes, the urgent goals first, and each
 * price is followed down to its ingredients by WorkFor and Follow, which call each other until Run
 * clicks or AssignHero sends the hero. The passes compete for shared state: the two flags that
 * tell whether the hero is taken, the clicks left, and the goods reserved in _kept. Nothing resets
 * these, so a planner serves a single turn, and what an earlier pass has taken is gone for the
 * later ones.
 */
#include "support/player/WorkPlanner.h"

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

// Depth 0 is the price of the goal itself, and each step down to the costs of a way adds one, so
// costs more than seven steps down are ignored.
constexpr int LongestChain = 7;
constexpr size_t GoalsConsidered = 8;  // the others are considered only while the hero is idle

// Part of each round is spent on growing stronger, whatever the goals are.
constexpr double Round = 10 * Minute, UsualGrowth = 1.5 * Minute, GrowthWhenTooWeak = 4 * Minute;

// What a dungeon run yields per second.
struct Benefit {
  double experience = 0, seeds = 0, research = 0;
};

// Seeds that are nearly at their limit and research for an ally at its highest level count for
// nothing. Research for a member of the party counts three times: 0.2 per second becomes 0.6.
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

WorkPlanner::WorkPlanner(Main& main, PlayerState& state)
    : _main(main),
      _state(state),
      _demands(state.goals.demands),
      _canDoBoth(main.doppelganger->AllowRunningAtTheSameTime()),
      _clicksLeft(state.style.isSlow ? 1 : ClicksPerTurn) {}

void WorkPlanner::Do() {
  // If he uses the dungeon system, only a run in progress binds the hero; otherwise any current
  // dungeon does. Bound means that Train and AssignHero won't replace it.
  if (_state.style.Uses(System::Dungeons) ? _state.fights.IsInTheMiddleOfARun()
                                          : _main.dungeonProcessor->CurrentDungeon() != DungeonId()) {
    _hasDungeon = true;
    _hasWork = !_canDoBoth;
  }
  const std::vector<Goal>& goals = _state.goals.List();
  const double growth = _demands.strength || _demands.rank > 0 ? GrowthWhenTooWeak : UsualGrowth;
  // At second 1250 the round is 50 seconds old, less than 90, so only goals within 30 seconds come
  // before growth. At second 1400 it is 200 seconds old, so goals within an hour come first,
  // unless he is too weak, when growth lasts 240 seconds.
  const bool isTimeToGrow = std::fmod(_state.now, Round) < growth && _main.S.darkritual_num > 0;
  const double near = isTimeToGrow ? 30 : Hour;
  WorkFor(goals, 0, near);
  // Taken now, because GrowStronger and the pass for distant goals add to _kept as well.
  _demands.needed = {};
  for (const Amount& each : _kept) _demands.needed[each.good] = true;
  if (!isTimeToGrow) SpeedUpMissing();
  GrowStronger();
  WorkFor(goals, near, Never);
  SpeedUpMissing();
  // Has to be read before the steps below, whose clicks serve no goal.
  _hasClicked = _clicksLeft < (_state.style.isSlow ? 1 : ClicksPerTurn);

  _demands.missing = {};
  for (const Amount& each : _missing) _demands.missing[each.good] = true;
  const bool hasPlans = !_missing.empty();  // then instant actions are left for the goals
  for (const Good good : {ResourceKind::gold, ResourceKind::exp}) {
    if (IsDone()) break;
    // Aims at more than double the stock, so 500 become 2000 unless the limit is lower. The 1000
    // gives a target even if he owns nothing.
    const double amount = std::min(good.Limit(_main), 2 * good.Owned(_main) + 1000);
    const Way* const way = good.IsNearlyFull(_main) ? nullptr : _state.ways.Best(good, amount, hasPlans);
    if (way) Follow(*way, good, amount, 0);
  }
  // Leaves a dungeon that no pass has claimed. AssignHero claims the current one too, so one that
  // is still wanted isn't interrupted.
  if (!_hasDungeon) _main.dungeonProcessor->Exit();
  UseSurplus();
}

// The dungeon has precedence: if the hero can't do both, a loop action is selected only when Train
// found no dungeon.
void WorkPlanner::PrepareAbsence() {
  Train(true);
  const auto worth = [&](const Way& way) {
    // Ingredients can't be gathered during the absence, so only ways that cost nothing or just
    // stamina qualify.
    const bool runsByItself =
        way.loopAction && way.costs.size() == (way.costs.Of(ResourceKind::stamina) > 0 ? 1 : 0);
    return runsByItself && !way.loopAction->EffectIsCapped() ? way.gains.Of(ResourceKind::exp) / way.seconds
                                                             : 0;
  };
  const std::vector<Way>& ways = _state.ways.All();
  const auto best = std::ranges::max_element(ways, {}, worth);
  if (best != ways.end() && worth(*best) > 0 && CanAssignHero(*best)) AssignHero(*best);
}

// ---- Working for goals

void WorkPlanner::WorkFor(std::span<const Goal> goals, double fromSeconds, double toSeconds) {
  size_t count = 0;
  for (const Goal& goal : goals) {
    if (goal.seconds == Never || (count >= GoalsConsidered && IsDone())) return;
    // The lower bound is excluded and the upper one included, so the two passes of Do never take
    // the same goal twice.
    if (goal.seconds <= fromSeconds || goal.seconds > toSeconds) continue;
    ++count;
    _needed.clear();
    WorkFor(goal.price, 1, 0);
    // Reserved only after the goal was worked for, or its own needs would block its clicks in Run.
    // Adding just the difference lets goals share a reserve: with 100 kept and 150 needed, 50 are
    // added.
    for (const auto& [good, amount] : _needed) _kept.Add(good, amount - _kept.Of(good));
  }
}

void WorkPlanner::WorkFor(const Amounts& price, double times, int depth) {
  if (depth > LongestChain) return;
  // First the good that the hero is working for, then those that don't suffice for a single use.
  const auto turnOf = [&](const Amount& each) {
    return IsWorkingFor(each, times) ? 0 : each.good.Owned(_main) < each.value ? 1 : 2;
  };
  std::vector<std::pair<int, const Amount*>> order;
  for (const Amount& each : price) order.emplace_back(turnOf(each), &each);
  std::ranges::sort(order);
  for (const auto& [turn, each] : order)
    WorkFor(each->good, std::min(each->value * times, each->good.Limit(_main)), depth);
}

void WorkPlanner::WorkFor(Good good, double amount, int depth) {
  // Requests for the same good within one goal aren't summed; only a larger amount than before
  // gets through.
  if (_needed.Of(good) >= amount) return;  // also ends cycles
  _needed.Add(good, amount - _needed.Of(good));
  const double missing = amount - good.Owned(_main);
  if (!(missing > 0)) return;
  // Noted before a way is chosen, so that SpeedUpMissing also learns of goods that are left to
  // waiting.
  _missing.Add(good, missing - _missing.Of(good));
  const Way* const way = _state.ways.Best(good, missing);
  // If waiting brings the good in 60 seconds, the hero or a click is spent on it only when that
  // takes less than 120.
  if (way && way->SecondsFor(good, missing) < 2 * _state.ways.SecondsByWaiting(good, missing))
    Follow(*way, good, amount, depth);
}

void WorkPlanner::Follow(const Way& way, Good good, double amount, int depth) {
  // Computed anew at each call, because Run changes the stock. With 100 wanted, 30 owned and 20
  // per use, 70 / 20 is rounded up to 4.
  const auto goes = [&] { return std::ceil((amount - good.Owned(_main)) / way.gains.Of(good)); };
  if (way.instantAction) {
    Run(way, goes());
    if (goes() > 0) WorkFor(way.costs, goes(), depth + 1);
    return;
  }
  // If the hero is taken by something else, gathering ingredients for this way would be in vain.
  if (!CanAssignHero(way) && !IsAt(way)) return;
  Amounts ingredients = way.costs;
  std::erase_if(ingredients, [](const Amount& each) {
    return each.good == ResourceKind::stamina;
  });  // the hero rests by himself
  const auto isWorkingFor = [&](const Amount& each) { return IsWorkingFor(each, goes()); };
  // He stays where he is as long as the action can go on. To switch, he first finishes gathering,
  // or he would run back and forth after every single use.
  const auto canBegin = [&] {
    if (IsAt(way)) return !way.loopAction || _main.loopActions->processor.CanExecute(*way.loopAction);
    return std::ranges::none_of(ingredients, isWorkingFor) &&
           std::ranges::all_of(ingredients, [&](const Amount& each) {
             // Goods reserved for more urgent goals don't count. If one use costs 100 but the
             // limit is 80, a stock of 72 is enough to begin.
             const double stock = each.good.Owned(_main) - _kept.Of(each.good);
             return stock >= std::min(each.value, 0.9 * each.good.Limit(_main));
           });
  };
  if (CanAssignHero(way) && canBegin()) AssignHero(way);
  // CanAssignHero is still true here only if the action wasn't begun above.
  if (way.loopAction && CanAssignHero(way) && way.loopAction->CantPayProgressCost(0.1f) &&
      way.costs.Of(ResourceKind::stamina) > 0)
    ingredients.Add(ResourceKind::stamina, way.costs.Of(ResourceKind::stamina));  // not enough to begin
  WorkFor(ingredients, goes(), depth + 1);
}

void WorkPlanner::Run(const Way& way, double times) {
  const double free = TimesFree(way.costs), owned = way.costs.TimesOwned(_main);
  if (_clicksLeft <= 0 || free < 1 || !way.instantAction->CanClick()) return;
  _state.goals.NoteTried(way.instantAction->kind);
  // UseAll knows neither the reserves nor the number wanted. It is avoided when more than half of
  // the affordable uses are reserved (4 free of 10), or when it would overshoot a number that a
  // few turns of single clicks can reach.
  const bool takesTooMuch = free < owned / 2 || (owned > times && times < 3 * ClicksPerTurn);
  if (!_state.style.isSlow && !takesTooMuch && std::min(times, owned) > 2) {
    way.instantAction->UseAll();
    --_clicksLeft;
    return;
  }
  // A fraction of a use is never clicked: 3.7 free uses allow three clicks.
  for (double left = std::min(times, free); left >= 1 && _clicksLeft > 0; --left, --_clicksLeft)
    way.instantAction->ExecuteClick();
}

// ---- When no goal needs the hero

// Lets the hero work for goods that instant actions or regeneration already provide.
void WorkPlanner::SpeedUpMissing() {
  // Iterates over a copy, because Follow can add to _missing through WorkFor.
  for (const auto& [good, missing] : Amounts(_missing)) {
    if (IsDone()) return;
    const Way* const way = _state.ways.Best(good, missing, true);
    // A good that is expected in 20 seconds anyway is still worth a way of up to 90 seconds, since
    // the hero is idle.
    if (!way || way->SecondsFor(good, missing) > 4 * _state.ways.SecondsFor(good, missing) + 10) continue;
    _needed.clear();
    Follow(*way, good, good.Owned(_main) + missing, 0);
  }
}

void WorkPlanner::GrowStronger() {
  if (IsDone()) return;
  // If he can't do both, whole rounds alternate between training first and optional goals first.
  const bool trainsFirst = _canDoBoth || _demands.strength || std::fmod(_state.now, 2 * Round) < Round;
  if (_demands.rank > 0 && !_demands.strength) {
    _needed.clear();
    WorkFor(ResourceKind::exp, 2 * Good(ResourceKind::exp).Owned(_main) + 1000, 0);
  }
  if (trainsFirst) Train(false);
  // Does nothing for the hero's dungeon if training has claimed it; the second Train below fills
  // the place if it is still free.
  if (!IsDone()) WorkFor(_state.goals.OptionalGoals(_main, _state), 0, Never);
  Train(false);
}

void WorkPlanner::Train(bool whileAway) {
  if (_hasDungeon) return;
  std::vector<std::pair<const Way*, Benefit>> grounds;
  // Tiny but not zero, so that worth can divide even if no dungeon yields one of the three.
  Benefit most{1e-300, 1e-300, 1e-300};
  for (const Way& way : _state.ways.All()) {
    if (!way.dungeon || !way.dungeon->data.CanLoop || _main.SR.clearNum_Dungeon[way.dungeon->kind] == 0)
      continue;
    if (whileAway && (!way.dungeon->data.WorkInOffline || _state.fights[way.dungeon->kind].winRate < 0.7))
      continue;
    const Benefit& benefit = grounds.emplace_back(&way, BenefitOf(_main, way)).second;
    most = {std::max(most.experience, benefit.experience), std::max(most.seeds, benefit.seeds),
            std::max(most.research, benefit.research)};
  }
  if (grounds.empty()) return;
  // Seeds count little for an absence, because their limit is soon reached.
  const auto worth = [&](const auto& ground) {
    const Benefit& benefit = ground.second;
    // Each yield is measured against the best dungeon for it. Half the best experience with the
    // best seeds and no research gives 0.5 + 1.2 = 1.7. The bonus of a tenth for the current
    // dungeon prevents switching for a small gain.
    return (benefit.experience / most.experience + (whileAway ? 0.1 : 1.2) * benefit.seeds / most.seeds +
            0.7 * benefit.research / most.research) *
           (IsAt(*ground.first) ? 1.1 : 1);
  };
  AssignHero(*std::ranges::max_element(grounds, {}, worth)->first);
}

// Uses resources that would be lost for instant actions that yield experience or gold.
void WorkPlanner::UseSurplus() {
  const Way* best = nullptr;
  double bestWorth = 0;
  for (const Way& way : _state.ways.All()) {
    if (!way.instantAction) continue;
    const auto isSurplus = [&](const Amount& cost) {
      return cost.good.IsNearlyFull(_main) && _state.ways.IsRenewable(cost.good) &&
             _kept.Of(cost.good) == 0 &&
             (_demands.most[cost.good] == 0 || _state.ways.SecondsByWaiting(cost.good, cost.value) < Minute);
    };
    if (!std::ranges::all_of(way.costs, isSurplus) || !way.instantAction->CanClick()) continue;
    double worth = 0;  // in seconds of work
    for (const Good good : {ResourceKind::exp, ResourceKind::gold}) {
      if (way.gains.Of(good) > 0 && !good.IsNearlyFull(_main))
        worth += way.gains.Of(good) * _state.ways.SecondsEach(good);
    }
    if (worth > bestWorth) best = &way, bestWorth = worth;
  }
  // Asks for a quarter of what he can afford, so 40 uses become 10 if a turn allows that many. As
  // this is less than he owns, Run clicks singly and doesn't call UseAll.
  if (best) Run(*best, std::clamp(best->costs.TimesOwned(_main) / 4, 1.0, double{ClicksPerTurn}));
}

// ---- The hero

bool WorkPlanner::IsAt(const Way& way) const {
  if (way.loopAction) return _main.loopActions->processor.Selected() == way.loopAction;
  return way.dungeon && _main.dungeonProcessor->CurrentDungeon() == way.dungeon->kind;
}

bool WorkPlanner::IsWorkingFor(const Amount& ingredient, double times) const {
  const Good good = ingredient.good;
  // Stops at 95 percent of the limit, because the last bit might never be reached. Ten uses of 20
  // with a limit of 100 aim at 95, not 200.
  const double missing = std::min(ingredient.value * times, 0.95 * good.Limit(_main)) - good.Owned(_main);
  const Way* const way = missing > 0 ? _state.ways.Best(good, missing) : nullptr;
  return way && IsAt(*way) && (!way->loopAction || _main.loopActions->processor.CanExecute(*way->loopAction));
}

void WorkPlanner::AssignHero(const Way& way) {
  if (!IsAt(way)) way.loopAction ? way.loopAction->ExecuteClick() : way.dungeon->Sneak();
  // If the game didn't let him in, the flags stay as they are and a later pass can try another
  // way.
  if (!IsAt(way)) return;
  // Also reached when he was there already, which claims the place for this turn. If he can't do
  // both, either choice sets both flags.
  _hasWork = _hasWork || way.loopAction || !_canDoBoth;
  _hasDungeon = _hasDungeon || way.dungeon || !_canDoBoth;
}

double WorkPlanner::TimesFree(const Amounts& costs) const {
  double times = Never;
  // Without costs the result stays Never; with more reserved than owned it is negative, and Run
  // refuses.
  for (const auto& [good, value] : costs)
    times = std::min(times, (good.Owned(_main) - _kept.Of(good)) / value);
  return times;
}

}  // namespace autoplay
