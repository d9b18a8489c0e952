// A click acts on what the player has aimed at: the first one always, and a quick second one if it is for the
// same.

#include <gtest/gtest.h>

#include <QQuickItem>
#include <QTest>

#include "game/actions/LoopActions.h"
#include "game/Main.h"
#include "game/notices/Windows.h"
#include "game/resources/Resources.h"
#include "game/sloth/Sloth.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/LoopKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/RoutineKind.h"
#include "support/Folders.h"
#include "support/window/Tour.h"

namespace {

using enum ElementKind;

struct Veteran : Player {
  explicit Veteran(bool mobile = false) : Player(mobile ? QSize(1520, 784) : QSize(1280, 814)) {
    Load(SourceFolder() / "tests/saves/chapter-12.txt", mobile);
  }
  // Rests the pointer there until everything has been read.
  QPoint PointAt(const QString& name) {
    Hover(name);
    Wait(1);
    return Middle(name);
  }
  void ClickAt(QPoint at, Qt::KeyboardModifiers keys = {}) {
    QTest::mouseClick(&view, Qt::LeftButton, keys, at);
    Look();
  }
};

}  // namespace

TEST(Clicks, ShiftIsSeenAtOnceAndTheClickThenActs) {
  Veteran player;
  Main& game = player.game();
  player.Click(MainTab(routine));
  player.Click(Tab(gluttony_routine));
  double& bread = game.S.current_resource[ResourceKind::bread];
  bread = 3;
  const QString eat = "eat" + QString::number(RoutineId(RoutineKind::eatBread).Order);
  const auto label = [&] { return player.Find(eat)->property("text").toString(); };
  const QPoint at = player.PointAt(eat);
  const QString usual = label();
  QTest::keyPress(&player.view, Qt::Key_Shift);
  EXPECT_NE(label(), usual);
  for (int clicks = 1; clicks <= 2; ++clicks) {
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
    QWheelEvent wheel(at, player.view.mapToGlobal(QPointF(at)), {}, {0, notches * 120}, Qt::NoButton, {},
                      Qt::NoScrollPhase, false);
    QCoreApplication::sendEvent(&player.view, &wheel);
    player.Look();
  };
  game.loopActions->processor.Unselect();
  const QPoint before = player.Middle(work);
  turn(before, -1);
  const QPoint after = player.Middle(work);
  ASSERT_NE(before, after);
  turn(after, 1);
  QTest::mouseMove(&player.view, after);
  player.Wait(1);
  turn(after, -1);
  ASSERT_EQ(player.Middle(work), after);
  player.ClickAt(after);
  EXPECT_TRUE(game.loopActions->processor.Selected());
}

TEST(Clicks, AnswerAQuestionWhateverChangesBeneathIt) {
  Veteran player;
  Main& game = player.game();
  bool isConfirmed = false;
  game.windows.CreateDefault([&] { isConfirmed = true; }, "Is the pot full?", "Yes");
  player.Wait(0.1);
  const QPoint at = player.PointAt("confirm");
  const auto rowBeneath = [&] { return TopControl(player.Find("page"), at); };
  const QQuickItem* const before = rowBeneath();
  game.SR.released_loop[LoopKind::rest] = false;  // the rows below it move up
  player.Wait(0.12);
  ASSERT_NE(rowBeneath(), before);
  player.ClickAt(at);
  EXPECT_TRUE(isConfirmed);
}

TEST(Clicks, AreNotAnsweredByAKeyThatFollowsAtOnce) {
  Veteran player;
  player.Click(MainTab(routine));
  const QPoint at = player.PointAt("callAllBack");
  player.ClickAt(at);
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
  tap(60);
  EXPECT_NE(queue.Enabled(), wasOn);
  QTest::qWait(240);
  tap(160);  // held while the first one is 0.4 s old
  EXPECT_EQ(queue.Enabled(), wasOn);
}

// The ritual's question opens with its answer above the button that asks.
TEST(Clicks, AnImpatientSecondOneDoesNotAnswerTheQuestionThatHasJustOpened) {
  Veteran player;
  Main& game = player.game();
  game.windows.CreateDefault([] {}, "Continue?", "OK");
  player.Wait(0.1);
  const QPoint answer = player.Middle("confirm");
  game.windows.Cancel(game.windows.Open().back().id);
  player.Wait(2);
  player.ClickAt(answer);  // whatever lies there
  while (!game.windows.Open().empty()) game.windows.Cancel(game.windows.Open().back().id);
  int answers = 0;
  game.windows.CreateDefault([&] { ++answers; }, "Continue?", "OK");
  player.Wait(0.55);
  player.ClickAt(answer);
  EXPECT_EQ(answers, 0);
  player.Wait(0.5);
  player.ClickAt(answer);
  EXPECT_EQ(answers, 1);
}
