/*
 * Works out how goods can be had now and how long that takes. Find collects the ways in one list,
 * indexes them by the goods they yield, notes what grows by itself, and then settles a time for
 * each good that includes the time for the costs. The queries read these results, so they reflect
 * the state at the last Find.
 */
#include "support/player/Ways.h"

#include <algorithm>
#include <cmath>

#include "game/actions/InstantActions.h"
#include "game/actions/LoopActions.h"
#include "game/content/rows/InstantActionMasterData.h"
#include "game/content/rows/LoopActionMasterData.h"
#include "game/dungeons/Dungeons.h"
#include "game/Main.h"
#include "game/resources/Resources.h"
#include "game/routines/HabitRoutine.h"
#include "game/routines/Habits.h"
#include "game/routines/RoutineMasterData.h"
#include "game/routines/Routines.h"
#include "game/stats/Stats.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/SingleEffectKind.h"
#include "support/player/HabitAllocator.h"
#include "support/player/PlayerState.h"

namespace autoplay {
namespace {

constexpr int MostRounds = 10;             // the longest chain of goods that are made of one another
constexpr double SecondsForTheLast = 300;  // the assumed cost of using a good that can't be produced
constexpr double MostUsesAtOnce = 4000;

}  // namespace

void Ways::Find(Main& main, const PlayerState& state) {
  // Empties only the lists that the old ways had filled, so it must run while those ways still
  // exist.
  for (const Way& way : _ways) {
    for (const Amount& gain : way.gains) _sources[gain.good].clear();
  }
  _ways.clear();
  AddInstantActions(main, state);
  AddLoopActions(main);
  if (state.style.Uses(System::Dungeons)) AddDungeons(main, state);
  // The index holds pointers into _ways, so it is built only when the list is complete; a later
  // push_back could move the elements.
  for (const Way& way : _ways) {
    for (const Amount& gain : way.gains) _sources[gain.good].push_back(&way);
  }
  FindGrowth(main, state);
  Settle(main);
}

void Ways::AddInstantActions(Main& main, const PlayerState& state) {
  const double effect = main.stats->MulValue(SingleEffectKind::instant_effect);
  for (InstantAction& action : main.instantActions->List()) {
    if (!action.IsActive() || !action.data.restrictions.AllAreTrue(main, true)) continue;
    Way way{.instantAction = &action};
    way.gains.AddGains(
        main, action.data.effect,
        effect * main.stats->MulValue(MultipleEffectKind::m_instant_effect, action.kind.Order));
    way.costs.AddCosts(main, action.data.cost);
    const double uses = way.costs.TimesWithinLimits(main);
    if (way.gains.empty() || uses < 1) continue;
    // A fast player spreads the 2 seconds of a turn over all uses that fit: 100 uses take 0.02
    // seconds each. A slow one needs the whole turn for one use.
    way.ownSeconds = SecondsPerTurn / (state.style.isSlow ? 1 : std::min(uses, MostUsesAtOnce));
    _ways.push_back(std::move(way));
  }
}

void Ways::AddLoopActions(Main& main) {
  const Stats& stats = *main.stats;
  for (LoopAction& action : main.loopActions->List()) {
    if (!action.IsActive() || !action.MeetsRestrictions()) continue;
    const double effect = stats.MulValue(SingleEffectKind::loop_effect) *
                          stats.MulValue(MultipleEffectKind::m_loop_effect, action.kind.Order);
    // Running costs and effects are multiplied by these seconds rather than by ownSeconds, so
    // speed changes the duration but not the amounts. A gauge of 30 that fills by 2 gives 15.
    const double work =
        action.HasGauge() ? action.data.maxValue / *action.data.plusValue : 10;  // seconds at normal speed
    Way way{.loopAction = &action,
            .ownSeconds = action.HasGauge() ? action.HowManySecondsToComplete() : work,
            .progress = action.CurrentProgress(),
            .isSteady = action.data.completeEffect.Empty()};
    way.costs.AddCosts(main, action.data.initCost);
    // Checked before the running costs are added, so only the initial cost has to fit within the
    // limits.
    if (way.costs.TimesWithinLimits(main) < 1 || !std::isfinite(way.ownSeconds)) continue;
    way.costs.AddCosts(main, action.data.progressCost, work);
    way.gains.AddGains(main, action.data.completeEffect, effect);
    way.gains.AddGains(main, action.data.progressEffect, effect * work);
    _ways.push_back(std::move(way));
  }
}

void Ways::AddDungeons(Main& main, const PlayerState& state) {
  for (Dungeon& dungeon : main.dungeons->List()) {
    if (!dungeon.CanChoose() || dungeon.Locked() || !state.fights.Dares(dungeon.kind, state.now)) continue;
    const Fights::Record& record = state.fights[dungeon.kind];
    const bool isWon = main.SR.clearNum_Dungeon[dungeon.kind] > 0;
    // Lost runs count too: at 60 seconds a run and a win rate of 0.5, one yield takes 120 seconds.
    Way way{.dungeon = &dungeon, .ownSeconds = record.odds.seconds / (isWon ? record.winRate : 1)};
    if (isWon) {
      way.gains = record.yield;
    } else {  // the yield isn't known yet
      way.gains.Add(Good::Victories(dungeon.kind), 1);
    }
    _ways.push_back(std::move(way));
  }
}

// Regeneration, plus what half of all habits would produce, because they are reassigned to what is missing.
void Ways::FindGrowth(const Main& main, const PlayerState& state) {
  // Assigns instead of adding, which drops the share of the habits from the last Find.
  for (const Resource* resource : main.resources->List()) _growth[resource->kind] = resource->Regen();
  if (!state.style.Uses(System::Habits)) return;
  // Rounded up, so a cap of 5 gives 3. Each routine is reckoned as if it had all of them.
  const int64_t habits = (main.habits->Cap() + 1) / 2;
  for (const Habit_Routine* routine : main.routines->HabitRoutines()) {
    if (routine->Data().effect.empty() || !CanPractise(main, *routine)) continue;
    for (const auto& gain : routine->Data().effect)
      _growth[gain.ResourceId] += gain.Value / SecondsPerLevel(*routine, habits);
  }
}

// The time for a way includes the time to get its costs by other ways, so this iterates until nothing
// improves.
void Ways::Settle(const Main& main) {
  // Begins with waiting alone: a growth of 0.5 per second means 2 seconds each.
  std::ranges::transform(_growth, _secondsEach.begin(),
                         [](double growth) { return growth > 0 ? 1 / growth : Never; });
  const auto secondsFor = [&](const Amount& cost) {
    if (IsRenewable(cost.good)) return cost.value * _secondsEach[cost.good];
    // A cost without a source is payable from stock at a flat price in time. If the stock is too
    // small, the way stays at Never unless a later round finds a source.
    return cost.good.Owned(main) >= cost.value ? SecondsForTheLast : Never;
  };
  bool hasImproved = true;
  for (int round = 0; hasImproved && round < MostRounds; ++round) {
    hasImproved = false;
    for (Way& way : _ways) {
      way.seconds = way.ownSeconds;
      for (const Amount& cost : way.costs) way.seconds += secondsFor(cost);
      for (const auto& [good, value] : way.gains) {
        // Improvements of 1 percent or less are ignored, so the rounds can end early. The negated
        // form also skips a comparison with NaN.
        if (!(way.seconds < 0.99 * value * _secondsEach[good])) continue;
        _secondsEach[good] = way.seconds / value;
        hasImproved = true;
      }
    }
  }
}

double Way::SecondsFor(Good good, double missing) const {
  // The way must yield the good, since its gain is the divisor. With 25 missing and 10 a use, a
  // steady way needs 2.5 uses; another needs 3, less the progress already made.
  const double goes = missing / gains.Of(good);
  return seconds * (isSteady ? goes : std::max(std::ceil(goes) - progress, 1e-3));
}

const Way* Ways::Best(Good good, double missing, bool byHero) const {
  const Way* best = nullptr;
  double soonest = Never;
  for (const Way* way : _sources[good]) {
    // An excluded way gets Never, which can't beat the initial soonest, so the result is null if
    // no other way remains.
    const double seconds = byHero && way->instantAction ? Never : way->SecondsFor(good, missing);
    if (seconds < soonest) best = way, soonest = seconds;
  }
  return best;
}

double Ways::SecondsFor(Good good, double missing) const {
  const Way* const way = Best(good, missing);
  // Takes the quicker of the two and doesn't credit what grows while the way is being used.
  return std::min(way ? way->SecondsFor(good, missing) : Never, SecondsByWaiting(good, missing));
}

}  // namespace autoplay
