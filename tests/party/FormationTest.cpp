/*
 * Checks how a formation starts, runs out, rests and gives way to another, what it does for the
 * stats, and how it is started automatically or by shortcut. Time is mostly fed in by hand through
 * GetProgress, in seconds, and the results are read from the counters in S. The numbers used
 * throughout are 30 seconds of duration and 180 of cooldown.
 */
#include "game/party/Formations.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "game/dungeons/DungeonProcessor.h"
#include "game/dungeons/Dungeons.h"
#include "game/settings/Shortcuts.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/stats/Stats.h"
#include "kinds/generated/DungeonKind.h"
#include "kinds/generated/FormationKind.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/ShortcutKind.h"
#include "kinds/generated/SingleEffectKind.h"
#include "kinds/generated/StatusKind.h"
#include "support/Game.h"

using enum FormationKind;

namespace {

class FormationTest : public testing::Test {
 protected:
  FormationId Current() { return formations->Current(); }
  float Remaining(FormationId kind) { return game->S.remainingInterval_formation[kind]; }
  float Resting(FormationId kind) { return game->S.remainingCooltime_formation[kind]; }

  Game game;
  // Taken once when the fixture is built, so it belongs to the game before any Reload.
  Formations* formations = game->formations.get();
};

}  // namespace

TEST_F(FormationTest, HasADurationAndACooldown) {
  formations->ChangeTo(physical);
  EXPECT_EQ(Remaining(physical), 30);
  formations->GetProgress(29);
  EXPECT_EQ(Current(), physical);
  EXPECT_EQ(Resting(physical), 180);  // not before it is over
  // The step that ends the formation takes nothing off the cooldown: 180 still stand afterwards,
  // and 179 more aren't enough.
  formations->GetProgress(1);
  EXPECT_EQ(Current(), nothing);
  EXPECT_EQ(Resting(physical), 180);
  formations->GetProgress(179);
  EXPECT_FALSE(formations->CanChange(physical));
  formations->GetProgress(1);
  EXPECT_TRUE(formations->CanChange(physical));
}

TEST_F(FormationTest, CanBeReplacedByAnother) {
  formations->ChangeTo(physical);
  EXPECT_FALSE(formations->CanChange(physical));
  ASSERT_TRUE(formations->CanChange(magical));
  formations->ChangeTo(magical);
  formations->GetProgress(10);
  EXPECT_EQ(Current(), magical);
  EXPECT_EQ(Remaining(magical), 20);
  // The replaced formation rests from the moment of the change, although it had 30 seconds left:
  // 180 - 10 = 170.
  EXPECT_EQ(Resting(physical), 170);
  ASSERT_TRUE(formations->CanChange(nothing));
  formations->ChangeTo(nothing);
  EXPECT_EQ(Current(), nothing);
}

TEST_F(FormationTest, OnlyTheCurrentOneMakesThePartyStronger) {
  // Calculates before it reads, since a change of formation reaches the stats only with the next
  // calculation. The two direct reads of the research chance rely on a call of this just before
  // them.
  const auto status = [&](StatusId kind) {
    game->effectCalculator->Calculate();
    return game->stats->MulValue(MultipleEffectKind::m_status, kind.Order);
  };
  const double attack = status(StatusKind::attack), magic = status(StatusKind::m_attack);
  const double research = game->stats->MulValue(SingleEffectKind::research_drop_chance);
  formations->ChangeTo(physical);
  EXPECT_DOUBLE_EQ(status(StatusKind::attack), attack * 1.2);
  EXPECT_DOUBLE_EQ(status(StatusKind::m_attack), magic);
  formations->ChangeTo(friendly);
  EXPECT_DOUBLE_EQ(status(StatusKind::attack), attack);
  EXPECT_DOUBLE_EQ(game->stats->MulValue(SingleEffectKind::research_drop_chance), research * 1.1);
}

TEST_F(FormationTest, AnAutomaticOneStartsWhenThereIsNone) {
  game->S.isOn_autoToggle_formation[magical] = game->S.isOn_autoToggle_formation[friendly] = true;
  formations->ChangeTo(physical);
  formations->GetProgress(10);
  EXPECT_EQ(Current(), physical);
  // The last 20 of the 30 seconds end physical, and the automatic one starts within the same call.
  formations->GetProgress(20);
  EXPECT_EQ(Current(), magical);
  formations->GetProgress(30);
  EXPECT_EQ(Current(), friendly);  // the other one rests

  // Switching one on by SetIsAuto switches the others off, unlike the direct writes above, which
  // left two on.
  formations->SetIsAuto(physical, true);
  EXPECT_FALSE(game->S.isOn_autoToggle_formation[magical]);
  formations->SetIsAuto(physical, false);
  // 1000 seconds are far more than the cooldown, so physical and magical are both rested. That
  // neither starts shows that no automatic mark was left on them.
  formations->GetProgress(1000);
  formations->GetProgress(0);
  EXPECT_EQ(Current(), nothing);
}

TEST_F(FormationTest, OnlyTimeInBattleCounts) {
  formations->ChangeTo(physical);
  game.Play(2);
  EXPECT_EQ(Remaining(physical), 30);

  game->SR.unlocked_Dungeon[DungeonKind::edge_of_town] = true;
  (*game->dungeons)[DungeonKind::edge_of_town]->ApplyReleaseComplete();
  game->dungeonProcessor->Enter(DungeonKind::edge_of_town);
  game->dungeonProcessor->ExecuteOnceAutoRestart(0.5f);
  EXPECT_FLOAT_EQ(Remaining(physical), 29.5f);

  // Negative time is ignored and doesn't lengthen the formation.
  formations->GetProgress(-1);
  EXPECT_FLOAT_EQ(Remaining(physical), 29.5f);
  game->executedOfflineBonus = false;  // time counts twice during an absence
  // 10 seconds count as 20 here: 29.5 - 20 = 9.5.
  formations->GetProgress(10);
  EXPECT_FLOAT_EQ(Remaining(physical), 9.5f);
}

TEST_F(FormationTest, ExtensionsAreLimitedToTheFullDuration) {
  // Without a formation there is nothing to extend, and the counter of nothing stays at 0.
  formations->VaryCurrentFormationsInterval(5);
  EXPECT_EQ(Remaining(nothing), 0);
  formations->ChangeTo(physical);
  formations->ChangeTo(magical);
  formations->GetProgress(10);
  formations->VaryCurrentFormationsInterval(5);
  EXPECT_EQ(Remaining(magical), 25);
  // 25 + 50 would be 75, but the full 30 is the limit.
  formations->VaryCurrentFormationsInterval(50);
  EXPECT_EQ(Remaining(magical), 30);
  // The cooldown of physical stops at 0 instead of going below. Magical is still running, so its
  // waiting 180 aren't touched.
  formations->VaryAllCooldown(-1000);
  EXPECT_EQ(Resting(physical), 0);
  EXPECT_EQ(Resting(magical), 180);
}

TEST_F(FormationTest, CanBeSelectedByShortcut) {
  const auto shortcut = [&](FormationId kind) {
    return game->shortcuts->Get({ShortcutKind::formation, kind.Order});
  };
  formations->isOpen = true;
  game->shortcuts->Click(shortcut(physical)->Id());
  EXPECT_EQ(Current(), physical);
  EXPECT_FALSE(formations->isOpen);
  // A running formation can't be chosen again, so its shortcut is blocked and shows the time left
  // instead.
  EXPECT_FALSE(shortcut(physical)->CanClick());
  EXPECT_THAT(shortcut(physical)->Info(), testing::HasSubstr("30s"));
  formations->isOpen = true;
  game->shortcuts->Click(shortcut(nothing)->Id());
  EXPECT_EQ(Current(), nothing);
  EXPECT_TRUE(formations->isOpen);  // he will want another one
}

TEST_F(FormationTest, IsKeptAfterALoad) {
  formations->ChangeTo(magical);
  game.Reload();
  // Asks the game and not the fixture's pointer, which dates from before the load.
  EXPECT_EQ(game->formations->Current(), magical);
}
