/*
 * Drives the title scene frame by frame and checks which scene it asks for and which save it hands
 * on. Title stores a life, replaces the process's LoadScene by a recorder and runs the scene in a
 * loop; a test then acts, lets time pass with Wait and reads asked and process->next. Loading
 * takes more than a second of frames, so a check without Wait would come too early.
 */
#include "game/save/StartScene.h"

#include <gtest/gtest.h>

#include "engine/StoredSettings.h"
#include "game/save/Save.h"
#include "game/save/SaveManager.h"
#include "game/settings/MobileUI.h"
#include "support/Game.h"

namespace {

// A player at the title of a machine on which somebody has lived before.
struct Title {
  Title() {
    game->S.PlayerName = "Ilse";
    game->S.allTime = 7200;
    game->saveManager->AutoSave();
    // Only notes the request, so the scene lives on and `scene` stays valid. The lambda holds
    // this, so a Title must not be copied or moved.
    game.process->LoadScene = [this](SceneKind kind) { asked = kind; };
    loop.ChangeScene([this] {
      auto made = std::make_unique<StartScene>(*game.process);
      scene = made.get();
      return made;
    });
    Wait(0.2);
  }
  void Wait(double seconds) {
    for (; seconds > 0; seconds -= 0.02) loop.Frame(0.02);
  }
  void Agree() { scene->windows.Confirm(scene->windows.Open().back().id); }

  // Declared before the loop and so destroyed after it, as the scene in the loop refers to the
  // process.
  Game game;
  FrameLoop loop;
  StartScene* scene = nullptr;
  std::optional<SceneKind> asked;
};

}  // namespace

TEST(StartScene, GoesOnWhereTheGameWasLeft) {
  Title title;
  title.scene->ClickToStart();
  if (!IsMobile(*title.game.process)) title.Agree();
  title.Wait(1);
  EXPECT_FALSE(title.asked);  // the way there takes a little over a second
  // The load under way wins: had the new life replaced it, next.save would be empty below.
  title.scene->NewGame();
  title.Agree();  // too late
  title.Wait(0.3);
  EXPECT_EQ(title.asked, SceneKind::Generated);
  ASSERT_TRUE(title.game.process->next.save);
  EXPECT_EQ(title.game.process->next.save->PlayerName, "Ilse");
}

TEST(StartScene, TheNightChosenAtTheTitleHoldsInTheLifeThatGoesOn) {
  Title title;
  ASSERT_EQ(title.game->S.colorMode, 0);
  title.scene->SwitchColors();
  EXPECT_EQ(title.asked, SceneKind::Start);
  title.scene->ClickToStart();
  if (!IsMobile(*title.game.process)) title.Agree();
  title.Wait(1.3);
  ASSERT_TRUE(title.game.process->next.save);
  EXPECT_EQ(title.game.process->next.save->colorMode, 1);
}

TEST(StartScene, ASpareCopyIsNeverLoadedUnasked) {
  Title title;
  ASSERT_TRUE(IsMobile(*title.game.process));
  title.scene->Load(SaveSlot::newBackup);
  // Longer than the 1.3 s after which other tests see their request, so none is still on its way.
  title.Wait(2);
  EXPECT_FALSE(title.asked);
  EXPECT_EQ(title.scene->windows.Open().size(), 1u);
}

TEST(StartScene, ANewLifeIsAskedForTwice) {
  Title title;
  title.scene->NewGame();
  title.Wait(2);
  EXPECT_FALSE(title.scene->IsLoading());
  title.Agree();
  title.Wait(1.3);
  EXPECT_EQ(title.asked, SceneKind::Generated);
  EXPECT_FALSE(title.game.process->next.save);
}

TEST(StartScene, AFileThatIsNoSaveIsSaidToBeSo) {
  Title title;
  title.scene->LoadFile(title.game.folder / "settings");
  EXPECT_EQ(title.scene->log.Count(), 1);
  EXPECT_FALSE(title.scene->IsLoading());
}

TEST(MobileUI, IsChosenOnceForTheDevice) {
  Title title;
  Process& process = *title.game.process;
  EXPECT_TRUE(IsMobile(process));
  SwitchMode(process, title.scene->windows, nullptr);
  title.Agree();
  EXPECT_FALSE(IsMobile(process));
  EXPECT_EQ(title.asked, SceneKind::Start);

  OfferMobileOnce(process, title.scene->windows, nullptr);
  EXPECT_TRUE(title.scene->windows.Open().empty()) << "he has just chosen";
  // Without this mark the offer returns once. Cancelling it counts as an answer too, so the last
  // call opens nothing.
  process.settings->SetInt("isMobile_confirmed", 0);
  OfferMobileOnce(process, title.scene->windows, nullptr);
  EXPECT_EQ(title.scene->windows.Open().size(), 1u);
  title.scene->windows.Cancel(title.scene->windows.Open().back().id);
  OfferMobileOnce(process, title.scene->windows, nullptr);
  EXPECT_TRUE(title.scene->windows.Open().empty());
}
