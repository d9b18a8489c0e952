/*
 * Clicks through the end of a life and the start of the next: the picture of the ending, the
 * choice of a scenario, hard modes and giving up. NextLife runs on the content of Endings and
 * repeats its tests for each edition, with helpers that hide how a phone differs from a window. A
 * new life locks tabs and tells its introduction again, so tests call Settle or release a tab by
 * hand before they go on clicking. The last test uses the shipped content to check the picture of
 * each scenario and the title screen.
 */
#include <gtest/gtest.h>

#include <QQuickItem>

#include "Endings.h"
#include "game/notices/Log.h"
#include "game/Process.h"
#include "game/rebirth/HardModeRoot.h"
#include "game/rebirth/Scenarios.h"
#include "game/start/SaveManager.h"
#include "game/story/TutorialContainer.h"
#include "game/texts/Texts.h"
#include "kinds/generated/OtherKind.h"
#include "support/window/Tour.h"

namespace {

using namespace Endings;

// Runs in both layouts, with different languages.
struct NextLife : testing::TestWithParam<Edition> {
  NextLife() : player(GetParam().Size()) {
    // The content and the language have to be in place before the life starts, since the life is
    // built from them.
    player.process->masterData = Content();
    GetParam().Choose(player);
    player.StartLife(GetParam().isPhone);
    Settle();
  }
  // The language outlives the player, so it is put back for the tests that follow.
  ~NextLife() override { SetLanguage(LanguageKind::english); }

  // Leaves the introduction of the new life, and releases the tab of the rituals again.
  void Settle() {
    player.Wait(1.1);
    // Each click shows the next part of the story. If the click itself fails, the button would
    // stay for ever, so a failure ends the loop as well.
    while (player.Sees("continueStory") && !HasFailure()) {
      player.Click("continueStory");
      Game().tutorials->monologues.SkipFadeIn();
      player.Wait(0.1);
    }
    // Confirms the tips from the last one opened downwards, until none is left to cover the page.
    for (Windows& tips = Game().windows; !tips.Open().empty();) tips.Confirm(tips.Open().back().id);
    Game().SR.unlocked_element[ElementKind::ritual] = Game().SR.unlocked_element[ElementKind::routine] = true;
    player.Wait(0.2);
  }
  // On the phone the first tap only selects the row.
  void Do(const QString& row) {
    player.Click(row);
    if (GetParam().isPhone) player.Click("command0");
  }
  // There is no pointer to hover with on a phone, where a tap brings up the same information.
  void Point(const QString& name) { GetParam().isPhone ? player.Click(name) : player.Hover(name); }
  // Joins the names of the cut-off texts, so a failure shows them all beside the name of the
  // picture. The edition is part of the file name, which keeps the pictures of the layouts apart.
  void Look(const char* picture) {
    player.Wait(0.2);
    EXPECT_EQ(player.CutOff().join(", ").toStdString(), "") << picture;
    player.Picture(picture + QString::fromStdString("-" + GetParam().Name()));
  }
  void Finish(VarnelId scenario) {
    Reach(Game(), scenario);
    player.Wait(0.2);
  }
  Main& Game() { return player.game(); }

  Player player;
};

QString Numbered(const char* name, VarnelId id) { return name + QString::number(id.Order); }

TEST_P(NextLife, AnEndingIsShownAndTheNextScenarioChosen) {
  Finish(A);
  // The picture opens by itself. Scenario A takes three clears, so after the first one it is still
  // covered by mist.
  EXPECT_TRUE(player.Sees("ED1 : " + Text(A)));
  EXPECT_TRUE(player.Sees("mist"));
  Look("ending");
  player.Click("illustration");
  EXPECT_FALSE(player.Sees("illustration"));

  player.Click(MainTab(ElementKind::story_parent));
  player.Click(Tab(ElementKind::varnel_story));
  Look("scenarios");
  Do(Numbered("scenario", B));  // not cleared
  EXPECT_FALSE(player.Sees("illustration"));
  // The attempt may be logged, but the log must not give away the name of a scenario the player
  // hasn't met.
  Do(Numbered("scenario", VarnelKind::varnelH));  // not even known
  for (const std::string& line : Game().log->Lines())
    EXPECT_EQ(line.find(Name(VarnelId(VarnelKind::varnelH))), std::string::npos) << line;
  // A cleared ending can be looked at again. Its overlay covers the tabs and is closed before the
  // next click.
  Do(Numbered("scenario", A));
  player.Click("closeOverlayPage");

  player.Click(MainTab(ElementKind::ritual));
  player.Click(Tab(ElementKind::reincarnation));
  Point(Numbered("nextScenario", A));
  EXPECT_TRUE(player.Sees(Text(OtherKind::complete_bonus_label)));
  // One clear of A has opened B, so it can be chosen now.
  Do(Numbered("nextScenario", B));
  Look("reincarnation");
  player.Click("reincarnate");
  // Closing the question leaves the old life running, so nothing is counted.
  player.Click("close");
  EXPECT_EQ(Game().S.reincarnation_num, 0);
  player.Click("reincarnate");
  Look("reincarnation-question");
  player.Click("confirm");
  Look("new-life");
  EXPECT_TRUE(player.Sees("mist"));  // over the picture of the new scenario
  Settle();
  EXPECT_EQ(Game().S.reincarnation_num, 1);
  EXPECT_EQ(Game().S.currentVarnel, B);

  // The new life has locked the page again, and its own ending hasn't been reached.
  Game().SR.unlocked_element[ElementKind::reincarnation] = true;
  player.Wait(0.2);
  player.Click(MainTab(ElementKind::ritual));
  player.Click(Tab(ElementKind::reincarnation));
  player.Click("giveUp");
  player.Click("confirm");
  // After giving up there is no scenario at all, but the life goes on and the rituals can be used.
  EXPECT_EQ(Game().S.currentVarnel, VarnelId(VarnelKind::nothing));
  player.Click(Tab(ElementKind::ritual));
  EXPECT_TRUE(player.Sees("sacredRitual"));
}

TEST_P(NextLife, AHardModeIsReservedRunAndCancelled) {
  Game().S.clearNum_upgrade[UpgradeKind::awakenPride_sin] = 1;
  Finish(A);
  player.Wait(1.1);
  player.Click("closeOverlayPage");
  player.Click(MainTab(ElementKind::ritual));
  player.Click(Tab(ElementKind::reincarnation));
  player.Click("toHardModes");
  // Reads the save at each call, so it shows the state after the latest click.
  const auto reserved = [&] { return Game().S.hardmodeSave_true.reservedHardmode; };

  const auto tab = [](HardmodeLabelId label) { return "modeTab" + QString::number(label.Order); };
  // None of the modes in Endings has this label, so its tab is left out.
  EXPECT_FALSE(player.Sees(tab(HardmodeLabelKind::basic)));
  player.Click(tab(HardmodeLabelKind::ed2));
  player.Click("reserve");
  EXPECT_EQ(reserved(), Weak);
  player.Click("cancelReserved");
  EXPECT_EQ(reserved(), HardmodeId(HardmodeKind::nothing));
  EXPECT_FALSE(player.Sees("cancelReserved"));
  player.Click(tab(HardmodeLabelKind::ed1));
  // The label ed1 holds two modes, and its tab opens on the first.
  player.Click("nextMode");
  player.Click("reserve");
  EXPECT_EQ(reserved(), NoGreed);
  // Reserving another mode replaces the reservation without cancelling it first.
  player.Click("previousMode");
  player.Click("reserve");
  EXPECT_EQ(reserved(), OneHabit);

  // This mode starts at pride 2: lowering it to 1 shows x0.800, and raising it back shows x0.712.
  player.Click("lowerPride");
  EXPECT_TRUE(player.Sees("x0.800"));
  player.Click("raisePride");
  EXPECT_TRUE(player.Sees("x0.712"));
  Look("hardmodes");
  Point("rewardSummary");
  EXPECT_TRUE(player.Sees("tooltip"));

  player.Click("toReincarnation");
  player.Click("reincarnate");  // blocked: no scenario is chosen
  EXPECT_FALSE(player.Sees("confirm"));
  Look("reincarnation-blocked");
  Do(Numbered("nextScenario", A));
  player.Click("reincarnate");
  player.Click("confirm");
  Settle();
  // An assertion that stops the test, because the name of the current mode is read through this
  // pointer below.
  ASSERT_TRUE(Game().hardModeRoot->CurrentMode());

  // The dark ritual is unlocked here, so only the restriction of the running mode can be what
  // forbids it.
  Game().SR.unlocked_element[ElementKind::darkRitual] = true;
  player.Wait(0.2);
  player.Click(MainTab(ElementKind::ritual));
  EXPECT_TRUE(player.Sees(Text(HardmodeRestrictionKind::noDarkRitual)));
  Look("ritual-forbidden");
  player.Click(MainTab(ElementKind::routine));
  player.Click(Tab(ElementKind::hardmode));
  // A mode is running, so pointing at the button explains which one instead of offering a
  // reservation.
  Point("reserve");
  const std::string running = Game().hardModeRoot->CurrentMode()->NameToString();
  EXPECT_TRUE(player.Sees(QString::fromStdString(Sentence(Word("hardModeRuns"), running))));
  Look("hardmode-running");
  // The reservation was used up when the life began.
  EXPECT_FALSE(player.Sees("cancelReserved"));
  player.Click("cancelRunning");
  // The click only asks. The mode runs on until the question is confirmed.
  EXPECT_TRUE(Game().hardModeRoot->CurrentMode());
  player.Click("confirm");
  EXPECT_FALSE(Game().hardModeRoot->CurrentMode());
}

// Each test is named after its edition instead of a number, so a failure tells the language and
// layout.
INSTANTIATE_TEST_SUITE_P(Editions, NextLife,
                         testing::Values(Edition{LanguageKind::english, false},
                                         Edition{LanguageKind::japanese, true},
                                         Edition{LanguageKind::s_chinese, false, true}),
                         [](const auto& each) { return each.param.Name(); });

TEST(EndingPictures, AreUncoveredStepByStepAndThenShownBehindTheTitle) {
  Player player;
  // Before there is a cleared scenario, the title screen has no picture behind it.
  EXPECT_FALSE(player.Find("titleEnding")->property("item").value<QQuickItem*>());
  player.StartLife();
  Main& game = player.game();
  // Sets the number of clears directly and opens the picture, so no scenario has to be played.
  const auto show = [&](const Varnel& varnel, int clears) {
    game.S.clearNum_varnel[varnel.info.VarnelId] = clears;
    game.scenarios->ShowIllustration(varnel.info.VarnelId);
    player.Wait(0.1);
    return player.Picture(Numbered("ending", varnel.info.VarnelId) + "-" + QString::number(clears));
  };
  for (const Varnel& varnel : game.scenarios->List()) {
    // One clear short of the last still leaves mist, and the last one removes it. A scenario with
    // a single clear is therefore shown here with none.
    show(varnel, varnel.info.MaxClearNum - 1);
    EXPECT_TRUE(player.Sees("mist"));
    show(varnel, varnel.info.MaxClearNum);
    EXPECT_FALSE(player.Sees("mist"));
  }
  // The clears exist only in the running game until they are saved, and the title screen is loaded
  // without that game.
  game.saveManager->AutoSave();
  player.process->LoadScene(SceneKind::Start, {});
  player.Wait(0.2);
  EXPECT_TRUE(player.Find("titleEnding")->property("item").value<QQuickItem*>());
  player.Picture("title-ending");
}

}  // namespace
