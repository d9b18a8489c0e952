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
#include "support/player/HabitSpreader.h"
#include "support/player/Mind.h"

namespace autoplay {
namespace {

constexpr int MostRounds = 10;             // the longest chain of things that are made of one another
constexpr double SecondsForTheLast = 300;  // what he counts for using up what he can't replace
constexpr double MostUsesAtOnce = 4000;

}  // namespace

void Ways::Find(Main& main, const Mind& mind) {
  for (const Way& way : _ways) {
    for (const Amount& gain : way.gains) _sources[gain.good].clear();
  }
  _ways.clear();
  AddErrands(main, mind);
  AddJobs(main);
  if (mind.manner.Uses(System::Dungeons)) AddDungeons(main, mind);
  for (const Way& way : _ways) {
    for (const Amount& gain : way.gains) _sources[gain.good].push_back(&way);
  }
  FindGrowth(main, mind);
  Settle(main);
}

void Ways::AddErrands(Main& main, const Mind& mind) {
  const double effect = main.stats->MulValue(SingleEffectKind::instant_effect);
  for (InstantAction& errand : main.instantActions->List()) {
    if (!errand.IsActive() || !errand.data.restrictions.AllAreTrue(main, true)) continue;
    Way way{.errand = &errand};
    way.gains.AddGains(
        main, errand.data.effect,
        effect * main.stats->MulValue(MultipleEffectKind::m_instant_effect, errand.kind.Order));
    way.costs.AddCosts(main, errand.data.cost);
    const double uses = way.costs.TimesWithinLimits(main);
    if (way.gains.empty() || uses < 1) continue;
    way.ownSeconds = SecondsPerTurn / (mind.manner.isSlow ? 1 : std::min(uses, MostUsesAtOnce));
    _ways.push_back(std::move(way));
  }
}

void Ways::AddJobs(Main& main) {
  const Stats& stats = *main.stats;
  for (LoopAction& job : main.loopActions->List()) {
    if (!job.IsActive() || !job.MeetsRestrictions()) continue;
    const double effect = stats.MulValue(SingleEffectKind::loop_effect) *
                          stats.MulValue(MultipleEffectKind::m_loop_effect, job.kind.Order);
    const double work =
        job.HasGauge() ? job.data.maxValue / *job.data.plusValue : 10;  // seconds at normal speed
    Way way{.job = &job,
            .ownSeconds = job.HasGauge() ? job.HowManySecondsToComplete() : work,
            .progress = job.CurrentProgress(),
            .isSteady = job.data.completeEffect.Empty()};
    way.costs.AddCosts(main, job.data.initCost);
    if (way.costs.TimesWithinLimits(main) < 1 || !std::isfinite(way.ownSeconds)) continue;
    way.costs.AddCosts(main, job.data.progressCost, work);
    way.gains.AddGains(main, job.data.completeEffect, effect);
    way.gains.AddGains(main, job.data.progressEffect, effect * work);
    _ways.push_back(std::move(way));
  }
}

void Ways::AddDungeons(Main& main, const Mind& mind) {
  for (Dungeon& dungeon : main.dungeons->List()) {
    if (!dungeon.CanChoose() || dungeon.Locked() || !mind.fights.Dares(dungeon.kind, mind.now)) continue;
    const Fights::Record& record = mind.fights[dungeon.kind];
    const bool isWon = main.SR.clearNum_Dungeon[dungeon.kind] > 0;
    Way way{.dungeon = &dungeon, .ownSeconds = record.odds.seconds / (isWon ? record.winRate : 1)};
    if (isWon) {
      way.gains = record.yield;
    } else {  // nothing to count on yet
      way.gains.Add(Good::Victories(dungeon.kind), 1);
    }
    _ways.push_back(std::move(way));
  }
}

// Habits that make something count as if half of them were at it: they will be, once it is missing.
void Ways::FindGrowth(const Main& main, const Mind& mind) {
  for (const Resource* resource : main.resources->List()) _growth[resource->kind] = resource->Regen();
  if (!mind.manner.Uses(System::Habits)) return;
  const int64_t habits = (main.habits->Cap() + 1) / 2;
  for (const Habit_Routine* routine : main.routines->HabitRoutines()) {
    if (routine->Data().effect.empty() || !CanPractise(main, *routine)) continue;
    for (const auto& gain : routine->Data().effect)
      _growth[gain.ResourceId] += gain.Value / SecondsPerLevel(*routine, habits);
  }
}

// A way takes its own time and that of its costs, which come by other ways: repeated until nothing improves.
void Ways::Settle(const Main& main) {
  std::ranges::transform(_growth, _secondsEach.begin(),
                         [](double growth) { return growth > 0 ? 1 / growth : Never; });
  const auto secondsFor = [&](const Amount& cost) {
    if (IsRenewable(cost.good)) return cost.value * _secondsEach[cost.good];
    return cost.good.Owned(main) >= cost.value ? SecondsForTheLast : Never;
  };
  bool hasImproved = true;
  for (int round = 0; hasImproved && round < MostRounds; ++round) {
    hasImproved = false;
    for (Way& way : _ways) {
      way.seconds = way.ownSeconds;
      for (const Amount& cost : way.costs) way.seconds += secondsFor(cost);
      for (const auto& [good, value] : way.gains) {
        if (!(way.seconds < 0.99 * value * _secondsEach[good])) continue;
        _secondsEach[good] = way.seconds / value;
        hasImproved = true;
      }
    }
  }
}

double Way::SecondsFor(Good good, double missing) const {
  const double goes = missing / gains.Of(good);
  return seconds * (isSteady ? goes : std::max(std::ceil(goes) - progress, 1e-3));
}

const Way* Ways::Best(Good good, double missing, bool byHero) const {
  const Way* best = nullptr;
  double soonest = Never;
  for (const Way* way : _sources[good]) {
    const double seconds = byHero && way->errand ? Never : way->SecondsFor(good, missing);
    if (seconds < soonest) best = way, soonest = seconds;
  }
  return best;
}

double Ways::SecondsFor(Good good, double missing) const {
  const Way* const way = Best(good, missing);
  return std::min(way ? way->SecondsFor(good, missing) : Never, SecondsByWaiting(good, missing));
}

}  // namespace autoplay
