/*
 * Finds out where a resource, or research on an ally, can be got, and words it for tooltips. Each
 * collecting function walks one of the game's lists, turns what is available now into Source
 * entries and hands them to Sorted, which drops the useless ones and ranks the rest. Lines prints
 * the top of such a ranking, while WhereToGetMore picks a single entry for each resource that a
 * price lacks. Yields are per second, per visit or per run, depending on the function, so they
 * compare directly only within one list.
 */
#include "game/hints/Sources.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <span>
#include <string_view>
#include <vector>

#include "game/actions/InstantActions.h"
#include "game/actions/LoopActions.h"
#include "game/battle/Enemy.h"
#include "game/content/rows/DungeonMasterData.h"
#include "game/content/rows/EnemyMasterData.h"
#include "game/content/rows/InstantActionMasterData.h"
#include "game/content/rows/LoopActionMasterData.h"
#include "game/dungeons/Dungeons.h"
#include "game/dungeons/Guardians.h"
#include "game/Main.h"
#include "game/resources/Resources.h"
#include "game/routines/SacredRitual.h"
#include "game/stats/EffectDealings.h"
#include "game/story/FlagContainer.h"
#include "game/story/UpgradeActions.h"
#include "game/texts/Texts.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/SentenceKind.h"

namespace {

// Name and places are views that own nothing: the texts and the data rows they point to have to
// outlive the entry.
struct Source {
  double yield;
  std::string_view name;
  std::span<const AreaId> places;
  bool closesOthers = false;  // a choice, which is named only after what costs no other step
  bool ready = true;          // its own goods are there
};

// Sums only the positive changes, so a cost of the same good in the same list doesn't lower the
// result. Dealings without a stock are passed over.
double Gain(const Main& main, const DealingList& list, AnyId wanted) {
  double gain = 0;
  for (const DealingPtr& dealing : list.GetContents()) {
    const auto stock = dealing->GetStock(main, 1);
    if (stock && stock->id == wanted && stock->change > 0) gain += stock->change;
  }
  return gain;
}

// The test is negated so that it drops NaN too, which would upset the sort. The partition comes
// last and is stable: yields of 5 (closes others), 3, 0 and 4 end up as 4, 3, 5.
std::vector<Source> Sorted(std::vector<Source> sources) {
  std::erase_if(sources, [](const Source& source) { return !(source.yield > 0); });
  std::ranges::stable_sort(sources, std::greater(), &Source::yield);
  std::ranges::stable_partition(sources, std::logical_not(), &Source::closesOthers);
  return sources;
}

// Loop actions, by what they yield a second, without bonuses.
std::vector<Source> FromWork(const Main& main, ResourceId resource) {
  std::vector<Source> sources;
  for (const LoopAction& work : main.loopActions->List()) {
    if (!work.IsActive()) continue;
    // Turns the effect of a completed lap into a rate: with a plusValue of 2 and a maxValue of 10
    // there are 0.2 laps a second, so 50 on completion count as 10. Without a plusValue, only the
    // progress effect counts.
    const double laps = work.data.plusValue.value_or(0) / work.data.maxValue;
    sources.push_back({.yield = Gain(main, work.data.progressEffect, resource) +
                                Gain(main, work.data.completeEffect, resource) * laps,
                       .name = Name(work.kind),
                       .places = work.data.Areas,
                       .ready = !work.ShouldButCantPayInitCost()});
  }
  return Sorted(std::move(sources));
}

// Instant actions, by what they yield if they are done now as often as possible.
std::vector<Source> FromActions(const Main& main, ResourceId resource) {
  std::vector<Source> sources;
  for (const InstantAction& action : main.instantActions->List()) {
    if (!action.IsActive()) continue;
    // Whole purchases only, but at least one: 3.7 counts as 3, and 0.4 as 1. An action that can't
    // be paid yet thus keeps its rank and is merely not ready.
    const double times = std::max(1.0, std::floor(action.data.cost.HowManyCanPurchase_Min(main, 1)));
    sources.push_back({Gain(main, action.data.effect, resource) * times, Name(action.kind), action.data.Areas,
                       false, action.CanClick()});
  }
  // The ritual isn't in the list of instant actions, so it is added by hand. Its yield of 1 is
  // nominal, just enough to get past Sorted, and without places it is printed by name alone.
  if (resource == ResourceKind::inspiration && main.SR.released_element[ElementKind::ritual]) {
    sources.push_back(
        {.yield = 1, .name = Name(DomainOther::Sacred_Ritual), .ready = main.sacredRitual->CanJudge()});
  }
  return Sorted(std::move(sources));
}

// What an enemy drops on average; nothing for one that the player hasn't met.
double Drops(const Main& main, EnemyId enemy, AnyId wanted) {
  const Enemy* const met = main.S.defeated_enemy[enemy] > 0 ? (*main.enemies)[enemy] : nullptr;
  if (!met) return 0;
  double amount = 0;
  for (const DropData& drop : met->data.DropList) {
    // AnyId makes research and resources comparable, which lets the same search serve
    // WhereToResearch.
    const AnyId dropped = drop.kind == DropData::Kind::Research ? AnyId(drop.ally) : AnyId(drop.resource);
    if (dropped == wanted) amount += drop.amount * double(drop.probability) / 100;
  }
  return amount;
}

// Dungeons, by the reward and the drops of a run. Those of guardians can't be repeated at will.
std::vector<Source> FromDungeons(const Main& main, AnyId wanted) {
  std::vector<Source> sources;
  for (const Dungeon& dungeon : main.dungeons->List()) {
    if (!dungeon.CanChoose() || dungeon.Locked() || (*main.guardians)[dungeon.kind]) continue;
    double yield = Gain(main, dungeon.data.reward, wanted);
    for (const FloorData& floor : dungeon.data.enemyList)
      for (const EnemyId enemy : floor.enemies) yield += Drops(main, enemy, wanted);
    // The chance counts once for each floor: 2 percent on 50 floors make one expected meeting, so
    // the drops of that enemy count once in full.
    for (const RareEnemyData& rare : dungeon.data.rare_enemies)
      yield += Drops(main, rare.Enemy, wanted) * double(rare.Possibility100) / 100 * dungeon.MaxFloor();
    sources.push_back({yield, Name(dungeon.kind), dungeon.data.Areas});
  }
  return Sorted(std::move(sources));
}

// Only a LevelEffect_Dealing names an effect kind, so the cast filters out other dealings. The
// kind has to match in both the effect and the resource's order.
double RaiseOfLimit(const DealingList& list, ResourceId resource) {
  const EffectKind limit = EffectKind::Multiple(MultipleEffectKind::m_resource_max, resource.Order);
  double raise = 0;
  for (const DealingPtr& dealing : list.GetContents()) {
    const auto* const change = dynamic_cast<const LevelEffect_Dealing*>(dealing.get());
    if (change && change->effectKind == limit) raise += change->value;
  }
  return raise;
}

// There is room for as much of the resource as this costs.
bool IsWithinLimit(const Main& main, const DealingList& cost, double factor, ResourceId resource) {
  return std::ranges::all_of(cost.GetContents(), [&](const DealingPtr& dealing) {
    const auto stock = dealing->GetStock(main, dealing->MultiplierWorks ? factor : 1);
    return !stock || stock->id != AnyId(resource) || stock->max + stock->change >= 0;
  });
}

std::vector<Source> ForTheLimit(const Main& main, ResourceId resource) {
  std::vector<Source> sources;
  for (const UpgradeAction* const step : main.upgradeActions->List()) {
    // A step that costs more of the resource than its limit allows is left out: it would need the
    // very room it is meant to give.
    const int next = step->NextClearNum();
    if (step->IsActive() && IsWithinLimit(main, step->GetCost(next), step->GetCostFactor(next), resource))
      sources.push_back({RaiseOfLimit(step->GetEffect(next), resource), step->Name(), step->data.Areas,
                         !main.flags->GetNameOfEventsLockedBy(step->Kind()).empty(), step->Interactable()});
  }
  for (const InstantAction& action : main.instantActions->List()) {
    if (action.IsActive())
      sources.push_back({RaiseOfLimit(action.data.effect, resource), Name(action.kind), action.data.Areas,
                         false, action.CanClick()});
  }
  return Sorted(std::move(sources));
}

// Names just the first place of each source. An empty list gives an empty text.
std::string Lines(const std::vector<Source>& sources) {
  constexpr size_t Most = 4;
  std::string lines;
  for (size_t i = 0; i < std::min(sources.size(), Most); ++i) {
    const Source& source = sources[i];
    if (i > 0) lines += '\n';
    lines += source.name;
    if (!source.places.empty()) lines += " : " + Name(source.places.front());
  }
  return lines;
}

}  // namespace

Sources::Sources(const Main& main, ResourceId resource)
    : work(Lines(FromWork(main, resource))),
      actions(Lines(FromActions(main, resource))),
      dungeons(Lines(FromDungeons(main, resource))),
      limit(Lines(ForTheLimit(main, resource))) {}

std::string WhereToResearch(const Main& main, AllyId ally) { return Lines(FromDungeons(main, ally)); }

std::string WhereToGetMore(const Main& main, const DealingList& cost, double factor) {
  std::string lines;
  for (const DealingPtr& dealing : cost.GetContents()) {
    const auto stock = dealing->GetStock(main, dealing->MultiplierWorks ? factor : 1);
    // A cost is a negative change, so a sum of 0 or more means that the stock covers it.
    if (!stock || stock->id.Type != &ResourceId::Type() || stock->owned + stock->change >= 0) continue;
    const ResourceId resource(stock->id.Order);
    const auto tell = [&](const std::string& goal, const std::vector<Source>& sources) {
      if (sources.empty()) return false;
      const auto ready = std::ranges::find_if(sources, &Source::ready);
      // The ranking decides among those that are ready. If none is, the top one is named all the
      // same.
      const Source& best = ready != sources.end() ? *ready : sources.front();
      if (!lines.empty()) lines += '\n';
      lines += goal + " : ";
      lines += best.places.empty() ? std::string(best.name)
                                   : Sentence(Word("thingAtPlace"), best.name, Name(best.places.front()));
      return true;
    };
    // With a limit of 100 and a price of 150, no amount of gathering helps, so what raises the
    // limit is named instead.
    if (stock->max + stock->change < 0) {
      tell(Sentence(DomainSentence::XXX_Max, Name(resource)), ForTheLimit(main, resource));
      continue;
    }
    constexpr double ByItself = 30;  // seconds
    const double missing = -(stock->owned + stock->change);
    // What comes in by regeneration soon enough needs no hint: at 2 a second, up to 60 missing are
    // left out.
    if (missing <= (*main.resources)[resource].Regen() * ByItself) continue;
    std::vector<Source> sources = FromActions(main, resource);
    // Actions that cover at least half of what is missing stay ahead of work. With 100 missing,
    // actions yielding 80 and 30 give the order 80, work, 30. This sets the order without
    // comparing yields per second with yields per visit.
    const auto later = std::ranges::find_if(  // than work
        sources, [=](const Source& each) { return each.closesOthers || each.yield < missing / 2; });
    std::ranges::move(FromWork(main, resource), std::inserter(sources, later));
    // `tell` returns false on an empty list, so dungeons are searched only if neither actions nor
    // work yield the resource.
    tell(Name(resource), sources) || tell(Name(resource), FromDungeons(main, resource));
  }
  return lines;
}
