#include "game/hints/Sources.h"

#include <gtest/gtest.h>

#include "game/dungeons/Dungeons.h"
#include "game/story/UpgradeActions.h"
#include "kinds/generated/DungeonKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/EnemyKind.h"
#include "kinds/generated/GuardianKeyKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/UpgradeKind.h"
#include "support/Folders.h"
#include "support/Game.h"

TEST(Sources, OfInkAreTheSacredRitualAndNoGuardian) {
  Game game;
  game.Load(SourceFolder() / "tests/saves/chapter-11.txt");
  game->SR.released_Dungeon[DungeonKind::guardianDungeon1] = true;
  game->S.defeated_enemy[EnemyKind::guardian1] = 1;
  game->S.currentValue_hourlyResource[GuardianKeyKind::key1_destroyer] = 1;
  ASSERT_TRUE((*game->dungeons)[DungeonKind::guardianDungeon1]->CanChoose());
  game->S.current_resource[ResourceKind::inspiration] = 0;
  const DealingList& price = game->upgradeActions->Get(UpgradeKind::motivation1_ar)->GetCost(1);
  EXPECT_EQ(WhereToGetMore(*game, price, 1), "Ink : Sacred Ritual");
  EXPECT_EQ(Sources(*game, ResourceKind::inspiration).dungeons, "");
  game->SR.released_element[ElementKind::ritual] = false;
  EXPECT_EQ(WhereToGetMore(*game, price, 1), "");
}
