/*
 * Drags rows of a test list with the mouse and checks the order they end in, how fast the list
 * scrolls near its edges and what a swipe reports. The fixture shows Dragging.qml in a window of
 * 400 by 500. Hold does a whole drag, and the tests then read the result back from the QML root
 * object, through Names or its properties.
 */
#include <gtest/gtest.h>

#include <QQuickItem>
#include <QTest>

#include "support/Folders.h"
#include "support/window/Player.h"

namespace {

struct Dragging : Player {
  Dragging() : Player({400, 500}) {
    view.setInitialProperties({});
    view.setSource(QUrl::fromLocalFile((SourceFolder() / "tests/widgets/Dragging.qml").c_str()));
    Look();
  }
  std::string Names() {
    QVariant names;
    QMetaObject::invokeMethod(view.rootObject(), "names", Q_RETURN_ARG(QVariant, names));
    return names.toString().toStdString();
  }
  // Presses 50 below the top of the row, then stays at height y and draws a frame after every 50
  // ms, so 200 ms make four rounds.
  void Hold(const QString& row, int y, int milliseconds) {
    QTest::mousePress(&view, Qt::LeftButton, {}, Find(row)->mapToScene({20, 50}).toPoint());
    QTest::mouseMove(&view, {20, y});
    for (; milliseconds > 0; milliseconds -= 50) {
      QTest::qWait(50);
      view.grabWindow();
    }
    QTest::mouseRelease(&view, Qt::LeftButton, {}, {20, y});
    Look();
  }
};

}  // namespace

TEST(Dragging, ARowFollowsThePointerOnePlaceAtATime) {
  Dragging player;
  player.Hold("b", 350, 200);
  // b passes c and d one after the other, hence two changes and not one.
  EXPECT_EQ(player.Names(), "acdbefghij");
  EXPECT_EQ(player.view.rootObject()->property("changes"), 2);
  player.Hold("b", 150, 200);
  EXPECT_EQ(player.Names(), "abcdefghij");
}

TEST(Dragging, TheListScrollsNearItsEdges) {
  Dragging player;
  // 497 of 500 is close to the lower edge, so c is carried on to the end of the list.
  player.Hold("c", 497, 600);
  EXPECT_EQ(player.Names(), "abdefghijc");
  const std::pair<double, double> speeds[] = {{0.95, 20}, {0.995, 100}, {0.05, -20}, {0, -100}, {0.5, 0}};
  for (const auto& [height, speed] : speeds) {
    QVariant found;
    QMetaObject::invokeMethod(player.Find("c"), "scrollSpeed", Q_RETURN_ARG(QVariant, found),
                              Q_ARG(QVariant, height));
    EXPECT_NEAR(found.toDouble(), speed, 1e-9) << height;
  }
}

TEST(Dragging, ASwipeReportsDirectionAndDistance) {
  Dragging player;
  const auto swipe = [&](QPoint from, QPoint to) {
    // Emptied first, so that the result of the swipe before can't pass for this one's.
    player.view.rootObject()->setProperty("lastSwipe", "");
    player.Swipe(from, to - from);
    return player.view.rootObject()->property("lastSwipe").toString().toStdString();
  };
  // The longer axis counts: 150 to the left against 10 down.
  EXPECT_EQ(swipe({380, 200}, {230, 210}), "left 150");
  EXPECT_EQ(swipe({310, 300}, {350, 100}), "up 200");
  EXPECT_EQ(swipe({100, 200}, {350, 200}), "") << "it began somewhere else";
}
