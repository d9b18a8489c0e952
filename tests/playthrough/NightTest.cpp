#include <gtest/gtest.h>

#include <numeric>

#include "engine/Files.h"
#include "game/clock/OfflineBonus.h"
#include "game/save/SaveString.h"
#include "kinds/generated/ResourceKind.h"
#include "support/Folders.h"
#include "support/Game.h"

namespace {

// Uses the automatic player's saves with the actions that were running then. Work stops when its resources
// are full, so a night yields as much as one to four hours of an open game; the test requires half an hour.
TEST(NightAbsence, GivesExperienceAndTakesNoStepLong) {
  for (const char* chapter : {"03", "04", "05", "06", "07", "08"}) {
    Game game;
    const auto save = ReadFile(SourceFolder() / "tests/saves" / (std::string("chapter-") + chapter + ".txt"));
    SaveDocuments evening;
    ASSERT_EQ(FromSaveString(save.value_or(""), evening), "") << chapter;
    game.process->LoadScene(SceneKind::Generated, evening);
    game.isOnline = false;  // the time since the save was made isn't paid
    game.Play(1, 0.1);
    const auto exp = [&] { return game->S.current_resource[ResourceKind::exp]; };
    const auto steps = [&] {
      return std::accumulate(game->SR.clearNum_upgrade.begin(), game->SR.clearNum_upgrade.end(), 0);
    };
    game.Play(300, 0.1);
    const double inTheEvening = exp();
    const int stepsTaken = steps();
    GrantOfflineBonus(*game, 8 * 3600);
    EXPECT_GT(exp(), inTheEvening) << chapter;  // until the stores are full, as in play
    EXPECT_EQ(steps(), stepsTaken) << chapter;
  }
}

}  // namespace
