/*
 * Runs a game on a copy of the shipped content with debug mode switched on and checks the rewards
 * from its file and the skipped day; with the content as shipped, neither takes effect.
 */
#include "game/settings/DebugMode.h"

#include <gtest/gtest.h>

#include <fstream>

#include "game/resources/Resources.h"
#include "kinds/generated/ResourceKind.h"
#include "support/Folders.h"
#include "support/Game.h"
#include "support/TemporaryFolder.h"

namespace {

using ResourceKind::gold;

TEST(DebugMode, GivesRewardsAndSkipsADay) {
  const TemporaryFolder copy(ShippedContent());
  const std::filesystem::path& content = copy.path;
  std::ofstream(content / "Config.json")
      << R"({"masterData":"MasterData","flow":"Flow","replacement":"IdReplacement",)"
         R"("translation":"Translation","debugIsOn":" True ","debugFile":"Gifts"})";
  std::ofstream(content / "Gifts.txt") << "gold:7\n\nm_resource_max:gold:1000\nm_resource_regen:gold:0.01\n";
  {
    Game game(content);
    const Resource& purse = (*game->resources)[gold];
    EXPECT_EQ(purse.GetValue(), 7);
    game.Play(2);
    EXPECT_TRUE(PassDebugDay(*game));
    EXPECT_GT(purse.GetValue(), 100);
    // A day of 86,400 seconds at 0.01 gives 864, with the first 7 about 871. The bound of 872
    // leaves room for the seconds played.
    EXPECT_LT(purse.GetValue(), 7 + 0.01 * 86'500);
  }

  Game game;  // the players' copy
  EXPECT_EQ((*game->resources)[gold].GetValue(), 0);
  EXPECT_FALSE(PassDebugDay(*game));
}

}  // namespace
