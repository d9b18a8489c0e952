// Reads every text in the game: in Japanese and Chinese none is in another language, and no text is missing,
// unfinished or cut off.
#include <gtest/gtest.h>

#include <QAccessible>
#include <QQuickItem>
#include <QRegularExpression>
#include <QSet>
#include <QTest>

#include "engine/Files.h"
#include "game/clock/OfflineBonus.h"
#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/pages/GeneralSection.h"
#include "game/pages/Pages.h"
#include "game/Process.h"
#include "game/quests/Quests.h"
#include "game/start/StartScene.h"
#include "game/story/Areas.h"
#include "kinds/generated/ElementKind.h"
#include "support/Folders.h"
#include "support/Game.h"
#include "support/window/Tour.h"
#include "ui/story/StoryMap.h"
#include "ui/window/Window.h"

namespace {

// Judges single texts and remembers them. The fixture holds one Reader, and as each test gets its
// own fixture, the memory starts empty every time.
class Reader {
 public:
  explicit Reader(LanguageKind language) : _language(language) {}

  void Read(const QString& text, const std::string& where) {
    // A text that appears in many places is judged once, and a complaint names only the first
    // place.
    if (_read.contains(text)) return;
    _read += text;
    static const QRegularExpression tags("<[^>]*>|&[a-z]+;"), placeholder(R"(\{\d)");
    // Allowed in all languages: keys, "HP", suffixes of large numbers, durations (M5, H8), file names, the
    // version, names of languages, the one name in the credits, levels, Roman numerals, numbers of pages and
    // endings
    static const QRegularExpression known(
        "[0-9][A-Z][A-Za-z]*|\\b[MH][0-9]+\\b|\\([ox ]+\\)|\\S+\\.txt|ver(?=[0-9])|日本語|简体中文|"
        "You / あなた / 你|\\bLv(?=[0-9])|\\b[IVX]+\\.|\\bNo\\.|\\bED(?=[0-9])|"
        "\\b(HP|Shift|Esc|Enter|Tab|Ctrl|Alt|English|Quellmar|Ouellmar)\\b");
    // Tags turn into spaces instead of vanishing, since "gold<b>Total" would otherwise become
    // "goldTotal" and look like an identifier. The allowed words go next, so that the patterns
    // below see only what needs judging.
    QString words = text;
    words.replace(tags, " ").remove(known);
    if (words.contains(Foreign())) Complain(text, "can't be read", where);
    // Commas count as well: a number of 17 digits, grouped in threes, has five commas and so
    // reaches 22.
    static const QRegularExpression endless("[0-9,]{22}");
    if (words.contains(endless)) Complain(text, "has more digits than anybody reads", where);
    if (words.contains(placeholder)) Complain(text, "is unfinished", where);
  }

  void Complain(const QString& text, const char* what, const std::string& where) {
    ADD_FAILURE() << where << ": \"" << text.toStdString() << "\" " << what;
  }

 private:
  // A missing text is shown as its identifier: "talk_fatherA", "placeholder24".
  const QRegularExpression& Foreign() const {
    // English text may hold no kana or Chinese characters, nor anything shaped like an identifier.
    // The other two languages allow a single Latin letter but not two in a row. Chinese also
    // forbids kana, while Chinese characters pass in both because both use them.
    static const QRegularExpression toEnglish(
        "[\u3041-\u30fa\u4e00-\u9fff]|[a-z][A-Z]|[A-Za-z]_[A-Za-z]|(placeholder|reserved|unused)\\d"),
        toJapanese("[A-Za-z]{2}"), toChinese("[A-Za-z]{2}|[\u3041-\u30fa]");
    return _language == LanguageKind::english    ? toEnglish
           : _language == LanguageKind::japanese ? toJapanese
                                                 : toChinese;
  }

  const LanguageKind _language;
  QSet<QString> _read;
};

}  // namespace

// Runs the tests below once for each edition, with a Reader for that edition's language. The tests
// bring the game into different states, and at each stop they call ReadWindow and partly
// ReadTooltips with a description of the place, which goes into the complaints.
class Readers : public testing::TestWithParam<Edition> {
 protected:
  Reader reader{GetParam().language};

  // All texts in the window, and the names for screen readers.
  void ReadWindow(Player& player, const std::string& where) {
    Visit(player.view.contentItem(), [&](QQuickItem* item) {
      // An item without this property gives an empty text, which no pattern matches.
      const QString text = item->property("text").toString();
      reader.Read(text, where);
      // Other items have a count too, hence the check of the type. The choices are asked for one
      // by one, so the list needn't be opened.
      for (int choice = 0; choice < item->property("count").toInt() && item->inherits("QQuickComboBox");
           ++choice) {
        QString words;
        QMetaObject::invokeMethod(item, "textAt", Q_RETURN_ARG(QString, words), Q_ARG(int, choice));
        reader.Read(words, where);
      }
      // Names on the map are taken from its nodes and regions.
      if (const auto* sheet = qobject_cast<MapSheet*>(item)) {
        for (const auto& node : sheet->Map()->Nodes()) reader.Read(node.name, where);
        for (const auto& region : sheet->Map()->Regions()) reader.Read(region.name, where);
      }
      // Judged for each item and not once per text, because the same words may fit in one place
      // and be cut off in another.
      if (IsCutOff(item)) reader.Complain(text, "is cut off", where);
      // Not every item has an interface for screen readers.
      if (QAccessibleInterface* heard = QAccessible::queryAccessibleInterface(item)) {
        reader.Read(heard->text(QAccessible::Name), where + ", heard");
        reader.Read(heard->text(QAccessible::Description), where + ", heard");
      }
      return true;
    });
  }

  // Moves the mouse to the middle of each button shown and reads the tooltip that is up
  // afterwards, if there is one.
  void ReadTooltips(Player& player, const PopUpCtrl& popUp, const std::string& where) {
    const auto isButton = [](const QQuickItem* item) { return item->inherits("QQuickAbstractButton"); };
    for (const auto& button : Shown(player.view.contentItem(), isButton)) {
      if (!button) continue;
      const QPoint middle = button->mapToScene({button->width() / 2, button->height() / 2}).toPoint();
      // Buttons beyond the edge of the window can't be hovered.
      if (!QRect({}, player.view.size()).contains(middle)) continue;
      QTest::mouseMove(&player.view, middle);
      if (const PopUp* shown = popUp.Shown())
        reader.Read(QString::fromStdString(AllTexts(*shown)), where + ", tooltip");
    }
  }
};

TEST_P(Readers, CanReadEveryPageLong) {
  Tour tour(GetParam(), Tour::LongLists::whole);
  Player& player = tour.player;
  const auto read = [&](const std::string& where) {
    ReadWindow(player, where);
    ReadTooltips(player, player.game().popUp, where);
  };
  tour.Pages(read);
  tour.Insides(read);
  tour.OverlayPages([&](const std::string& where) { ReadWindow(player, where); });
  Pages& pages = *player.game().pages;
  // These explanations are read straight from the sections, with the title of their part as the
  // place. Parts without an explanation are passed over.
  for (GeneralSection* section : {&pages.Help(), &pages.Statistics(), &pages.News()}) {
    for (const GeneralSection::Label& label : section->Labels()) {
      const SectionData& part = (*section)[label.part];
      if (part.Explanation) reader.Read(QString::fromStdString(part.Explanation()), part.Title);
    }
  }
}

TEST_P(Readers, CanReadEveryDialogBoxLong) {
  Tour tour(GetParam());
  const auto read = [&](const std::string& where) { ReadWindow(tour.player, where); };
  tour.Buttons(read);
  // Eight hours in seconds, 28800.
  GrantOfflineBonus(tour.player.game(), 8 * 3600);
  tour.player.Wait(0.1);
  read("the letter after an absence");
  // Read after the buttons and the bonus, so that lines they have added to the log are included.
  for (const std::string& line : tour.player.game().log->Lines())
    reader.Read(QString::fromStdString(line), "notes");
  tour.Memories(read);
}

// Quests are random, so the board is refreshed until it has shown most of them.
TEST_P(Readers, CanReadEveryQuestLong) {
  Tour tour(GetParam());
  tour.Open(ElementKind::quest_party);
  QuestEditor& board = tour.player.game().quests->board;
  // Quests that come up again cost little, since the Reader skips texts it knows.
  for (int day = 0; day < 60; ++day) {
    board.refreshList.SetRemainTime(0);
    board.Refresh();
    tour.player.Wait(0.1);
    ReadWindow(tour.player, "quests");
  }
}

// The saves are the automatic player's: quellmar_playthrough --saves.
TEST_P(Readers, CanReadEveryChapterFromItsSaveLong) {
  const auto saves = ListFiles(SourceFolder() / "tests/saves");
  // Without saves the loop would read nothing and the test would pass.
  ASSERT_FALSE(saves.empty());
  Player player(GetParam().Size());
  GetParam().Choose(player);
  // One player loads all the saves in turn, and in each save every tab of the areas is chosen,
  // read and pictured.
  for (const std::filesystem::path& save : saves) {
    const std::string chapter = save.stem().string();
    player.Load(save, GetParam().isPhone);
    for (const AreaId area : player.game().areas->Tabs()) {
      const std::string where = chapter + ", " + std::string(area.Name());
      player.game().areas->Choose(area);
      player.Wait(0.12);
      ReadWindow(player, where);
      player.Picture(QString::fromStdString(GetParam().Name() + "/" + where));
    }
  }
}

TEST_P(Readers, CanReadTheTitleAndTheIntroductionLong) {
  Player player(GetParam().Size());
  TourTheBeginning(player, GetParam(), [&](const std::string& where) {
    ReadWindow(player, where);
    // Tooltips are read only while the start scene is the current one, because the pop-up handed
    // over belongs to it.
    if (const auto* title = dynamic_cast<StartScene*>(player.window->loop.Current()))
      ReadTooltips(player, title->popUp, where);
  });
}

// Each edition's printed form becomes part of the test names, so a failure shows which edition it
// belongs to.
INSTANTIATE_TEST_SUITE_P(Everywhere, Readers, testing::ValuesIn(Edition::All(false)),
                         testing::PrintToStringParamName());
