#include "game/hints/NextPlace.h"

#include <gtest/gtest.h>

#include "game/story/Areas.h"
#include "kinds/generated/AreaKind.h"
#include "kinds/generated/UpgradeKind.h"
#include "support/Folders.h"
#include "support/Game.h"

// In both lives an older part of the main road is open in The Lid.
TEST(NextPlace, IsWhereTheNewestChapterGoesOn) {
  const struct {
    const char* save;
    std::vector<UpgradeKind> done;
    const char* place;
  } cases[] = {
      {"chapter-11.txt",
       {UpgradeKind::goToTheGuildF, UpgradeKind::escortToTheValley, UpgradeKind::A9EventX2},
       "The story goes on in The way into Echo (Echo)."},  // a fight is next
      {"chapter-15.txt", {}, "The story goes on in Chalk."},
  };
  for (const auto& [save, done, place] : cases) {
    Game game;
    game.Load(SourceFolder() / "tests/saves" / save);
    for (const UpgradeKind step : done) game->SR.clearNum_upgrade[step] = 1;
    game.Play(2.2);
    for (const AreaKind area : {AreaKind::akashicRecord, AreaKind::desertLodging}) {
      game->areas->Choose(area);
      EXPECT_TRUE(WhereTheStoryGoesOn(*game).ends_with(place)) << save << ": " << WhereTheStoryGoesOn(*game);
    }
  }
}
