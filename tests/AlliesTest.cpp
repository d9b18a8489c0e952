/*
 * Checks how summoning turns research into ally levels, and that a purchase of nothing costs
 * nothing.
 */
#include "game/allies/Allies.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "Game.h"
#include "game/core/Option.h"
#include "game/party/Party.h"
#include "game/resources/Resources.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/stats/Stats.h"
#include "kinds/AllyKind.h"
#include "kinds/EnemyKind.h"
#include "kinds/MultipleEffectKind.h"
#include "kinds/OptionKind.h"
#include "kinds/ResourceKind.h"
#include "kinds/SingleEffectKind.h"
#include "kinds/SlotKind.h"
#include "kinds/StatusKind.h"

using enum AllyCostKind;
using testing::HasSubstr;

namespace {

class AlliesTest : public testing::Test {
 protected:
  Game game;
  Ally& slime = *(*game->allies)[AllyKind::slime];
  Ally& bird = *(*game->allies)[AllyKind::bird];
  // Refers to the amount in the game state itself: assigning to it funds the next purchase, and
  // reading it shows what was paid.
  double& research = game->S.research_ally[AllyKind::slime];
};

}  // namespace

TEST_F(AlliesTest, OneClickSummonsWhatIsWishedAndPaidAndPossible) {
  game->S.summon_amount = 1000;
  // Four summons cost 40 of these 45. The 5 left can't pay for another, so far fewer happen than
  // the 1000 wished for.
  research = 45;
  EXPECT_FALSE(slime.Obtained());
  slime.Purchase(summon);
  EXPECT_TRUE(slime.Obtained());
  EXPECT_EQ(slime.Level(), 5);  // the table's first level and four more
  EXPECT_EQ(research, 5);
  EXPECT_EQ(game->allies->summonResult, "You summoned 4 Slime.");
  EXPECT_FALSE(slime.CanPurchase(summon));

  // Research is plentiful now, yet buying stops at level 10: five more levels cost 110 and 890
  // stay.
  research = 1000;
  slime.Purchase(summon);
  EXPECT_EQ(slime.Level(), 10);
  EXPECT_EQ(slime.LuckLevel(), 6);
  EXPECT_EQ(research, 1000 - 110);
  EXPECT_EQ(slime.GetLuck(), 6);
  EXPECT_FALSE(slime.CanPurchase(summon));
}

TEST_F(AlliesTest, NobodyPaysForNothing) {
  research = 1000;
  slime.Purchase(summon, 0);
  game->allies->autoSummon.WorkInBulk(9.9f);
  EXPECT_EQ(research, 1000);
  EXPECT_FALSE(slime.Obtained());
}
