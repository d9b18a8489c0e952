/*
 * Checks which source the hints name for a resource that is short and for an ally to research.
 * Each test loads a chapter's save, sets stocks, flags and defeat counts by hand and asks at once,
 * without letting the game play on.
 */
#include "game/hints/Sources.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "game/dungeons/Dungeons.h"
#include "game/story/UpgradeActions.h"
#include "game/texts/Texts.h"
#include "kinds/generated/AllyKind.h"
#include "kinds/generated/DungeonKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/EnemyKind.h"
#include "kinds/generated/GuardianKeyKind.h"
#include "kinds/generated/InstantKind.h"
#include "kinds/generated/LoopKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/UpgradeKind.h"
#include "support/Folders.h"
#include "support/Game.h"

using testing::HasSubstr;

TEST(Sources, OfInkAreTheSacredRitualAndNoGuardian) {
  Game game;
  game.Load(SourceFolder() / "tests/saves/chapter-11.txt");
  // Opening the dungeon, a defeat of its guardian and a key together make it open to choice, which
  // the assertion confirms. Only then does its absence from the hint mean that it was left out on
  // purpose.
  game->SR.released_Dungeon[DungeonKind::guardianDungeon1] = true;
  game->S.defeated_enemy[EnemyKind::guardian1] = 1;
  game->S.currentValue_hourlyResource[GuardianKeyKind::key1_destroyer] = 1;
  ASSERT_TRUE((*game->dungeons)[DungeonKind::guardianDungeon1]->CanChoose());
  game->S.current_resource[ResourceKind::inspiration] = 0;
  const DealingList& price = game->upgradeActions->Get(UpgradeKind::motivation1_ar)->GetCost(1);
  EXPECT_EQ(WhereToGetMore(*game, price, 1), "Ink : Sacred Ritual");
  EXPECT_EQ(Sources(*game, ResourceKind::inspiration).dungeons, "");
  // With the ritual closed no source of ink remains, and the answer is an empty text instead of a
  // bare name.
  game->SR.released_element[ElementKind::ritual] = false;
  EXPECT_EQ(WhereToGetMore(*game, price, 1), "");
}

// The larva and the bat are lesser enemies, the red slime is a rare one.
TEST(Sources, OfWhatEnemiesDropAreAllDungeonsThatHaveThem) {
  Game game;
  game.Load(SourceFolder() / "tests/saves/chapter-05.txt");
  // The three count as defeated once, so that what is known of them can enter the hints.
  for (const EnemyKind enemy : {EnemyKind::larva, EnemyKind::bat, EnemyKind::red_slime})
    game->S.defeated_enemy[enemy] = 1;
  EXPECT_THAT(Sources(*game, ResourceKind::magicFiber).dungeons,
              HasSubstr(Name(DungeonId(DungeonKind::A3Dungeon1))));
  for (const AllyKind ally : {AllyKind::bat, AllyKind::red_slime})
    EXPECT_THAT(WhereToResearch(*game, ally), HasSubstr(Name(DungeonId(DungeonKind::A1Dungeon2))));
}

// It gives at once what work takes time for.
TEST(Sources, AnActionThatCanBeDoneNowComesBeforeWork) {
  Game game;
  game.Load(SourceFolder() / "tests/saves/chapter-04.txt");
  const DealingList& price = game->upgradeActions->Get(UpgradeKind::deliverFirewood)->GetCost(1);
  game->S.current_resource[ResourceKind::firewood] = 0;
  for (const bool canSplit : {false, true}) {
    // With 0 action the wood can't be split, so the lumberjack's work is named. With 10 it can,
    // and splitting takes its place.
    game->S.current_resource[ResourceKind::action] = canSplit ? 10 : 0;
    const std::string first =
        canSplit ? Name(InstantId(InstantKind::split_firewood)) : Name(LoopId(LoopKind::lumberjack));
    EXPECT_THAT(WhereToGetMore(*game, price, 1), HasSubstr(first));
  }
}

TEST(Sources, AnActionThatBringsLessThanHalfComesAfterWork) {
  Game game;
  game.Load(SourceFolder() / "tests/saves/chapter-04.txt");
  const DealingList& price = game->upgradeActions->Get(UpgradeKind::A1EventD1)->GetCost(1);  // 300 gold
  // Everything is emptied so that the weeds set below are the only goods that can be turned into
  // gold.
  for (const ResourceId each : ResourceId::All()) game->S.current_resource[each] = 0;
  // 222 weeds bring 148 gold, just under half of the 300, so work is named first. 225 bring 150,
  // exactly half, which is enough for the sale to come first.
  for (const int weeds : {222, 225}) {  // three bring two gold
    game->S.current_resource[ResourceKind::weed] = weeds;
    const std::string first =
        weeds == 225 ? Name(InstantId(InstantKind::sellWeed)) : Name(LoopId(LoopKind::manualLabor));
    EXPECT_THAT(WhereToGetMore(*game, price, 1), HasSubstr(first)) << weeds;
  }
}
