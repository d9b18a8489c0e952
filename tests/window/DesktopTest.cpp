#include "ui/window/Desktop.h"

#include <gtest/gtest.h>

#include <QScreen>
#include <QTest>

#include "engine/Files.h"
#include "engine/StoredSettings.h"
#include "game/Process.h"
#include "game/texts/Texts.h"
#include "kinds/generated/OtherKind.h"
#include "support/window/Player.h"
#include "ui/window/FileDialogs.h"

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
  reopen({9000, 9000}, Qt::WindowMaximized);
  EXPECT_EQ(settings.GetInt("windowHeight"), 555);
}

TEST(Desktop, TheFileDialogOpensTheLastFolderAndFiltersFiles) {
  Player player;
  const auto saves = player.folder / "saves";
  WriteFile(saves / "life.txt", "");
  WriteFile(saves / "holiday.png", "");
  FileDialogs(player.view, *player.process->settings, nullptr)
      .remember(QUrl::fromLocalFile((saves / "life.txt").c_str()));

  player.Click(QString::fromStdString(Name(OtherId(OtherKind::Load_from_file))));
  EXPECT_TRUE(QTest::qWaitFor([&] { return player.Sees("life.txt"); }, 30'000));
  EXPECT_FALSE(player.Sees("holiday.png"));
}
