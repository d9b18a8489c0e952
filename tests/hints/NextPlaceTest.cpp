/*
 * Checks how the hint on where the story goes on ends, for saves from different points of the
 * game. Progress is made by writing clear counts and release flags into SR, after which Play must
 * run so that the game takes them in before the hint is read.
 */
#include "game/hints/NextPlace.h"

#include <gtest/gtest.h>

#include "game/content/MasterData.h"
#include "game/dungeons/Dungeons.h"
#include "game/Process.h"
#include "game/story/Areas.h"
#include "game/story/UpgradeActions.h"
#include "kinds/generated/AreaKind.h"
#include "kinds/generated/UpgradeKind.h"
#include "kinds/generated/VarnelKind.h"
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
    // The hint must be the same whichever of the two areas is chosen, so it can't simply follow
    // the player's current place.
    for (const AreaKind area : {AreaKind::akashicRecord, AreaKind::desertLodging}) {
      game->areas->Choose(area);
      EXPECT_TRUE(WhereTheStoryGoesOn(*game).ends_with(place)) << save << ": " << WhereTheStoryGoesOn(*game);
    }
  }
}

// Only the last ending of all stands behind the newest chapter.
TEST(NextPlace, IsNoStepThatTheScenarioCloses) {
  Game game;
  game.Load(SourceFolder() / "tests/saves/chapter-15.txt");
  const auto& scenarios = game.process->masterData->varnels;
  // The result of find is dereferenced unchecked, so this scenario has to be in the master data.
  const VarnelInfo& last =
      *std::ranges::find(scenarios, VarnelId(VarnelKind::varnelH), &VarnelInfo::VarnelId);
  game->SR.released_upgrade[last.UpgradeIdToClear] = true;
  game.Play(1.2);
  // Makes sure that the closing step really is open. Otherwise the hint would leave it out for the
  // wrong reason and the test would prove nothing.
  ASSERT_TRUE(game->upgradeActions->Get(last.UpgradeIdToClear)->IsActive());
  EXPECT_TRUE(WhereTheStoryGoesOn(*game).ends_with("The story goes on in Chalk."))
      << WhereTheStoryGoesOn(*game);
}

// When the main road and its fights are done, it waits for side steps, or the story of this life is told.
TEST(NextPlace, AtTheEndOfTheRoadIsWhatItWaitsFor) {
  const struct {
    const char *save, *place;
  } cases[] = {{"chapter-08.txt", "First: Ask the King about his list (The Dam)"},
               {"ninth-life.txt", "The story goes on in Reincarnation (Ritual)."}};
  for (const auto& [save, place] : cases) {
    Game game;
    game.Load(SourceFolder() / "tests/saves" / save);
    bool goesOn = true;
    // exchange tests the flag of the last round and clears it for the next, so the loop ends after
    // the first round that finds nothing left to do.
    while (std::exchange(goesOn, false)) {
      // Time has to pass in each round, as finishing steps and dungeons opens further ones.
      game.Play(1.2);
      for (const UpgradeAction* step : game->upgradeActions->List()) {
        if (!step->IsActive() || !step->data.isOnNext) continue;
        // Setting the count to its maximum has to make the step inactive by the next round, or the
        // loop would not end.
        game->SR.clearNum_upgrade[step->Kind()] = step->data.MaxClearNum;
        goesOn = true;
      }
      for (const Dungeon& dungeon : game->dungeons->List()) {
        if (!dungeon.CanChoose() || game->SR.clearNum_Dungeon[dungeon.kind] > 0) continue;
        game->SR.clearNum_Dungeon[dungeon.kind] = 1;
        goesOn = true;
      }
    }
    EXPECT_TRUE(WhereTheStoryGoesOn(*game).ends_with(place)) << save << ": " << WhereTheStoryGoesOn(*game);
  }
}
