// A place is on offer from the time when a life gets there until nothing is left of it.
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <algorithm>
#include <functional>
#include <set>

#include "content/Discoveries.h"
#include "game/actions/InstantAction.h"
#include "game/actions/InstantActions.h"
#include "game/actions/LoopAction.h"
#include "game/actions/LoopActions.h"
#include "game/content/MasterData.h"
#include "game/dungeons/Dungeon.h"
#include "game/dungeons/Dungeons.h"
#include "game/Main.h"
#include "game/Process.h"
#include "game/story/UpgradeActions.h"
#include "kinds/generated/AreaKind.h"
#include "kinds/generated/VarnelKind.h"
#include "support/Game.h"

namespace {

using Lines = std::vector<std::string>;

struct Offer {
  AnyId id;
  const IReleaseComplete* content;
  const std::vector<AreaId>* areas;

  template <class Content>
  Offer(AnyId a_id, const Content& of) : id(a_id), content(&of), areas(&of.data.Areas) {}

  bool IsOpen() const { return content->Requires() && !content->CompleteCondition(); }
};

// Takes the shortest way to an ending: only the steps and victories that the tables require. Whatever else is
// on offer stays so, unless the tables close it. Prices, ranks and stocks don't count.
class ShortLife {
 public:
  // All that can be inherited from other lives is, or nothing.
  ShortLife(VarnelId scenario, int livesBefore, bool inheritsAll) {
    game->S.currentVarnel = scenario;
    game->S.reincarnation_num = livesBefore;
    if (inheritsAll) {
      std::ranges::fill(game->S.clearNum_dungeon, 1);
      for (const UpgradeAction* step : game->upgradeActions->List()) {
        game->S.clearNum_upgrade[step->Kind()] = step->data.MaxClearNum;
        if (step->data.ToInheritPreviousLoop)
          game->SR.clearNum_upgrade[step->Kind()] = step->data.MaxClearNum;
      }
    }
    for (const Dungeon& dungeon : game->dungeons->List()) places.emplace_back(dungeon.kind, dungeon);
    for (const LoopAction& job : game->loopActions->List()) places.emplace_back(job.kind, job);
  }

  void Take(UpgradeId id, int clears = 1) {
    int& count = game->SR.clearNum_upgrade[id];
    if (count >= clears || !_begun.insert(id).second) return;
    const UpgradeAction& step = *game->upgradeActions->Get(id);
    if (step.CompleteCondition()) missed.push_back(WritersName(*game, id));
    const UpgradeActionMasterData& data = step.data;
    Meet(OrCondition(data.requireCondition.GetContents()));
    Meet(AndCondition(data.restrictions.GetContents()));
    count = clears;
    game->S.clearNum_upgrade[id] = std::max(game->S.clearNum_upgrade[id], clears);
    _begun.erase(id);
    afterEachStep();
  }

  void Win(const Dungeon& dungeon, int victories = 1) {
    const IReleaseComplete& content = dungeon;
    if (content.CompleteCondition()) missed.push_back(WritersName(*game, dungeon.kind));
    Meet(OrCondition(dungeon.data.requireConditions.GetContents()));
    game->SR.clearNum_Dungeon[dungeon.kind] = victories;
    int& inAllLives = game->S.clearNum_dungeon[dungeon.kind];
    inAllLives = std::max(inAllLives, victories);
  }

  Game game;
  std::vector<Offer> places;  // dungeons and jobs
  std::function<void()> afterEachStep = [] {};
  Lines missed;  // what was closed when the way led there

 private:
  void Meet(const IDetailedCondition& condition) {
    if (condition.IsMet(*game)) return;
    std::vector<Lack> lacks;
    condition.AddLacks(*game, lacks);
    for (const Lack& lack : lacks) {
      if (lack.kind == Lack::Kind::Step) Take(UpgradeId(lack.order), static_cast<int>(lack.amount));
      if (lack.kind == Lack::Kind::Victories)
        Win(*(*game->dungeons)[DungeonId(lack.order)], static_cast<int>(lack.amount));
    }
  }

  std::set<UpgradeId> _begun;
};

bool IsWhereALifeBegins(AreaId area) {
  return area == AreaKind::firstTown || area == AreaKind::akashicRecord || area == AreaKind::akashicRecord2 ||
         area == AreaKind::_event;
}

}  // namespace

// The tab of an area opens with the main road. What earlier lives have opened or left undone there waits.
TEST(ShippedContent, NothingIsOnOfferInAPlaceBeforeALifeGetsThere) {
  Game game;
  std::set<std::string> early;
  for (const VarnelInfo& scenario : game.process->masterData->varnels) {
    ShortLife life(scenario.VarnelId, 9, true);
    std::vector<Offer> offers = life.places;
    for (const UpgradeAction* step : life.game->upgradeActions->List())
      offers.emplace_back(step->Kind(), *step);
    for (const InstantAction& errand : life.game->instantActions->List())
      offers.emplace_back(errand.kind, errand);
    std::set<AreaId> reached;
    const auto look = [&] {
      std::erase_if(offers, [&](const Offer& offer) {
        if (!offer.content->Requires()) return false;
        const bool isReached = offer.areas->empty() || std::ranges::any_of(*offer.areas, [&](AreaId area) {
                                 return IsWhereALifeBegins(area) || reached.contains(area);
                               });
        if (!isReached) early.insert(WritersName(*life.game, offer.id));
        return true;
      });
    };
    look();
    life.afterEachStep = [&] {
      for (const UpgradeAction* step : life.game->upgradeActions->List()) {
        if (step->data.isOnNext && step->Requires())
          reached.insert(step->data.Areas.begin(), step->data.Areas.end());
      }
      look();
    };
    life.Take(scenario.UpgradeIdToClear);
  }
  EXPECT_THAT(early, testing::IsEmpty());
}

// A place is empty when the tables have closed what a life could do there besides the main road. Then nobody
// is left to fight or to work for.
TEST(ShippedContent, APlaceThatALifeHasEmptiedHasNoFightsOrJobs) {
  Game game;
  std::set<AreaId> emptied;
  Lines open;
  for (const VarnelInfo& scenario : game.process->masterData->varnels) {
    ShortLife life(scenario.VarnelId, 8, false);
    life.Take(scenario.UpgradeIdToClear);
    std::set<AreaId> closed, alive;
    for (const UpgradeAction* step : life.game->upgradeActions->List()) {
      if (step->data.isOnNext || step->data.ToInheritPreviousLoop || !step->Requires() ||
          step->ClearNum() >= step->data.MaxClearNum)
        continue;
      std::set<AreaId>& areas = step->CompleteCondition() ? closed : alive;
      areas.insert(step->data.Areas.begin(), step->data.Areas.end());
    }
    for (const Offer& place : life.places) {
      for (const AreaId area : *place.areas) {
        if (!closed.contains(area) || alive.contains(area)) continue;
        emptied.insert(area);
        if (place.IsOpen())
          open.push_back(WritersName(*life.game, scenario.VarnelId) + ": " +
                         WritersName(*life.game, place.id));
      }
    }
  }
  EXPECT_THAT(open, testing::IsEmpty());
  EXPECT_TRUE(emptied.contains(AreaKind::demonEmpire));  // the test has seen a life that ends a place
}

// A victory can close what the story still needs. Whoever wins each fight as soon as it is on offer must get
// to the ending all the same.
TEST(ShippedContent, NoVictoryClosesTheWayToAnEnding) {
  Game game;
  for (const VarnelInfo& scenario : game.process->masterData->varnels) {
    ShortLife life(scenario.VarnelId, 9, true);
    life.afterEachStep = [&] {
      for (const Dungeon& dungeon : life.game->dungeons->List()) {
        if (life.game->SR.clearNum_Dungeon[dungeon.kind] == 0 && Offer(dungeon.kind, dungeon).IsOpen())
          life.Win(dungeon);
      }
    };
    life.Take(scenario.UpgradeIdToClear);
    EXPECT_THAT(life.missed, testing::IsEmpty()) << WritersName(*game, scenario.VarnelId);
  }
}
