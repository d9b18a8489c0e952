#include <gtest/gtest.h>

#include <QQuickItem>
#include <QTest>

#include "support/Folders.h"
#include "support/window/Tour.h"

TEST(Tooltip, IsOneColumnWideWhileItsTextsFit) {
  Player player;
  player.Load(SourceFolder() / "tests/saves/chapter-12.txt");
  const QQuickItem* const tip = player.Find("canvas")->findChild<QQuickItem*>("tooltip");
  int tips = 0;
  const auto isRow = [](const QQuickItem* item) { return item->property("rowId").toInt() > 0; };
  for (const auto& row : Shown(player.Find("canvas"), isRow)) {
    if (!row) continue;
    QTest::mouseMove(&player.view, row->mapToScene({row->width() / 2, row->height() / 2}).toPoint());
    player.Look();
    if (!tip->isVisible()) continue;
    ++tips;
    EXPECT_EQ(tip->width(), tip->property("columnWidth").toDouble()) << tip->height();
  }
  EXPECT_GT(tips, 30);
}
