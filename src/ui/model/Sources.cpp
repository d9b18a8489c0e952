/*
 * Ranks where a resource can be had and puts it into words. Three finders, for loop actions,
 * instant actions and dungeons, each collect what is open now, and Sorted() puts the best first.
 * The Sources constructor writes out each list, while WhereToGetMore() takes only the front of the
 * first list that has anything. Yields compare within a list but not between lists, as they count
 * a second of work, one effect of an action, or one run of a dungeon.
 */
#include "ui/model/Sources.h"

#include <algorithm>
#include <span>
#include <vector>

#include "game/actions/InstantActions.h"
#include "game/actions/LoopActions.h"
#include "game/battle/Enemy.h"
#include "game/content/rows/DungeonMasterData.h"
#include "game/content/rows/EnemyMasterData.h"
#include "game/content/rows/InstantActionMasterData.h"
#include "game/content/rows/LoopActionMasterData.h"
#include "game/content/rows/ResourceMasterData.h"
#include "game/dungeons/Dungeons.h"
#include "game/Main.h"
#include "game/resources/Resources.h"
#include "game/texts/Texts.h"

namespace {

struct Source {
  double yield;
  AnyId thing;
  // Only a view of the areas in the game's data, which must outlive the Source.
  std::span<const AreaId> places;
};

// Adds up what the list gives for a multiplier of 1. Dealings that take the resource are skipped,
// not subtracted: changes of +3, -1 and +2 make 5.
double Gain(const Main& main, const DealingList& list, ResourceId resource) {
  double gain = 0;
  for (const DealingPtr& dealing : list.GetContents()) {
    const auto stock = dealing->GetStock(main, 1);
    if (stock && stock->id == AnyId(resource) && stock->change > 0) gain += stock->change;
  }
  return gain;
}

std::vector<Source> Sorted(std::vector<Source> sources) {
  // Written as a negation so that NaN goes too: it would pass a test for yield <= 0 and upset the
  // order that the sort relies on. Equal yields keep the order of the game's lists.
  std::erase_if(sources, [](const Source& source) { return !(source.yield > 0); });
  std::ranges::stable_sort(sources, std::greater(), &Source::yield);
  return sources;
}

// By what a second of it yields, before bonuses.
std::vector<Source> FromWork(const Main& main, ResourceId resource) {
  std::vector<Source> sources;
  for (const LoopAction& work : main.loopActions->List()) {
    if (!work.IsActive()) continue;
    // How often the work is completed in a second. With a plusValue of 20 and a maxValue of 10
    // that is 2 laps, so a completeEffect of 3 adds 6 to the gain from progressEffect. Without a
    // plusValue only progressEffect counts.
    const double laps = work.data.plusValue.value_or(0) / work.data.maxValue;
    sources.push_back({Gain(main, work.data.progressEffect, resource) +
                           Gain(main, work.data.completeEffect, resource) * laps,
                       work.kind, work.data.Areas});
  }
  return Sorted(std::move(sources));
}

std::vector<Source> FromActions(const Main& main, ResourceId resource) {
  std::vector<Source> sources;
  for (const InstantAction& action : main.instantActions->List()) {
    if (action.IsActive())
      sources.push_back({Gain(main, action.data.effect, resource), action.kind, action.data.Areas});
  }
  return Sorted(std::move(sources));
}

// By the reward of a run, and by what its enemies leave behind, as far as the player has met them.
std::vector<Source> FromDungeons(const Main& main, ResourceId resource) {
  std::vector<Source> sources;
  for (const Dungeon& dungeon : main.dungeons->List()) {
    if (!dungeon.CanChoose() || dungeon.Locked()) continue;
    double yield = Gain(main, dungeon.data.reward, resource);
    for (const EnemyId enemy : dungeon.data.main_enemies) {
      // Drops count only after the first defeat of that enemy. One that is listed twice among
      // main_enemies also counts twice.
      const Enemy* const met = main.S.defeated_enemy[enemy] > 0 ? (*main.enemies)[enemy] : nullptr;
      if (!met) continue;
      for (const DropData& drop : met->data.DropList) {
        // The average, with the probability in percent: an amount of 2 at 25 adds 0.5 to the yield
        // of the run.
        if (drop.kind == DropData::Kind::Resource && drop.resource == resource)
          yield += drop.amount * double(drop.probability) / 100;
      }
    }
    sources.push_back({yield, dungeon.kind, dungeon.data.Areas});
  }
  return Sorted(std::move(sources));
}

// At most four lines, each with the first of its places only; an empty list gives an empty string.
std::string Lines(const std::vector<Source>& sources) {
  constexpr size_t Most = 4;
  std::string lines;
  for (size_t i = 0; i < std::min(sources.size(), Most); ++i) {
    const Source& source = sources[i];
    if (i > 0) lines += '\n';
    lines += Name(source.thing);
    if (!source.places.empty()) lines += " : " + Name(source.places.front());
  }
  return lines;
}

}  // namespace

Sources::Sources(const Main& main, ResourceId resource)
    : work(Lines(FromWork(main, resource))),
      actions(Lines(FromActions(main, resource))),
      dungeons(Lines(FromDungeons(main, resource))) {}

std::string WhereToGetMore(const Main& main, const DealingList& cost, double factor) {
  std::string lines;
  for (const DealingPtr& dealing : cost.GetContents()) {
    const auto stock = dealing->GetStock(main, dealing->MultiplierWorks ? factor : 1);
    // A price has a negative change: 30 owned and a change of -50 leave -20, which is too little,
    // while 50 owned leave 0, which is enough.
    if (!stock || stock->id.Type != &ResourceId::Type() || stock->owned + stock->change >= 0) continue;
    const ResourceId resource(stock->id.Order);
    if ((*main.resources)[resource].data.IsEnergy) continue;  // it comes back by itself
    // The order is a preference: an instant action is named only if no work yields the resource,
    // and a dungeon only if neither does. A resource without any source gets no line, so an empty
    // result doesn't prove that the price can be paid.
    for (const auto& find : {FromWork, FromActions, FromDungeons}) {
      const std::vector<Source> sources = find(main, resource);
      if (sources.empty()) continue;
      const Source& best = sources.front();
      if (!lines.empty()) lines += '\n';
      lines +=
          Name(resource) + " : " +
          (best.places.empty() ? Name(best.thing)
                               : Sentence(Word("thingAtPlace"), Name(best.thing), Name(best.places.front())));
      break;
    }
  }
  return lines;
}
