/*
 * Works the file dialog as a player would, by clicks and typing, and judges most results by the
 * files that are then on disk. Saver starts a life and gives the dialog a folder of its own;
 * SaveAs opens the dialog through Open, enters a name and presses Save, and RankIn reads the file
 * back. Tests that read a rank back set it to 3 first, since RankIn gives 0 where there is no
 * save.
 */
#include <gtest/gtest.h>

#include <QDir>
#include <QQuickItem>
#include <QTest>

#include "engine/Files.h"
#include "engine/StoredSettings.h"
#include "game/Main.h"
#include "game/save/SaveSlots.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/OtherKind.h"
#include "support/Folders.h"
#include "support/window/Player.h"
#include "support/window/Tour.h"
#include "ui/window/FileDialogs.h"

// The dialog that Qt draws where the desktop has none, as under the offscreen platform.

namespace {

QString Way(OtherKind name) { return "way" + QString::number(int(name)); }

// The button, not the title of the dialog.
QQuickItem* Button(Player& player, const QString& text) {
  // Takes the last match in the order of Shown, and gives null if there is none, which lets a test
  // wait for the button.
  const auto buttons = Shown(player.view.contentItem(), [&](const QQuickItem* item) {
    return item->inherits("QQuickAbstractButton") && item->property("text") == text;
  });
  return buttons.empty() ? nullptr : buttons.back().data();
}

void ClickAt(Player& player, QPointF at) {
  player.Wait(0.5);
  QTest::mouseClick(&player.view, Qt::LeftButton, {}, at.toPoint());
  player.Look();
}

struct Saver : Player {
  Saver() {
    StartLife();
    Click(MainTab(ElementKind::other));
    std::filesystem::create_directories(saves / "old");
    // The dialog is to open in this folder, so that a bare name such as "life" ends up in it.
    process->settings->SetString("lastFolder", saves.string());
  }
  void Open() {
    Click(Way(OtherKind::File_Save));
    // The limit is long, but the wait ends as soon as the field is in sight.
    EXPECT_TRUE(QTest::qWaitFor([&] { return Sees("fileNameTextField"); }, 30'000));
  }
  void SaveAs(const QString& typed) {
    Open();
    QQuickItem* const field = Find("fileNameTextField");
    field->forceActiveFocus();
    // What is committed next replaces the proposed name instead of being added to it.
    QMetaObject::invokeMethod(field, "selectAll");
    QInputMethodEvent input;  // QTest types Latin letters only
    input.setCommitString(typed);
    QCoreApplication::sendEvent(field, &input);
    Look();
    QQuickItem* const save = Button(*this, "Save");
    // Leaves only SaveAs when it fails; the test itself goes on to its own checks.
    ASSERT_TRUE(save);
    ClickAt(*this, save->mapToScene({save->width() / 2, save->height() / 2}));
  }
  // 0 if there is none.
  int RankIn(const std::filesystem::path& file) const {
    const SlotContent saved = ReadSaveFile(file);
    return saved.saveR ? int(saved.saveR->rank) : 0;
  }

  // Set before the constructor's body runs, which needs it, and after Player, whose folder it lies
  // in.
  const std::filesystem::path saves = folder / "my saves";
};

TEST(FileChooser, SavesUnderTheNameOrPathThatIsTyped) {
  Saver player;
  player.game().SR.rank = 3;
  const auto elsewhere = player.folder / "elsewhere.txt";
  // A dot alone makes no ending: "life 2.0" becomes "life 2.0.txt", while "my life.txt" stays as
  // it is. The signs %, # and ? have a meaning in URLs and must come through as plain characters.
  const std::pair<QString, std::filesystem::path> names[] = {
      {"life", "life.txt"},          {"my life.txt", "my life.txt"}, {"100% #1?.txt", "100% #1?.txt"},
      {"life 2.0", "life 2.0.txt"},  {"人生", "人生.txt"},           {"old/life.txt", "old/life.txt"},
      {elsewhere.c_str(), elsewhere}};
  for (const auto& [typed, file] : names) {
    player.SaveAs(typed);
    // An absolute path on the right of / replaces the left side, so elsewhere.txt is looked for
    // where it is and not below saves.
    EXPECT_EQ(player.RankIn(player.saves / file), 3) << typed.toStdString();
    // Put back for the next round, because a save in another folder may have changed it.
    player.process->settings->SetString("lastFolder", player.saves.string());
  }
}

TEST(FileChooser, ANameFromTheDesktopsOwnDialogGetsItsEndingToo) {
  Player player;
  FileDialogs dialogs(player.view, *player.process->settings, nullptr);
  for (const auto& [chosen, written] : {std::pair("life 2.0", "life 2.0.txt"), {"life.txt", "life.txt"}}) {
    // A bare QObject is enough for a dialog here, with selectedFile as its one property.
    QObject dialog;
    dialog.setProperty("selectedFile", QUrl::fromLocalFile(QString("/saves/") + chosen));
    EXPECT_EQ(dialogs.fileToSave(&dialog), QUrl::fromLocalFile(QString("/saves/") + written));
    // The desktop's dialog asks about the name it was given. For "life 2.0" the file written is
    // another one, "life 2.0.txt", about which nobody has asked yet.
    EXPECT_EQ(dialogs.hasAsked(&dialog), std::string(chosen) == written);  // before that file is replaced
  }
}

TEST(FileChooser, TheNameCanBeTypedAtOnceAndReturnSaves) {
  Saver player;
  player.game().SR.rank = 3;
  player.Open();
  const QString proposed = player.Find("fileNameTextField")->property("text").toString();
  player.Key(Qt::Key_Return);
  player.Wait(0.5);
  EXPECT_FALSE(player.Sees("fileNameTextField"));
  EXPECT_EQ(player.RankIn(player.saves / proposed.toStdString()), 3);
  player.Open();
  // Nothing is clicked or selected before: the result is life.txt only if the field has the focus
  // and its proposed name is selected.
  player.Type("life");
  player.Key(Qt::Key_Return);
  player.Wait(0.5);
  EXPECT_EQ(player.RankIn(player.saves / "life.txt"), 3);
}

TEST(FileChooser, AsksBeforeItReplacesASave) {
  Saver player;
  const auto old = player.saves / "life.txt";
  WriteFile(old, "precious");
  player.game().SR.rank = 3;
  player.SaveAs("life");
  // Nobody has said yes so far, so the old file must be untouched, and Escape must leave it so.
  EXPECT_EQ(ReadFile(old), "precious");
  player.Key(Qt::Key_Escape);
  EXPECT_EQ(ReadFile(old), "precious");
  player.SaveAs("life.txt");
  player.Click("confirm");
  EXPECT_EQ(player.RankIn(old), 3);
}

TEST(FileChooser, AClickBesideItOnlyClosesIt) {
  Saver player;
  player.Open();
  player.Picture("file-dialog");
  const QQuickItem* const below = player.Find(Way(OtherKind::Manual_Save));
  // The point is 4 from the button's left edge, beside the dialog. The second click there writes
  // full_ver.dat, which shows that the first was over the button too and was kept from it by the
  // dialog.
  ClickAt(player, below->mapToScene({4, below->height() / 2}));
  EXPECT_FALSE(player.Sees("fileNameTextField"));
  EXPECT_FALSE(std::filesystem::exists(player.folder / "full_ver.dat"));
  ClickAt(player, below->mapToScene({4, below->height() / 2}));
  EXPECT_TRUE(std::filesystem::exists(player.folder / "full_ver.dat"));
}

TEST(FileChooser, ItsButtonSaysWhatItDoes) {
  Player player;
  player.process->buildSettings.platformKind = PlatformKind::steam;  // offers pictures of creatures
  player.Load(SourceFolder() / "tests/saves/ninth-life.txt");
  const auto expect = [&](const QString& opener, const QString& button, const char* picture) {
    player.Click(opener);
    EXPECT_TRUE(QTest::qWaitFor([&] { return Button(player, button) != nullptr; }, 30'000)) << picture;
    player.Picture(picture);
    // A dialog with both labels would pass the wait above, so the other one must be missing too.
    EXPECT_FALSE(Button(player, button == "Save" ? "Load" : "Save")) << picture;
    player.Key(Qt::Key_Escape);
    player.Wait(0.5);
  };
  player.Click(MainTab(ElementKind::other));
  expect(Way(OtherKind::File_Save), "Save", "dialog-save");
  player.Click(MainTab(ElementKind::party));
  player.Click(Tab(ElementKind::bestiary_party));
  expect("putPicturesIn", "Load", "dialog-pictures");
  expect("takePicturesOut", "Save", "dialog-folder");
  player.process->LoadScene(SceneKind::Start, {});
  player.Wait(0.3);
  expect(Text(OtherKind::Load_from_file), "Load", "dialog-load");
}

}  // namespace
