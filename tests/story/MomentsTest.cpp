/*
 * Checks what counts as a moment and when it ends, without clicking through the screen: the tests
 * call rituals, chests and dungeons directly and let time pass with Play(). The moment is read
 * back from the tutorials, where Shown() is null once there is none. Figures count up with time,
 * so each check depends on the seconds played before it.
 */
#include "game/story/Moments.h"

#include <gtest/gtest.h>

#include "game/dungeons/Dungeons.h"
#include "game/routines/DarkRitual.h"
#include "game/routines/SacredRitual.h"
#include "game/shop/ConsumeItems.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/story/TutorialContainer.h"
#include "kinds/generated/DungeonKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/PermanentResourceKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/UpgradeKind.h"
#include "support/Game.h"

namespace {

// A game with both rituals, and experience for rank 5.
struct GreatMoments : testing::Test {
  GreatMoments() {
    // Each clear goes into both saves, S for all lives and SR for this one.
    for (const UpgradeKind step : {UpgradeKind::study_in_church, UpgradeKind::darkMagicCircle})
      game->S.clearNum_upgrade[step] = game->SR.clearNum_upgrade[step] = 1;
    game.Play(0.2);
    game->S.current_resource[ResourceKind::exp] = 110'000;
    game->effectCalculator->Calculate();
  }
  const Moment* Shown() { return game->tutorials->moments.Shown(); }
  // May only be called while a moment is shown.
  double Value(size_t figure) { return game->tutorials->moments.Value(Shown()->figures.at(figure)); }

  Game game;
};

}  // namespace

TEST_F(GreatMoments, ANewRankCountsUpAndIsOverByItself) {
  game->sacredRitual->Perform();
  ASSERT_TRUE(Shown());
  EXPECT_EQ(Shown()->figures[0].what, AnyId(OtherId(OtherKind::Rank)));
  EXPECT_EQ(Value(0), 0);
  // After 0.35 seconds the count is under way, after 0.85 it has reached 5, and after 2.15 the
  // moment is over.
  game.Play(0.35);
  EXPECT_GT(Value(0), 0);
  EXPECT_LT(Value(0), 5);
  game.Play(0.5);
  EXPECT_EQ(Value(0), 5);
  game.Play(1.3);
  EXPECT_FALSE(Shown());
  game->sacredRitual->Perform();  // nothing changes
  EXPECT_FALSE(Shown());
}

TEST_F(GreatMoments, TheNextClickEndsOneButNotItsOwn) {
  game->S.timeFromLastAscend = 3600;
  game->darkRitual->DoShallowAscend();
  game->tutorials->moments.GoOn();  // the click that has done it
  ASSERT_TRUE(Shown());
  // Time must pass here, because a click at the very instant of the moment doesn't end it.
  game.Play(0.1);
  EXPECT_EQ(Shown()->about, AnyId(OtherId(OtherKind::Dark_Ritual)));
  game->tutorials->moments.GoOn();
  EXPECT_FALSE(Shown());
}

TEST_F(GreatMoments, ManyChestsAddUp) {
  // A reference, so it follows the balance while chests are opened.
  const double& rubies = game->S.value_PermanentResource_act[PermanentResourceKind::premiumCurrency];
  const double before = rubies;
  game->S.value_PermanentResource_act[PermanentResourceKind::bronzeChest] = 10;
  for (int i = 0; i < 10; ++i) {
    (*game->consumeItems)[PermanentResourceKind::bronzeChest].Use();
    // The next chest comes while the moment is still shown, and so joins it.
    game.Play(0.1);
  }
  EXPECT_EQ(game->tutorials->moments.Times(), 10);
  const AnyId kind = PermanentResourceId(PermanentResourceKind::premiumCurrency);
  const auto found = std::ranges::find(Shown()->figures, kind, &Moment::Figure::what);
  ASSERT_NE(found, Shown()->figures.end());
  EXPECT_EQ(game->tutorials->moments.Value(*found), rubies - before);
  game.Play(2);
  EXPECT_FALSE(Shown());
}

TEST_F(GreatMoments, OnlyTheFirstWinOfADungeonIsOne) {
  Dungeon& cave = *(*game->dungeons)[DungeonKind::A1Dungeon1];
  cave.WonAction();
  ASSERT_TRUE(Shown());
  EXPECT_EQ(Shown()->about, AnyId(cave.kind));
  EXPECT_FALSE(Shown()->figures.empty());
  // Outlasts the first moment, so that one seen below could only come from the second win.
  game.Play(2.1);
  cave.WonAction();
  EXPECT_FALSE(Shown());
}

// Also not what was automated, nor what happened while the player was away.
TEST_F(GreatMoments, WhatHappensByItselfIsNone) {
  game->S.options_isOn[OptionId(OptionKind::autoSacredRitual).Order] = true;
  game.Play(10.1);
  // The ritual must really have happened, or the missing moment would prove nothing.
  EXPECT_EQ(game->SR.rank, 5);
  EXPECT_FALSE(Shown());
  // While this is false, the win counts as part of the time away.
  game->executedOfflineBonus = false;
  (*game->dungeons)[DungeonKind::A1Dungeon1]->WonAction();
  game->executedOfflineBonus = true;
  EXPECT_FALSE(Shown());
}
