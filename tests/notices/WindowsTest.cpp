/*
 * Checks the windows that wait for the player's answer and the pop-up that follows the game's
 * state. Windows are addressed by their id: an answer runs the stored action and removes the
 * window from Open. A pop-up instead holds a function that fills in its content, which the
 * controller runs again on each update.
 */
#include "game/notices/Windows.h"

#include <gtest/gtest.h>

#include "game/notices/PopUp.h"

TEST(Windows, AnAnswerRunsItsActionOnceAndClosesTheWindow) {
  Windows windows;
  std::string done;
  const int ask = windows.CreateDefault([&] { done += "yes "; }, "Leave?", "Leave").id;
  windows.Confirm(ask);
  // The id is no longer open after the first answer, so a double click must neither fail nor run
  // the action again.
  windows.Confirm(ask);
  EXPECT_EQ(done, "yes ");

  Windows::Window& name =
      windows.CreateInputField([&](const std::string& typed) { done += typed; }, "Name?", "OK");
  name.OnCancelled.push_back([&] { done += "cancelled "; });
  windows.Cancel(name.id);
  EXPECT_EQ(done, "yes cancelled ");
  EXPECT_TRUE(windows.Open().empty());
}

TEST(Windows, AnActionCanOpenTheNextWindow) {
  Windows windows;
  // The action opens a window while Confirm is still working on the first one. Confirm has to
  // remove the window it was given, not the newest, and must cope with the list changing under it.
  const int first = windows.ShowFitting("one", [&] { windows.ShowFitting("two"); }).id;
  windows.Confirm(first);
  ASSERT_EQ(windows.Open().size(), 1u);
  EXPECT_EQ(windows.Open().back().explainText, "two");
}

TEST(Windows, ThePlayerCannotCloseAProcessingWindow) {
  Windows windows;
  // The id is the caller's handle for Finish, since the player's answers leave this window open.
  const int wait = windows.ShowProcessing("Loading");
  windows.Confirm(wait);
  windows.Cancel(wait);
  EXPECT_EQ(windows.Open().size(), 1u);
  windows.Finish(wait);
  EXPECT_TRUE(windows.Open().empty());
}

TEST(PopUps, OneIsShownAtATimeAndItIsUpdated) {
  PopUpCtrl ctrl;
  int coins = 3;
  // The function captures coins by reference, so the update below sees 4 although the pop-up was
  // activated with 3.
  const auto purse = MakePopUpInfo([&](PopUp& popUp) { popUp.title = std::to_string(coins); });
  ctrl.SetActiveTrue(purse);
  coins = 4;
  ctrl.UpdatePopUp();
  ASSERT_TRUE(ctrl.Shown());
  EXPECT_EQ(ctrl.Shown()->title, "4");

  ctrl.SetIsOn(false);
  ctrl.SetActiveTrue(purse);
  EXPECT_FALSE(ctrl.Shown());
  ctrl.SetIsOn(true);
  EXPECT_FALSE(ctrl.Shown());  // until the next SetActiveTrue
}
