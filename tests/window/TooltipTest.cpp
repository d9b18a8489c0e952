/*
 * Checks the tooltip's size, place, content and lifetime in the real window. Some tests load a
 * save and point at the rows of a page, others start a new life and fill the pop-up with made-up
 * sections. They then measure the tooltip item itself, after a wait or a look that lets the window
 * catch up. Where desktop and phone may differ, the same steps run in both window sizes.
 */
#include <gtest/gtest.h>

#include <QQuickItem>
#include <QTest>

#include <map>

#include "game/Main.h"
#include "game/notices/PopUp.h"
#include "game/story/UpgradeActions.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/LoopKind.h"
#include "kinds/generated/UpgradeKind.h"
#include "support/Folders.h"
#include "support/window/Tour.h"
#include "ui/window/SceneView.h"

TEST(Tooltip, IsOneColumnWideWhileItsTextsFit) {
  Player player;
  player.Load(SourceFolder() / "tests/saves/chapter-12.txt");
  const QQuickItem* const tip = player.Find("canvas")->findChild<QQuickItem*>("tooltip");
  int tips = 0;
  // A missing rowId counts as 0, so only items with a positive one are rows.
  const auto isRow = [](const QQuickItem* item) { return item->property("rowId").toInt() > 0; };
  for (const auto& row : Shown(player.Find("canvas"), isRow)) {
    if (!row) continue;
    QTest::mouseMove(&player.view, row->mapToScene({row->width() / 2, row->height() / 2}).toPoint());
    player.Look();
    if (!tip->isVisible()) continue;
    ++tips;
    EXPECT_EQ(tip->width(), tip->property("columnWidth").toDouble()) << tip->height();
  }
  // Rows without a visible tooltip are skipped above, so this makes sure that enough were
  // measured.
  EXPECT_GT(tips, 30);
}

// A queue may do them all the time.
TEST(Tooltip, AStepThatIsDoneClosesOnlyItsOwn) {
  for (const bool isPhone : {false, true}) {
    Player player(isPhone ? QSize(1280, 661) : QSize(1280, 814));
    player.StartLife(isPhone);
    Main& game = player.game();
    // Both steps must be on offer at once: one keeps its tooltip open while the other is done.
    game.SR.released_upgrade[UpgradeKind::A1EventE1] = game.SR.released_upgrade[UpgradeKind::A1EventE2] =
        true;
    player.Wait(0.2);
    const QQuickItem* const tip = player.Find("canvas")->findChild<QQuickItem*>("tooltip");
    // Fills every resource first so that the step can be paid for, then clicks until it counts as
    // completed. It would go on forever with a step that can't be completed.
    const auto finish = [&](UpgradeKind step) {
      std::ranges::fill(game.S.current_resource, 1e6);
      while (!game.SR.completed_upgrade[step]) game.upgradeActions->Get(step)->OnClick();
      player.Wait(0.3);
    };
    const QString own = Text(UpgradeKind::A1EventE2);
    isPhone ? player.Tap(own) : player.Hover(own);
    player.Wait(0.3);
    // Visible alone isn't enough, as the tooltip could be showing something else. The title tells
    // whose it is.
    const auto isOwn = [&] { return tip->isVisible() && tip->property("about").value<Tip>().title == own; };
    ASSERT_TRUE(isOwn());
    // The other step comes first and must leave the tooltip open; only then is its own step done,
    // which must close it.
    finish(UpgradeKind::A1EventE1);
    EXPECT_TRUE(isOwn());
    finish(UpgradeKind::A1EventE2);
    EXPECT_FALSE(isOwn());
  }
}

TEST(Tooltip, ShowsAllItsSections) {
  Player player;
  player.StartLife();
  // The full stop keeps one name from being part of another, as "Brook 1" is of "Brook 12".
  const auto nameOf = [](int section) { return "Brook " + std::to_string(section) + "."; };
  player.game().popUp.SetActiveTrue(MakePopUpInfo([=](PopUp& popUp) {
    for (int i = 1; i <= 20; ++i) popUp.AddSection(i % 2 ? "Known as" : "", nameOf(i));
  }));
  player.Wait(0.1);
  for (int i = 1; i <= 20; ++i) EXPECT_TRUE(player.Sees(QString::fromStdString(nameOf(i)))) << i;
}

TEST(Tooltip, ManyNamesGoOnInFurtherColumns) {
  for (const bool isPhone : {false, true}) {
    Player player(isPhone ? QSize(1280, 661) : QSize(1280, 814));
    player.StartLife(isPhone);
    std::string names = "Reed";
    for (int i = 2; i <= 90; ++i) names += ", Reed number " + std::to_string(i);
    player.game().popUp.SetActiveTrue(MakePopUpInfo([=](PopUp& popUp) {
      popUp.title = "A bundle";
      popUp.words = "All of them are bent.";
      popUp.AddSection("Length", "Shortest : 1\nLongest : 7");
      popUp.AddSection("Known as", names);
    }));
    player.Wait(0.2);
    player.Picture(isPhone ? "tip-names-phone" : "tip-names");
    const QQuickItem* const tip = player.Find("tooltip");
    // The names must go into more columns rather than be made to fit by shrinking everything.
    EXPECT_GT(tip->scale(), 0.85);
    // Maps the number of a column to the lowest edge of its texts. With a step of 300, a text at x
    // = 10 belongs to column 0 and one at 310 to column 1.
    std::map<int, double> ends;  // of each column
    for (const auto& text :
         Shown(player.Find("tooltip"), [](auto* item) { return item->inherits("QQuickText"); })) {
      // Measured in the tooltip's own coordinates, so its scale doesn't distort the comparison
      // with its height.
      const QRectF place = text->mapRectToItem(tip, {0, 0, text->width(), text->height()});
      double& end = ends[int(place.x() / tip->property("columnStep").toDouble())];
      end = std::max(end, place.bottom());
    }
    ASSERT_GT(ends.size(), 1u);
    // The first column must be well filled before the next begins: in a tooltip 600 high its texts
    // have to reach below 420.
    EXPECT_GT(ends.begin()->second, tip->height() * 0.7);
  }
}

TEST(Tooltip, OnThePhoneKeepsClearOfTheWholeSelectedRow) {
  Player player({1280, 661});
  player.Load(SourceFolder() / "tests/saves/chapter-12.txt", true);
  const QQuickItem* const tip = player.Find("canvas")->findChild<QQuickItem*>("tooltip");
  const auto place = [](const QQuickItem* item) {
    return item->mapRectToScene({0, 0, item->width(), item->height()});
  };
  // Finds rows by the start of their name and their "striped" property. Rows that reach into the
  // lowest 80 of the window are left out, so at a height of 661 a row must end above 581.
  const auto rows = [&](const QString& name) {
    return Shown(player.Find("page"), [&, ends = player.view.height() - 80](const QQuickItem* item) {
      return item->objectName().startsWith(name) && item->property("striped").isValid() &&
             place(item).bottom() < ends;
    });
  };
  // Waits first, then compares both places in scene coordinates. Edges that merely touch don't
  // count as overlapping.
  const auto isClearOf = [&](const QQuickItem* row) {
    player.Wait(0.5);
    return tip->isVisible() && !place(tip).intersects(place(row));
  };
  using enum ElementKind;
  player.Click(MainTab(routine));
  player.Click(Tab(sacredRitual_routine));
  // With too few rows the loop would prove little.
  ASSERT_GE(rows("habit").size(), 4u);
  for (const auto& row : rows("habit")) {
    player.Click(row->objectName());
    EXPECT_TRUE(isClearOf(row)) << row->objectName().toStdString();
    player.Picture("tip-" + row->objectName());
    player.Click("pageTitle");
  }

  player.Click(MainTab(party));
  player.Click(Tab(party_equipment));
  ASSERT_GE(rows("piece").size(), 4u);
  for (const auto& row : rows("piece")) {
    // Selects the piece through a button in its row, named after the row's id: row 3 has
    // "forge1-3". The whole row must stay clear, not just that button.
    player.Click("forge1-" + QString::number(row->property("rowId").toInt()));
    EXPECT_TRUE(isClearOf(row)) << row->objectName().toStdString();
    player.Click("command0");  // leaves it selected
    EXPECT_TRUE(isClearOf(row)) << row->objectName().toStdString();
    player.Picture("tip-" + row->objectName());
    player.Click("pageTitle");
    player.Wait(0.5);
  }
}
