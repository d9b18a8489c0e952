// What the playthrough's verdict and the tuning of the chapters rely on.
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "game/start/SaveManager.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/UpgradeKind.h"
#include "support/Game.h"
#include "support/player/AutoPlayer.h"

using namespace autoplay;

// Refusing buy_wallet withholds the step that raises the gold limit, so the player gets stuck on a
// price above that limit and Diagnosis has something to explain.
TEST(AutoPlayer, LongExplainsWhatIsMissingWhenItIsStuck) {
  Game game;
  AutoPlayer player(game, {.refused = {UpgradeKind::buy_wallet}});
  ASSERT_FALSE(player.PlayUntil([&] { return game->SR.clearNum_upgrade[UpgradeKind::permissionToGoOut] > 0; },
                                3 * Minute));
  // The amounts are matched as patterns, so retuned prices and limits don't break the test, but
  // the name of the helpful step has to appear.
  EXPECT_THAT(player.Diagnosis(),
              testing::ContainsRegex(
                  "needs room for [0-9]+ gold \\(the limit is [0-9]+, step buy_wallet would raise it\\)"));
}

TEST(AutoPlayer, ALoadedSaveContinuesAtItsOwnTime) {
  Game game;
  AutoPlayer player(game);
  player.PlayUntil([&] { return player.Seconds() > Minute; });
  player.Leave(5 * Hour);
  EXPECT_GT(game->S.timeFromLastAscend, 5 * Hour);
  game->saveManager->FileSave(game.folder / "kept.txt");

  Game later;
  // The second game's clock starts far from the first one's. If loading counted that gap,
  // timeFromLastAscend would miss the tolerance of 3 below by hours.
  later.worldSeconds = 100 * Hour;
  later.Load(game.folder / "kept.txt");
  later.Play(1);
  EXPECT_NEAR(later->S.timeFromLastAscend, game->S.timeFromLastAscend, 3);
  EXPECT_GE(later->S.current_resource[ResourceKind::exp], game->S.current_resource[ResourceKind::exp]);
  EXPECT_GT(later->SR.clearNum_upgrade[UpgradeKind::talk_fatherA], 0);
}
