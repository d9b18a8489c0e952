// The second chapter, played from the permission to go out until the hero leaves the town.
#include <gtest/gtest.h>

#include <algorithm>
#include <cstdio>

#include "game/dungeons/Dungeons.h"

#include "game/resources/Resources.h"
#include "game/routines/DarkRitual.h"
#include "game/story/UpgradeActions.h"
#include "kinds/generated/DungeonKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/UpgradeKind.h"
#include "support/Game.h"
#include "support/player/AutoPlayer.h"

using enum UpgradeKind;

namespace {

using namespace autoplay;

// Fills up what the next steps cost, and wins every dungeon that can be entered.
void HaveEverything(Game& game) {
  // All prices are added up before anything is filled or won, since the victories below can change
  // what is on offer.
  Amounts prices;
  for (const UpgradeAction* step : game->upgradeActions->List()) {
    if (step->IsActive()) prices.AddCosts(*game, step->GetCost(step->NextClearNum()));
  }
  for (const Dungeon& dungeon : game->dungeons->List()) {
    if (dungeon.CanChoose() && dungeon.Locked()) prices.AddCosts(*game, dungeon.GetUnlockInfo()->cost);
  }
  for (const auto& [good, price] : prices) {
    // A resource is filled to its limit, not to the price. A price above the limit stays out of
    // reach until the player has raised the limit, so those steps are still put to the test. Goods
    // that aren't resources he has to get himself.
    if (good.IsResource() && good.Owned(*game) < price)
      (*game->resources)[good.AsResource()].SetValue(good.Limit(*game));
  }
  (*game->resources)[ResourceKind::exp].SetValue(15'000);
  // The ritual's waiting time is set as fulfilled, but only until three rituals are done; further
  // ones are left to the player.
  if (game->SR.released_element[ElementKind::darkRitual] && game->S.darkritual_num < 3) {
    game->S.timeFromLastAscend = DarkRitual::TIME_CONDITION;
    game->darkRitual->DoShallowAscend();
  }
  for (Dungeon& dungeon : game->dungeons->List()) {
    if (!dungeon.CanChoose()) continue;
    dungeon.Unlock();
    // The lock is asked again because Unlock may leave the dungeon locked, and then it isn't won.
    if (!dungeon.Locked()) dungeon.WonAction();
    if (dungeon.kind == DungeonKind::nornSpecialTraining) game->SR.num_npcA_attackedToWolf = 10;
  }
}

struct PlayerInAHurry : AutoPlayer {
  explicit PlayerInAHurry(Game& game) : AutoPlayer(game, PlayStyle::Beginner({System::SacredRitual})) {
    style.prefersStory = true;
    // The comma runs HaveEverything and then answers false. The hook holds a reference to the
    // game, which therefore has to outlive the player.
    interruptions.push_back([&game] { return HaveEverything(game), false; });
  }
};

// Plays the first chapter without waiting, up to the permission to go out.
void GrowUp(Game& game) {
  PlayerInAHurry player(game);
  player.style.refused = {permissionToGoOut};  // as long as there is anything else to do
  // This goal is never reached, so the call ends only by its time limit, when the rest of the
  // chapter is done. Only then is the permission allowed.
  player.PlayUntil([] { return false; }, Minute);
  player.style.refused.clear();
  player.PlayUntil([&] { return game->SR.clearNum_upgrade[permissionToGoOut] == 3; }, Minute);
  (*game->resources)[ResourceKind::inspiration].SetValue(0);
  // Together with the emptied inspiration this replaces what the hurried play left behind by a
  // fixed starting point for the player who follows.
  game->S.timeFromLastAscend = 50 * Minute;
}

double TimeOf(const AutoPlayer& player, Event::Kind kind, DungeonId dungeon) {
  const auto found = std::ranges::find_if(
      player.events, [&](const Event& event) { return event.kind == kind && event.about == AnyId(dungeon); });
  // Never is later than any limit, so an event that didn't happen fails a check for "at most" but
  // passes one for "at least".
  return found == player.events.end() ? Never : found->second;
}

}  // namespace

TEST(SecondChapter, LongTheHeroLeavesTheTownAfterAFewHours) {
  Game game;
  GrowUp(game);
  // A new player takes over the same game, so the events examined below are only those of the
  // second chapter.
  AutoPlayer player(game, PlayStyle::Beginner(
                              {System::SacredRitual, System::DarkRitual, System::Dungeons, System::Allies}));
  const auto hasLeft = [&] {
    return game->SR.clearNum_upgrade[leaveTheTownA] + game->SR.clearNum_upgrade[leaveTheTownB] > 0;
  };
  // Events are stamped in seconds of play alone, so the absences have to be added to get the time
  // that passed for the person.
  const auto afternoon = [&] { return player.Seconds() + player.SecondsAway(); };
  // An hour and a half of play, then a pause of half an hour after every fifty minutes.
  for (double until = 1.5 * Hour; !hasLeft() && until < 7 * Hour; until += 80 * Minute) {
    // The first round plays until minute 90 and the pause lasts until 120. The next limit is 90 +
    // 80 = 170, which leaves 50 minutes of play.
    player.PlayUntil([&] { return hasLeft() || afternoon() > until; }, Hour);
    if (!hasLeft()) player.Leave(30 * Minute);
  }

  double last = 0;
  int inFirstHour = 0, longWaits = 0;
  for (const Event& event : player.events) {
    if (!event.isNews) continue;
    const double wait = event.second - last;
    std::printf("%6.1f min, after %4.0f s: %s\n", event.second / Minute, wait, event.name.c_str());
    // A wait belongs to the first hour if it begins there, even if it ends later.
    if (last < Hour) {
      ++inFirstHour;
      if (wait > 3 * Minute) ++longWaits;
      EXPECT_LE(wait, 15 * Minute) << "before " << event.name;  // with bad luck up to 12
    }
    last = event.second;
  }
  std::printf("strength %.0f after %d defeats\n", PartyStrength(*game), player.State().fights.Defeats());
  EXPECT_GE(inFirstHour, 50);
  EXPECT_LE(longWaits, 7);

  // Usually three and a half hours; the last fight depends on luck.
  ASSERT_TRUE(hasLeft()) << player.Diagnosis();
  EXPECT_GE(afternoon(), 2 * Hour);
  EXPECT_LE(afternoon(), 6 * Hour);

  EXPECT_LE(TimeOf(player, Event::Kind::Victory, DungeonKind::edge_of_town), 2 * Minute);
  const DungeonId father = DungeonKind::training_roomA;
  EXPECT_LE(TimeOf(player, Event::Kind::Defeat, father), 5 * Minute) << "he should learn what seeds are for";
  EXPECT_GE(TimeOf(player, Event::Kind::Victory, father), 3 * Minute);
}

// Whatever the player chooses, he can leave the town.
TEST(SecondChapter, LongNoChoiceIsADeadEnd) {
  // Each row holds alternatives of which a life keeps one; the last row has to stay the two ways
  // out of the town, because the goal is taken from it.
  const std::vector<UpgradeKind> choices[] = {
      {pick_flowers, punish_the_bad_kids},
      {A1EventC2A, A1EventC2B},
      {A1EventG2A, A1EventG2B, A1EventG2C, A1EventG2D, A1EventG2E, A1EventG2F},
      {leaveTheTownA, leaveTheTownB}};
  for (size_t life = 0; life < 6; ++life) {
    Game game;
    PlayerInAHurry player(game);
    for (const auto& choice : choices) {
      for (size_t i = 0; i < choice.size(); ++i) {
        // Life 4 keeps the first of each pair (4 % 2 = 0) and the fifth of the six (4 % 6 = 4).
        // Six lives thus try each alternative at least once, though not each combination.
        if (i != life % choice.size()) player.style.refused.emplace_back(choice[i]);
      }
    }
    const UpgradeKind goal = choices[3][life % 2];
    EXPECT_TRUE(player.PlayUntil([&] { return game->SR.clearNum_upgrade[goal] > 0; }, 3 * Minute))
        << "in life " << life << ":\n"
        << player.Diagnosis();
    // The refused way out must not have been taken as well, or the life wouldn't show that the
    // chosen one is enough.
    EXPECT_EQ(game->SR.clearNum_upgrade[choices[3][(life + 1) % 2]], 0);
  }
}
