// A click acts on what the player has aimed at: the first one always, and a quick second one if it is for the
// same.

#include <gtest/gtest.h>

#include <QQuickItem>
#include <QTest>

#include <numeric>

#include "engine/Files.h"
#include "engine/StoredSettings.h"
#include "game/actions/LoopActions.h"
#include "game/Main.h"
#include "game/notices/Windows.h"
#include "game/party/Party.h"
#include "game/resources/Resources.h"
#include "game/save/SaveString.h"
#include "game/sloth/Sloth.h"
#include "game/story/UpgradeActions.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/LoopKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/RoutineKind.h"
#include "kinds/generated/UpgradeKind.h"
#include "support/Folders.h"
#include "support/window/Tour.h"

namespace {

using enum ElementKind;

// Tests measure a point with Middle or PointAt and then press that raw point, so that the click
// lands on the same place of the window even after something else has come to lie there.
struct Clicker : Player {
  explicit Clicker(bool mobile = false) : Player(mobile ? QSize(1520, 784) : QSize(1280, 814)) {}
  // Rests the pointer there until everything has been read.
  QPoint PointAt(const QString& name) {
    const QPoint at = Middle(name);  // first, because the tooltip may show the same text
    Hover(name);
    Wait(1);
    return at;
  }
  // The caller sets the pause before the next click; this sends the event to the view at once, to
  // whatever lies at the point now.
  void ClickAt(QPoint at, Qt::KeyboardModifiers keys = {}) {
    QTest::mouseClick(&view, Qt::LeftButton, keys, at);
    Look();
  }
};

struct Veteran : Clicker {
  explicit Veteran(bool mobile = false) : Clicker(mobile) {
    Load(SourceFolder() / "tests/saves/chapter-12.txt", mobile);
  }
};

// Adds up how often each upgrade has been done, so a step that is done twice counts twice. A
// loaded life starts above zero, which is why tests compare two results instead of expecting a
// fixed one.
int StepsDone(const Main& game) {
  const auto& counts = game.SR.clearNum_upgrade;
  return static_cast<int>(std::accumulate(counts.begin(), counts.end(), int64_t()));
}

// A new life with five steps that can be done now.
struct Newborn : Clicker {
  Newborn() {
    using enum UpgradeKind;
    StartLife();
    // A million of everything, so that paying for one step does not keep the next one from being
    // done.
    std::ranges::fill(game().S.current_resource, 1e6);
    for (const UpgradeKind step : {A1EventE1, A1EventE2, A1EventE3, study_in_church, createPlantPouch})
      game().SR.released_upgrade[step] = true;
    Wait(0.2);
  }
};

}  // namespace

TEST(Clicks, ShiftIsSeenAtOnceAndTheClickThenActs) {
  Veteran player;
  Main& game = player.game();
  player.Click(MainTab(routine));
  player.Click(Tab(gluttony_routine));
  // A reference into the game's own state: setting it changes what the player owns, and reading it
  // shows what a click has used up.
  double& bread = game.S.current_resource[ResourceKind::bread];
  bread = 3;
  const QString eat = "eat" + QString::number(RoutineId(RoutineKind::eatBread).Order);
  const auto label = [&] { return player.Find(eat)->property("text").toString(); };
  const QPoint at = player.PointAt(eat);
  const QString usual = label();
  QTest::keyPress(&player.view, Qt::Key_Shift);
  // Nothing is waited for between the key and this check, so the label has to change while the key
  // press is handled.
  EXPECT_NE(label(), usual);
  for (int clicks = 1; clicks <= 2; ++clicks) {
    // Filled up again in each round, because a click that works eats all 3 pieces. Without this
    // the second round would start at 0 and pass even if its click did nothing.
    bread = 3;
    player.Wait(0.12);
    player.ClickAt(at, Qt::ShiftModifier);
    EXPECT_EQ(bread, 0) << "after click " << clicks;
  }
  QTest::keyRelease(&player.view, Qt::Key_Shift, Qt::ShiftModifier);
  EXPECT_EQ(label(), usual);
}

TEST(Clicks, ActRightAfterATurnOfTheWheel) {
  Veteran player;
  Main& game = player.game();
  const QString work = Text(LoopKind::pray);
  const auto turn = [&](QPoint at, int notches) {
    // One notch is 120 units of angle, so turn(before, -1) sends -120 and scrolls down, and a turn
    // by 1 takes the page back.
    QWheelEvent wheel(at, player.view.mapToGlobal(QPointF(at)), {}, {0, notches * 120}, Qt::NoButton, {},
                      Qt::NoScrollPhase, false);
    QCoreApplication::sendEvent(&player.view, &wheel);
    player.Look();
  };
  game.loopActions->processor.Unselect();
  const QPoint before = player.Middle(work);
  turn(before, -1);
  const QPoint after = player.Middle(work);
  // If the page had not scrolled, both points would be the same and the rest would prove nothing.
  ASSERT_NE(before, after);
  turn(after, 1);
  QTest::mouseMove(&player.view, after);
  player.Wait(1);
  player.ClickAt(after);  // on what lies there for the moment
  // Clears whatever that click has chosen, so that only the last click can make the final check
  // true.
  game.loopActions->processor.Unselect();
  turn(after, -1);
  ASSERT_EQ(player.Middle(work), after);
  // The pointer has not moved since the click before, but the wheel has put the work under it. The
  // click has to find the work without a pause or a movement.
  player.ClickAt(after);
  EXPECT_TRUE(game.loopActions->processor.Selected());
}

TEST(Clicks, AreNotAnsweredByAKeyThatFollowsAtOnce) {
  Veteran player;
  player.Click(MainTab(routine));
  const QPoint at = player.PointAt("callAllBack");
  player.ClickAt(at);
  // This is the live list and not a copy, so the later checks see the question close.
  const auto& questions = player.game().windows.Open();
  ASSERT_EQ(questions.size(), 1);
  QTest::keyClick(&player.view, Qt::Key_Space);  // Player::Key would count as a pause
  player.Look();
  EXPECT_EQ(questions.size(), 1);
  player.Wait(0.5);
  player.Key(Qt::Key_Space);
  EXPECT_TRUE(questions.empty());
}

TEST(Clicks, ADoubleClickLeavesTheQuestionOpenThatItAsksFor) {
  Veteran player;
  player.Click(MainTab(routine));
  const QPoint at = player.PointAt("callAllBack");
  player.ClickAt(at);
  // Brings further presses to the same point while the question from the click before is open.
  // None of them may answer it or open a second one.
  QTest::mouseDClick(&player.view, Qt::LeftButton, {}, at);
  player.Look();
  EXPECT_EQ(player.game().windows.Open().size(), 1);
}

TEST(Clicks, TwoQuickTapsCountTwice) {
  Veteran player(true);
  Main& game = player.game();
  for (const QString& step : {MainTab(routine), Tab(parent_sloth), Tab(sloth_action)}) player.Click(step);
  const Queue& queue = game.sloth->SelectedQueue();
  const QPoint at = player.Middle("start" + QString::number(queue.kind.Order));
  player.Wait(1);
  const auto tap = [&](int milliseconds) {
    QTest::touchEvent(&player.view, player.finger.get()).press(0, at);
    QTest::qWait(milliseconds);
    QTest::touchEvent(&player.view, player.finger.get()).release(0, at);
    player.Look();
  };
  const bool wasOn = queue.Enabled();
  // The first press lasts 60 ms and the pause after it 240 ms, so the second press begins at about
  // 300 ms and ends at about 460 ms. Each tap has to switch the queue, which brings it back to
  // where it was.
  tap(60);
  EXPECT_NE(queue.Enabled(), wasOn);
  QTest::qWait(240);
  tap(160);  // held while the first one is 0.4 s old
  EXPECT_EQ(queue.Enabled(), wasOn);
}

// A question is read before it is answered: by somebody who clicks or presses Return steadily, by a second
// press when it has opened late, and by a click that was meant for what it covers.
TEST(Clicks, AQuestionThatHasJustOpenedTakesNoPress) {
  Veteran player;
  Main& game = player.game();
  int answers = 0;
  const auto ask = [&] {
    game.windows.CreateDefault([&] { ++answers; }, "Continue?", "OK");
    player.Wait(0.02);
  };
  // Opened once only to learn where its button lies, then cancelled, so that the later clicks can
  // aim at that point before a question is there.
  ask();
  const QPoint answer = player.Middle("confirm");
  game.windows.Cancel(game.windows.Open().back().id);
  player.Wait(2);
  const auto click = [&] { player.ClickAt(answer); };
  const auto press = [&] {
    QTest::keyClick(&player.view, Qt::Key_Return);
    player.Look();
  };
  for (const auto& answerIt : {std::function(click), std::function(press)}) {
    answers = 0;
    answerIt();  // whatever is there
    player.Wait(2);
    ask();
    // Five presses, each 0.4 s after the last, go on for two seconds without an answer: the
    // question's age alone is not enough while the presses keep coming. The 0.3 s added after the
    // loop make the pause 0.7 s, and then one press answers.
    for (int presses = 0; presses < 5; ++presses) {
      answerIt();
      player.Wait(0.4);
    }
    EXPECT_EQ(answers, 0);
    player.Wait(0.3);
    answerIt();
    EXPECT_EQ(answers, 1);
  }

  // Moves the last click well away from the button, so that the next one there is no repetition at
  // the same place. It comes about 0.12 s after the question opens and must still not count; the 1
  // is left from the loop.
  player.ClickAt(answer + QPoint(300, 200));
  player.Wait(2);
  ask();
  player.Wait(0.1);
  click();
  EXPECT_EQ(answers, 1) << "for what lay there";
  player.Wait(0.3);
  // Only 0.3 s after the click before, a pause too short for steady clicks at one point, but 20
  // pixels aside. The movement shows that the player now aims at the button.
  player.ClickAt(answer + QPoint(20, 0));
  EXPECT_EQ(answers, 2) << "after a move of the pointer";
}

TEST(Clicks, SteadyOnesAtOnePlaceCloseOneMessageAfterTheOther) {
  Veteran player;
  player.Wait(0.5);  // the game has just appeared
  Windows& windows = player.game().windows;
  const auto tell = [&] { windows.ShowFitting("Somebody is at the door."); };
  tell();
  player.Wait(0.1);
  const QPoint at = player.Middle("confirm");
  player.ClickAt(at);
  ASSERT_TRUE(windows.Open().empty());
  player.Wait(2);
  // Makes the two messages open in the middle of a steady series, as the next click follows 0.43 s
  // later at the same point.
  player.ClickAt(at);  // on the page
  tell();
  tell();
  // Each click has to close exactly one message: 1 is left after the first and 0 after the second.
  // A question would refuse clicks at nearly this pace.
  for (const size_t left : {1, 0}) {
    player.Wait(0.43);
    player.ClickAt(at);
    EXPECT_EQ(windows.Open().size(), left);
  }
}

// Its button lies where a job or the next step is shown.
TEST(Clicks, SteadyOnesOnTheCoverPageDoNotReachTheGame) {
  Clicker player;
  player.process->settings->SetInt("isMobile", 2);
  SaveDocuments saved;
  // FromSaveString returns the text of an error, so an empty one means that the save has been
  // read.
  ASSERT_EQ(FromSaveString(*ReadFile(SourceFolder() / "tests/saves/ninth-life.txt"), saved), "");
  player.process->LoadScene(SceneKind::Generated, saved);
  player.Wait(1.1);
  const auto& work = player.game().loopActions->processor;
  // Compared with the state at the end, since the save may already have some work selected.
  const auto before = work.Selected();
  const QPoint at = player.Middle("continueStory");
  // Four clicks 0.34 s apart at one point: the cover page goes away during the series, and the
  // clicks that are left fall on the game beneath it.
  for (int clicks = 0; clicks < 4; ++clicks) {
    player.ClickAt(at);
    player.Wait(0.34);
  }
  EXPECT_FALSE(player.Sees("continueStory"));
  EXPECT_EQ(work.Selected(), before);
}

TEST(Clicks, ACommandCanBeTappedRightAfterItsRow) {
  Veteran player(true);
  auto& work = player.game().loopActions->processor;
  work.Unselect();
  player.Wait(1);
  player.Swipe(player.Middle(Text(LoopKind::harvestWheat)), {});
  player.Wait(0.1);
  // The command is looked for only after the tap on its row, and tapped about 0.1 s later. A swipe
  // over no distance serves as a tap.
  player.Swipe(player.Middle("command0"), {});
  EXPECT_TRUE(work.Selected());
}

// The commands open above it.
TEST(Clicks, OnThePhoneAButtonAtThePagesFootTakesTheSecondTap) {
  Veteran player(true);
  Main& game = player.game();
  game.S.timeFromLastAscend = 1e5;
  game.S.darkritual_num = 0;  // so the ritual asks
  player.Click(MainTab(ritual));
  player.Wait(1);
  const QPoint at = player.Middle("darkRitual");
  player.Swipe(at, {});
  ASSERT_TRUE(player.Sees("commands"));
  player.Wait(0.46);
  // Uses the point measured before the commands opened, so the test fails if they have pushed the
  // button away or cover it.
  player.Swipe(at, {});
  EXPECT_EQ(game.windows.Open().size(), 1);
}

// The next step takes the place of the one that is done.
TEST(Clicks, SteadyOnesAtOnePlaceDoOneStepAfterTheOther) {
  for (const double pace : {0.15, 0.3, 0.5}) {
    Newborn player;
    const QPoint at = player.PointAt(Text(UpgradeKind::A1EventE1));
    const int before = StepsDone(player.game());
    // Clicks for about six seconds at each pace, so about 40 times at 0.15 s and 12 times at 0.5
    // s. The 0.02 s taken off the wait leave time for the click itself.
    for (double seconds = 0; seconds < 6; seconds += pace) {
      player.ClickAt(at);
      player.Wait(pace - 0.02);
    }
    EXPECT_GE(StepsDone(player.game()), before + 4) << "every " << pace << " s";
  }
}

// Without a ring, the second press would be the key for the queue.
TEST(Clicks, SpaceTwiceOnAStepDoesTheNextOneToo) {
  Newborn player;
  const Queue& queue = player.game().sloth->SelectedQueue();
  const bool wasOn = queue.Enabled();
  // The name belongs to the text, while its parent takes the keys. The Tab reason matters: Qt
  // Quick sets visualFocus only for focus that came by keyboard.
  player.Find(Text(UpgradeKind::A1EventE1))->parentItem()->forceActiveFocus(Qt::TabFocusReason);
  const int before = StepsDone(player.game());
  for (int presses = 1; presses <= 4; ++presses) {
    player.Key(Qt::Key_Space);
    player.Wait(0.5);
    // Doing a step removes it from its place, so the focus has to pass to another item and keep
    // its ring there.
    EXPECT_TRUE(player.view.activeFocusItem()->property("visualFocus").toBool());
  }
  EXPECT_GE(StepsDone(player.game()), before + 4);
  EXPECT_EQ(queue.Enabled(), wasOn);
}

TEST(Clicks, SpaceOnTheLastStepGoesOnToWhatItOpens) {
  using enum UpgradeKind;
  Clicker player;
  player.StartLife();
  Main& game = player.game();
  // Does whatever else can be done.
  for (int times = 0; times < 60; ++times) {
    std::ranges::fill(game.S.current_resource, 1e3);
    // One round is not enough, because steps that are done can release others. The step to the
    // town is left out, so that it is the one that remains for the key.
    for (const UpgradeId id : UpgradeId::All()) {
      UpgradeAction* const step = game.upgradeActions->Get(id);
      if (step && id != go_to_the_town) step->OnClick();
    }
    player.Wait(0.06);
    while (!game.windows.Open().empty()) game.windows.Confirm(game.windows.Open().back().id);
  }
  player.Key(Qt::Key_Tab);
  player.Find(Text(go_to_the_town))->parentItem()->forceActiveFocus(Qt::TabFocusReason);
  const int before = StepsDone(game);
  for (int presses = 0; presses < 2; ++presses) {
    QTest::keyClick(&player.view, Qt::Key_Space);
    QTest::qWait(0);  // before the next frame
    player.Wait(0.5);
  }
  // One for the step to the town and one for a step that it opens, which the second press has to
  // reach.
  EXPECT_EQ(StepsDone(game), before + 2);
}

TEST(Clicks, SpaceAfterTheVeryLastStepDoesNotReachTheQueue) {
  Newborn player;
  Main& game = player.game();
  // With all others marked as completed, no step can take the place of the one that is left.
  std::ranges::fill(game.SR.completed_upgrade, true);
  game.SR.completed_upgrade[UpgradeKind::A1EventE1] = false;
  player.Wait(0.2);
  const Queue& queue = game.sloth->SelectedQueue();
  const bool wasOn = queue.Enabled();
  player.Key(Qt::Key_Tab);
  player.Find(Text(UpgradeKind::A1EventE1))->parentItem()->forceActiveFocus(Qt::TabFocusReason);
  const int before = StepsDone(game);
  for (int presses = 0; presses < 2; ++presses) {
    QTest::keyClick(&player.view, Qt::Key_Space);
    QTest::qWait(0);  // before the next frame
    player.Wait(0.5);
    EXPECT_TRUE(player.view.activeFocusItem()->property("visualFocus").toBool());
  }
  // Only the first press does a step. The second finds none and must not fall through to the
  // queue, whose state is checked next.
  EXPECT_EQ(StepsDone(game), before + 1);
  EXPECT_EQ(queue.Enabled(), wasOn);
}

TEST(Clicks, ReturnTwiceOnACrossRemovesTwoMembers) {
  Veteran player;
  player.Click(MainTab(party));
  const auto members = [&] { return player.game().party->Members().size(); };
  ASSERT_GE(members(), 4u);
  // Kept as an id, because positions in the list shift once a member leaves.
  const AllyId second = player.game().party->Members()[1];
  player.Find("home" + QString::number(second.Order))->forceActiveFocus(Qt::TabFocusReason);
  const size_t before = members();
  for (int presses = 0; presses < 2; ++presses) {
    player.Key(Qt::Key_Return);
    player.Wait(0.5);
  }
  // The second press has no new focus set for it, so the focus must have moved on to the cross of
  // another member.
  EXPECT_EQ(members(), before - 2);
}

TEST(Clicks, GoOnAfterAMessageThatThePlayerCloses) {
  Newborn player;
  const QPoint at = player.PointAt(Text(UpgradeKind::A1EventE1));
  player.ClickAt(at);
  const int before = StepsDone(player.game());
  player.game().windows.ShowFitting("Somebody is at the door.");
  player.Wait(1);
  QTest::keyClick(&player.view, Qt::Key_Return);
  player.Wait(0.3);
  player.ClickAt(at);
  // The count was taken after the first click, so the one more step comes from the click 0.3 s
  // after the message was closed.
  EXPECT_EQ(StepsDone(player.game()), before + 1);
}
