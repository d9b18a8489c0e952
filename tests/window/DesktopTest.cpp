/*
 * Sends a window's size through the settings into a second window and checks its limits, the
 * screen's free room above and 800 by 480 below.
 */
#include "ui/window/Desktop.h"

#include <gtest/gtest.h>

#include <QScreen>

#include "engine/StoredSettings.h"
#include "support/TemporaryFolder.h"

TEST(Desktop, TheWindowOpensAtItsLastSizeWithinTheScreen) {
  const TemporaryFolder folder;
  StoredSettings settings(folder.path / "settings");
  const auto reopen = [&](QSize size, Qt::WindowState state = Qt::WindowNoState) {
    QWindow before, after;
    before.resize(size);
    before.setWindowState(state);
    RememberSize(before, settings);
    ShowAsRemembered(after, settings);
    return after.size();
  };
  const QSize room = QWindow().screen()->availableSize();
  EXPECT_EQ(reopen({9000, 9000}), room);
  EXPECT_EQ(reopen({10, 10}), QSize(800, 480));
  EXPECT_EQ(reopen({800, 555}), QSize(800, 555));
  // The size of a maximized window must not be stored, so the height from the call before stays.
  reopen({9000, 9000}, Qt::WindowMaximized);
  EXPECT_EQ(settings.GetInt("windowHeight"), 555);
}
