/*
 * Drives the file dialogs by clicks and keys and then checks the files on disk. A Saver starts a
 * life, opens the tab with the save buttons and points the setting lastFolder at a folder of its
 * own, which decides where a dialog opens. Tests open a dialog, type into its name field and press
 * Return, then read the rank back from the file to see whether this very game was saved. Pictures
 * and button texts are checked with a plain Player.
 */
#include <gtest/gtest.h>

#include <QApplication>
#include <QFileDialog>
#include <QImage>
#include <QLineEdit>
#include <QMessageBox>
#include <QPushButton>
#include <QTest>
#include <QTimer>
#include <QTreeView>

#include "engine/Files.h"
#include "engine/StoredSettings.h"
#include "game/Main.h"
#include "game/save/SaveSlots.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/OtherKind.h"
#include "support/Folders.h"
#include "support/window/Player.h"
#include "support/window/Tour.h"

// Qt's own dialog, since there is no desktop under the offscreen platform.

namespace {

QString Way(OtherKind name) { return "way" + QString::number(int(name)); }

// Null when no modal widget is open or when it is something else, such as a message box. The
// helpers use the result unchecked, so the click before them must already have opened the dialog.
QFileDialog* Dialog() { return qobject_cast<QFileDialog*>(QApplication::activeModalWidget()); }

struct Saver : Player {
  Saver() {
    StartLife();
    Click(MainTab(ElementKind::other));
    // Creates the folder for saves along with the one inside it. The path is ready here although
    // it is declared last, as members are initialised before the constructor's body runs.
    std::filesystem::create_directories(saves / "old");
    process->settings->SetString("lastFolder", saves.string());
  }
  QLineEdit& Open() {
    Click(Way(OtherKind::File_Save));
    // The cast throws if the focus is not in a line edit, so this also requires that the player
    // can type a name at once.
    return dynamic_cast<QLineEdit&>(*Dialog()->focusWidget());
  }
  void SaveAs(const QString& typed) {
    QLineEdit& name = Open();
    // Replaces selected text, as typing does, so a selected proposal gives way to the new name.
    name.insert(typed);  // QTest types Latin letters only
    QTest::keyClick(&name, Qt::Key_Return);
    view.requestActivate();  // as the desktop does when the dialog is gone
    Look();
  }
  // 0 if there is none.
  int RankIn(const std::filesystem::path& file) const {
    const SlotContent saved = ReadSaveFile(file);
    return saved.saveR ? int(saved.saveR->rank) : 0;
  }

  const std::filesystem::path saves = folder / "my saves";
};

TEST(FileDialogs, SaveUnderTheNameOrPathThatIsTyped) {
  Saver player;
  player.game().SR.rank = 3;
  const auto elsewhere = player.folder / "elsewhere.txt";
  const std::pair<QString, std::filesystem::path> names[] = {
      {"life", "life.txt"},          {"my life.txt", "my life.txt"}, {"100% #1?.txt", "100% #1?.txt"},
      {"life 2.0", "life 2.0.txt"},  {"人生", "人生.txt"},           {"old/life.txt", "old/life.txt"},
      {elsewhere.c_str(), elsewhere}};
  for (const auto& [typed, file] : names) {
    player.SaveAs(typed);
    // Joining a path with an absolute one gives the absolute one, so the last entry is looked for
    // outside the folder of saves.
    EXPECT_EQ(player.RankIn(player.saves / file), 3) << typed.toStdString();
    // Saving in another folder can change the setting, and the next relative name would then be
    // looked for in the wrong place.
    player.process->settings->SetString("lastFolder", player.saves.string());
  }
}

TEST(FileDialogs, ReturnSavesUnderTheProposedNameAndEscapeDoesNot) {
  Saver player;
  player.game().SR.rank = 3;
  // Escape comes first: after Return the file could already exist and hide that Escape had saved
  // too.
  for (const auto key : {Qt::Key_Escape, Qt::Key_Return}) {
    QLineEdit& name = player.Open();
    const auto file = player.saves / name.text().toStdString();
    QTest::keyClick(&name, key);
    player.Look();
    EXPECT_FALSE(Dialog());
    EXPECT_EQ(player.RankIn(file), key == Qt::Key_Return ? 3 : 0);
  }
}

TEST(FileDialogs, OpenTheLastFolderAndShowOnlySaves) {
  Saver player;
  // A file that is no save, in the folder that the next dialog must show. It has to be missing
  // from the list.
  WriteFile(player.saves / "old" / "holiday.png", "");
  player.SaveAs("old/life.txt");
  player.Open();
  for (const QString& filter : Dialog()->nameFilters())
    EXPECT_FALSE(filter.startsWith('(')) << "KDE opens no dialog for a filter without a name";
  const auto* const files = Dialog()->findChild<QTreeView*>();
  const auto names = [&] {
    QStringList all;
    for (int row = 0; row < files->model()->rowCount(files->rootIndex()); ++row)
      all += files->model()->index(row, 0, files->rootIndex()).data().toString();
    return all;
  };
  // Qt reads folders in the background, so the list fills some time after the dialog has opened.
  EXPECT_TRUE(QTest::qWaitFor([&] { return names() == QStringList("life.txt"); }, 30'000));
}

TEST(FileDialogs, AskOnceBeforeTheyReplaceASave) {
  Saver player;
  const auto old = player.saves / "life.txt";
  // This text is no save, so finding it unchanged proves that nothing has been written yet.
  WriteFile(old, "precious");
  player.game().SR.rank = 3;
  // The dialog asks about the name that was typed, and the game about the one that it makes of it.
  player.SaveAs("life");
  EXPECT_EQ(ReadFile(old), "precious");
  player.Key(Qt::Key_Escape);
  EXPECT_EQ(ReadFile(old), "precious");
  player.SaveAs("life");
  player.Click("confirm");
  EXPECT_EQ(player.RankIn(old), 3);

  player.game().SR.rank = 4;
  int questions = 0;
  QTimer answer;
  // The message box runs its own event loop inside the key press, so the test cannot go on to
  // answer it. The timer still fires there, looks every 10 ms, and counts a question only when one
  // is open.
  answer.callOnTimeout([&] {
    auto* const question = qobject_cast<QMessageBox*>(QApplication::activeModalWidget());
    if (question && ++questions) question->button(QMessageBox::Yes)->click();
  });
  answer.start(10);
  // With its ending typed, the name matches the old file and the dialog itself asks. The game must
  // then not ask again.
  player.SaveAs("life.txt");
  EXPECT_EQ(questions, 1);
  EXPECT_FALSE(player.Sees("confirm"));
  EXPECT_EQ(player.RankIn(old), 4);
}

TEST(FileDialogs, TheGameTakesNoClickBehindThem) {
  Saver player;
  QLineEdit& name = player.Open();
  const QPoint below = player.Middle(Way(OtherKind::Manual_Save));
  const auto save = player.folder / "full_ver.dat";
  const auto click = [&] { QTest::mouseClick(&player.view, Qt::LeftButton, {}, below); };
  player.Wait(0.5);
  click();
  EXPECT_FALSE(std::filesystem::exists(save));
  QTest::keyClick(&name, Qt::Key_Escape);
  player.Wait(0.5);
  // The same click as before now saves, which shows that it was aimed at the button and that the
  // open dialog had held it back.
  click();
  EXPECT_TRUE(std::filesystem::exists(save));
}

TEST(FileDialogs, TakePicturesInAndOut) {
  Player player;
  player.process->buildSettings.platformKind = PlatformKind::steam;  // offers pictures of creatures
  player.Load(SourceFolder() / "tests/saves/ninth-life.txt");
  player.Click(MainTab(ElementKind::party));
  player.Click(Tab(ElementKind::bestiary_party));
  const auto in = player.folder / "in", out = player.folder / "out";
  // Puts the game's content into the test's folder, so that the pictures taken in do not land
  // among the real files. The old path is kept and set back at the end.
  const auto content = std::exchange(player.process->options.contentFolder, player.folder / "content");
  for (const auto& each : {in, out}) std::filesystem::create_directories(each);
  QImage drawing(20, 15, QImage::Format_RGB32);
  drawing.fill(Qt::darkCyan);
  for (const char* name : {"1_mine.png", "2_mine.png"}) drawing.save((in / name).c_str());
  player.process->settings->SetString("lastFolder", in.string());
  const auto choose = [&](const QString& opener, const QString& typed) {
    player.Click(opener);
    auto& name = dynamic_cast<QLineEdit&>(*Dialog()->focusWidget());
    name.setText(typed);
    QTest::keyClick(&name, Qt::Key_Return);
    player.Wait(0.5);
  };
  // Quoted names separated by a space choose several files at once in Qt's dialog.
  choose("putPicturesIn", R"("1_mine.png" "2_mine.png")");
  choose("takePicturesOut", out.c_str());
  for (const char* name : {"1_mine.png", "2_mine.png"}) EXPECT_TRUE(std::filesystem::exists(out / name));
  player.process->options.contentFolder = content;
}

TEST(FileDialogs, SayWhatTheyDoInThePlayersLanguage) {
  const std::array<QStringList, 3> words = {
      {{"Save", "Load", "Cancel"}, {"セーブ", "ロード", "キャンセル"}, {"保存", "读取", "取消"}}};
  for (const auto language : {LanguageKind::english, LanguageKind::japanese, LanguageKind::s_chinese}) {
    Player player;
    Edition{language, false}.Choose(player);
    // The languages count from 1 and the array from 0, so its rows must stay in the order of the
    // enumerators.
    const QStringList& expected = words.at(size_t(language) - 1);
    const auto expect = [&](const QString& opener, int button, const char* what) {
      player.Click(opener);
      QStringList buttons;
      // Qt marks the shortcut letter of a button with an ampersand, which is not part of the word.
      for (const QPushButton* each : Dialog()->findChildren<QPushButton*>())
        buttons += each->text().remove('&');
      EXPECT_EQ(buttons, QStringList({expected[button], expected[2]})) << what;
      Dialog()->close();
      player.Wait(0.5);
    };
    player.process->buildSettings.platformKind = PlatformKind::steam;
    player.Load(SourceFolder() / "tests/saves/ninth-life.txt");
    player.Click(MainTab(ElementKind::other));
    expect(Way(OtherKind::File_Save), 0, "save");
    player.Click(MainTab(ElementKind::party));
    player.Click(Tab(ElementKind::bestiary_party));
    expect("putPicturesIn", 1, "pictures");
    expect("takePicturesOut", 0, "folder");
    // Loading from a file is offered on the start page, so the game is left before the last dialog
    // is checked.
    player.process->LoadScene(SceneKind::Start, {});
    player.Wait(0.3);
    expect(Text(OtherKind::Load_from_file), 1, "load");
  }
}

}  // namespace
