/*
 * Drives the pages and the story map through a window, the way a person would. A Player starts a
 * life or loads a save, then clicks, taps, turns the wheel or presses keys, and the test asks what
 * is seen. Progress that would take long to earn is written straight into S and SR, and where the
 * game has to react to it, a Wait follows. Two of the map tests paint a MapSheet into an image
 * instead and judge its pixels.
 */
#include <gtest/gtest.h>

#include <QPainter>
#include <QQuickItem>
#include <QTest>

#include <algorithm>
#include <set>

#include "engine/StoredSettings.h"
#include "game/actions/LoopActions.h"
#include "game/clock/OfflineBonus.h"
#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/pages/GeneralSection.h"
#include "game/pages/Pages.h"
#include "game/Process.h"
#include "game/story/UpgradeActions.h"
#include "kinds/generated/AreaKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/HistoryKind.h"
#include "kinds/generated/LanguageKind.h"
#include "kinds/generated/LoopKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/PermanentResourceKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/UpgradeKind.h"
#include "support/Folders.h"
#include "support/window/Player.h"
#include "ui/story/StoryMap.h"

namespace {

// The name is built from the number of the kind and not from its label, so it is the same in every
// language.
QString Way(OtherKind way) { return "way" + QString::number(int(way)); }

// The log must hold at least one line, as back() on an empty list is undefined.
std::string LastNote(Player& player) { return player.game().log->Lines().back(); }

// Whether the focus is on the item, or on one in it.
bool IsKeyboardOn(const Player& player, const QString& name) {
  // Climbs from the focused item through its parents. Without any focus the loop doesn't run, and
  // the answer is false.
  for (const QQuickItem* at = player.view.activeFocusItem(); at; at = at->parentItem()) {
    if (at->objectName() == name) return true;
  }
  return false;
}

// Presses Tab until this item, or one in it, has the focus.
void TabTo(Player& player, const QString& name) {
  // The limit turns an item that can't be reached into a failure instead of an endless loop.
  // ADD_FAILURE doesn't end the test, so the caller goes on after it.
  for (int i = 0; i < 200; ++i) {
    player.Key(Qt::Key_Tab);
    if (IsKeyboardOn(player, name)) return;
  }
  ADD_FAILURE() << "The Tab key doesn't come to \"" << name.toStdString() << '"';
}

}  // namespace

TEST(HelpPage, OpensAtTheSectionAboutTheCurrentPage) {
  Player player;
  player.StartLife();
  player.Click(MainTab(ElementKind::story_parent));
  player.Click(Tab(ElementKind::flow_story));
  player.Click("help");
  EXPECT_EQ(player.Find("sectionTitle")->property("text"), "The map");
  player.Picture("help");
  player.Key(Qt::Key_Escape);
  EXPECT_FALSE(player.Sees("sectionTitle"));
  EXPECT_TRUE(player.Sees("today"));  // the page is as it was
}

TEST(HelpPage, CanBeUsedByKeyboard) {
  Player player;
  player.StartLife();
  TabTo(player, "help");
  player.Key(Qt::Key_Space);
  const auto title = [&] { return player.Find("sectionTitle")->property("text").toString(); };
  EXPECT_EQ(title(), "Getting started");
  player.Key(Qt::Key_Right);  // opens it
  player.Key(Qt::Key_Right);  // goes in
  EXPECT_EQ(title(), "Actions");
  player.Key(Qt::Key_Down);
  player.Key(Qt::Key_Return);
  EXPECT_EQ(title(), "Work");
  player.Picture("help-keys");
  player.Key(Qt::Key_Left);
  // Were the folder still open, Down from its title would come to "Actions" again.
  player.Key(Qt::Key_Minus);
  player.Key(Qt::Key_Down);
  EXPECT_NE(title(), "Actions");
  player.Key(Qt::Key_Up);
  // The Tab key stays on the page.
  TabTo(player, "closeOverlayPage");
  TabTo(player, "sections");
  TabTo(player, "closeOverlayPage");
  player.Key(Qt::Key_Space);
  EXPECT_FALSE(player.Sees("sectionTitle"));
  // The focus returns to where it was.
  EXPECT_EQ(player.view.activeFocusItem()->objectName(), "help");
}

TEST(HelpPage, AClickCountsAlsoWhenItMovesTheList) {
  Player player;
  player.StartLife();
  player.Click("help");
  GeneralSection& help = player.game().pages->Help();
  const auto labels = help.Labels();
  // Searched from the end: the last folder at the top level has the most rows above it, so it
  // moves farthest when the others open.
  const auto last = std::find_if(labels.rbegin(), labels.rend(),
                                 [](const auto& label) { return label.depth == 0 && label.hasChildren; });
  ASSERT_NE(last, labels.rend());
  // All folders open at once, and push the clicked one out of sight.
  player.Click(QString::fromStdString(help[last->part].Title), Qt::LeftButton, Qt::ShiftModifier);
  EXPECT_GT(help.Labels().size(), labels.size());
  EXPECT_TRUE(IsKeyboardOn(player, "sections"));

  // Far from the line of the current page.
  player.Wheel("sections", -100);
  // The labels are asked for again, because the list is longer now than the copy taken before the
  // click.
  const QString bottom = QString::fromStdString(help[help.Labels().back().part].Title);
  player.Click(bottom);
  EXPECT_EQ(player.Find("sectionTitle")->property("text"), bottom);
}

TEST(StatisticsPage, ShowsTheTermsOfEachStat) {
  Player player;
  player.StartLife();
  Main& game = player.game();
  // Two more pockets for weeds
  game.SR.released_upgrade[UpgradeKind::createPlantPouch] = true;
  game.S.current_resource[ResourceKind::weed] = 5;
  // The step is taken through its own OnClick, so its effect comes about as in play and isn't
  // written into the save by hand.
  game.upgradeActions->Get(UpgradeKind::createPlantPouch)->OnClick();
  player.Wait(1.2);
  player.Click(MainTab(ElementKind::other));
  player.Click(Way(OtherKind::Statistics));
  player.Picture("numbers");
  player.Click("Resources");  // nothing to read in itself: it opens
  player.Click("Limits");
  EXPECT_TRUE(player.Sees("Weeds limit"));
  player.Picture("numbers-limits");
  player.Click("Regeneration");
  // A group without any terms shows this sentence in place of numbers.
  EXPECT_TRUE(player.Sees("Nothing has changed these numbers yet"));
}

TEST(NewsPage, OpensAtTheStartWhileThereIsUnreadNews) {
  Player player;
  player.StartLife();
  player.game().S.allTime = 100;
  // The save is copied before the second start begins, so that start doesn't read from the game it
  // follows. The second value is null: nothing but S is handed over.
  player.StartLife(false, {std::make_shared<Save>(player.game().S), nullptr});
  EXPECT_TRUE(player.Sees("sectionTitle"));
  player.Picture("news");
  player.Key(Qt::Key_Escape);
  EXPECT_FALSE(player.Sees("sectionTitle"));
}

TEST(LogPage, RepeatedLinesAreFoldedWithACount) {
  for (const bool isPhone : {false, true}) {
    Player player;
    player.StartLife(isPhone);
    player.Wait(isPhone ? 15 : 5);  // until the toasts of the start are gone
    // "No room." comes once before the reed and three times after it. The four are folded into one
    // line with ×4, and the reed must stay in sight meanwhile.
    for (const char* line : {"No room.", "A reed.", "No room.", "No room.", "No room."})
      player.game().log->Add(line);
    player.Wait(0.2);
    EXPECT_TRUE(player.Sees("A reed.")) << "it wasn't pushed out of sight";
    if (isPhone) player.Wait(5);  // two toasts are shown at a time
    for (int i = 0; i < 2; ++i) player.game().log->Add("A stone.");
    player.Wait(0.2);
    EXPECT_TRUE(player.Sees("A stone. ×2"));
    // Not asked on the phone, where the wait above has let the earlier toasts go.
    EXPECT_TRUE(isPhone || player.Sees("No room. ×4")) << "the one before the reed counts too";
  }
}

TEST(LogPage, ShowsAllLines) {
  Player player;
  player.StartLife();
  // So many lines don't fit in the view at once, so the newest and the oldest can't both be in
  // sight.
  for (int i = 1; i <= 120; ++i) player.game().log->Add("Reed number " + std::to_string(i));
  player.Click("openLog");
  EXPECT_TRUE(player.Sees("Reed number 120"));
  player.Picture("notes");
  player.game().log->Add("One more");
  player.Wait(0.2);
  EXPECT_TRUE(player.Sees("One more"));  // the newest stays in sight
  player.Key(Qt::Key_Home);
  EXPECT_TRUE(player.Sees("It is morning."));
  player.game().log->Add("And another");
  player.Wait(0.2);
  EXPECT_TRUE(player.Sees("It is morning."));  // the list doesn't scroll while the player reads back
}

TEST(AbsenceReport, IsShownAfterAnAbsence) {
  Player player;
  player.StartLife();
  Main& game = player.game();
  game.S.current_resource[ResourceKind::stamina] = 10;
  game.SR.clearNum_upgrade[UpgradeKind::talk_fatherD] = 2;
  // Gives the game time to act on the values written above before the work is chosen.
  player.Wait(1.5);
  // The work has to be running before the absence is granted, so that there is something to go on
  // with during the 8 * 3600 = 28800 seconds.
  game.loopActions->processor.Select((*game.loopActions)[LoopKind::farmwork]);
  player.Wait(0.5);
  GrantOfflineBonus(game, 8 * 3600);
  player.Wait(0.2);
  EXPECT_TRUE(player.Sees("Somebody kept your porridge warm."));
  player.Picture("letter");
  player.Theme("dark", true);
  player.Picture("letter-night");
}

TEST(OtherPage, SavesTheGame) {
  Player player;
  player.StartLife();
  player.Click(MainTab(ElementKind::other));
  player.Picture("other");
  player.Click(Way(OtherKind::Auto_Save));
  EXPECT_EQ(LastNote(player), "Game saved.");
  player.Click(Way(OtherKind::Manual_Save));
  EXPECT_EQ(LastNote(player), "Saved to the manual slot.");
  EXPECT_FALSE(player.Sees(Way(OtherKind::Cloud_Save)));  // no account service is set
  player.Click(Way(OtherKind::Start_Screen));
  player.Wait(0.2);
  EXPECT_TRUE(player.Sees("start0"));
}

TEST(OtherPage, SavingToAFileGivesAReward) {
  Player player;
  player.StartLife();
  player.Click(MainTab(ElementKind::other));
  player.Click(Way(OtherKind::File_Save));
  // The chest is already counted at the click, before saveToFile is called below.
  EXPECT_EQ(player.game().S.value_PermanentResource_act[PermanentResourceKind::bronzeChest], 1);
  player.Picture("save-file");

  // Replaces the answer of the file dialog.
  QObject* page = nullptr;
  // Climbs from the button until a parent has a "screen" property that holds an object. An item
  // without that property gives null, and the search goes on.
  for (QQuickItem* at = player.Find(Way(OtherKind::File_Save)); at && !page; at = at->parentItem()) {
    page = at->property("screen").value<QObject*>();
  }
  ASSERT_TRUE(page);
  const auto file = player.folder / "my life.txt";
  // Called by name, since the page is known here just as a QObject. The file name has a space in
  // it, which must survive the way through the URL.
  QMetaObject::invokeMethod(page, "saveToFile", Q_ARG(QUrl, QUrl::fromLocalFile(file.c_str())));
  EXPECT_TRUE(std::filesystem::exists(file));
  EXPECT_EQ(LastNote(player), "Saved to a file.");
}

TEST(OtherPage, CanCloseTheGame) {
  Player player;
  player.StartLife();
  bool isClosed = false;
  // Replaced so that the click sets a flag and the test can go on to look for the save file.
  player.process->CloseGame = [&] { isClosed = true; };
  player.Click(MainTab(ElementKind::other));
  player.Click(Way(OtherKind::QuitGame));
  EXPECT_TRUE(isClosed);
  EXPECT_TRUE(std::filesystem::exists(player.folder / "userdata.dat"));
}

TEST(StoryMap, ShowsTheStepsOfThisLife) {
  Player player;
  player.StartLife();
  Main& game = player.game();
  using enum UpgradeKind;
  for (const UpgradeKind step : {talk_fatherA, talk_fatherB, talk_fatherC}) {
    // S keeps what was done in any life and SR what was done in this one, so these steps count in
    // both. The two steps below are written into S alone.
    game.S.clearNum_upgrade[step] = game.SR.clearNum_upgrade[step] = 1;
  }
  game.S.clearNum_upgrade[girl_is_crying] = game.S.clearNum_upgrade[pick_flowers] = 1;
  game.S.released_area[AreaKind::firstTown] = true;
  StoryMap steps(game);
  const QString names[] = {"Say good morning to Father", "Say good morning again", "Say good morning louder"};
  for (int clears = 1; clears <= 2; ++clears) {
    // The number of clears picks the name: after one clear the step is called names[1], after two
    // names[2]. It must be on the map exactly once each time, so the old name may not stay beside
    // the new one.
    game.SR.clearNum_upgrade[talk_fatherA] = clears;
    // The nodes follow the save after a Refresh, so each change of the count needs one.
    steps.Refresh();
    EXPECT_EQ(std::ranges::count(steps.Nodes(), names[clears], &StoryMap::Node::name), 1) << clears;
  }
  player.Click(MainTab(ElementKind::story_parent));
  player.Click(Tab(ElementKind::flow_story));
  player.Picture("map");
  TabTo(player, "map");
  player.Key(Qt::Key_Right);
  EXPECT_TRUE(player.Sees("tooltip"));
  player.Picture("map-pointed");
  for (int i = 0; i < 6; ++i) player.Click("farther");
  player.Picture("map-far");
  player.Click("nearer");
  player.Click("today");
  QQuickItem* map = player.Find("map");
  // The place that the first click on "today" led to is the measure for the second one.
  const double today = map->property("contentX").toDouble();
  map->setProperty("contentX", today + 300);  // the map was moved
  player.Click("today");
  EXPECT_EQ(map->property("contentX").toDouble(), today);
}

TEST(StoryMap, ExplainsAStepThatIsTapped) {
  Player player(QSize(1520, 784));
  player.Load(SourceFolder() / "tests/saves/chapter-04.txt", true);
  player.Tap(MainTab(ElementKind::story_parent));
  player.Tap(Tab(ElementKind::flow_story));
  player.Tap("today");
  const QQuickItem* const map = player.Find("map");
  // Touch events take points of the window, so the visible part of the map is turned into scene
  // coordinates.
  const QRectF seen = map->mapRectToScene({0, 0, map->width(), map->height()});
  // Steps stand close together near the present one.
  for (int place = 0; place < 40 && !player.Sees("tooltip"); ++place) {
    // Tries 40 places in five rows of eight, from 30% to 65% across and from 30% to 70% down,
    // until a tooltip appears. Place 10, for example, is column 2 of row 1: 40% across and 40%
    // down.
    const QPointF at(seen.left() + seen.width() * (0.3 + 0.05 * (place % 8)),
                     seen.top() + seen.height() * (0.3 + 0.1 * (place / 8)));
    // Each touchEvent sends its event at the end of its statement. Press and release therefore
    // stand in two statements, or they wouldn't arrive one after the other.
    QTest::touchEvent(&player.view, player.finger.get()).press(0, at.toPoint());
    QTest::touchEvent(&player.view, player.finger.get()).release(0, at.toPoint());
    player.Look();
  }
  EXPECT_TRUE(player.Sees("tooltip"));
}

TEST(StoryMap, KeepsItsPlaceWhenZoomed) {
  Player player;
  player.StartLife();
  player.Click(MainTab(ElementKind::story_parent));
  player.Click(Tab(ElementKind::flow_story));
  QQuickItem* const map = player.Find("map");
  // The map's right end, where there is less and less of it to the right of the view
  map->setProperty("contentX", map->property("contentWidth").toDouble() - 6 * map->width());
  // The middle of the view as a share of the whole width, which zooming must not change. With
  // contentX 900, a view of 200 and a map of 2000 it is (900 + 100) / 2000 = 0.5.
  const auto middle = [&] {
    return (map->property("contentX").toDouble() + map->width() / 2) /
           map->property("contentWidth").toDouble();
  };
  const double before = middle();
  // Zooming out makes the map narrower with each click, so there is ever less room to keep the
  // middle in place. The last click checks the other direction.
  for (const char* button : {"farther", "farther", "farther", "farther", "farther", "farther", "nearer"}) {
    player.Click(button);
    EXPECT_NEAR(middle(), before, 1e-4) << button;
  }
}

TEST(StoryMap, InTheOverviewNoNameCoversAStep) {
  Player player;
  player.Load(SourceFolder() / "tests/saves/ninth-life.txt");
  StoryMap map(player.game());
  map.Refresh();
  QFont font;
  font.setPixelSize(15);
  MapSheet sheet;
  sheet.SetMap(&map);
  sheet.SetFont(font);
  sheet.SetHeadingFont(font);
  // Names are red, the background is white and the boxes are blue whatever their state, so one
  // pixel tells what was painted last at a place.
  sheet.SetInks({{"text", QColor(Qt::red)},
                 {"page", QColor(Qt::white)},
                 {"region", QColor(Qt::white)},
                 {"cleared", QColor(Qt::blue)},
                 {"other", QColor(Qt::blue)},
                 {"mist", QColor(Qt::blue)}});
  for (const double zoom : {0.25, 0.4}) {
    sheet.SetZoom(zoom);
    QImage picture((map.Size() * zoom).toSize(), QImage::Format_RGB32);
    // A new QImage holds undefined pixels until it is filled.
    picture.fill(Qt::white);
    QPainter painter(&picture);
    sheet.Paint(painter, picture.size(), 1);
    // The painter must be finished before the pixels are read.
    painter.end();
    for (const StoryMap::Node& step : map.Nodes()) {
      // The picture holds the whole map and no corner is set, so a place on the map times the zoom
      // is its pixel. A centre at (400, 200) is looked up at (100, 50) with zoom 0.25.
      const QPointF middle = step.area.center() * zoom;
      EXPECT_EQ(picture.pixelColor(middle.toPoint()), QColor(Qt::blue)) << step.name.toStdString();
    }
  }
}

TEST(StoryMap, ANameOfTwoLinesDoesntTouchItsBox) {
  Player player;
  player.Load(SourceFolder() / "tests/saves/ninth-life.txt");
  StoryMap map(player.game());
  map.Refresh();
  QFont font("Noto Sans");
  font.setPixelSize(13);
  MapSheet sheet;
  sheet.SetMap(&map);
  sheet.SetFont(font);
  sheet.SetHeadingFont(font);
  // Just the names of cleared steps and the frames get a colour. All other inks are white, so they
  // can't be mistaken for either.
  QVariantMap inks{{"clearedText", QColor(Qt::red)}, {"frame", QColor(Qt::blue)}};
  for (const char* other :
       {"text", "faded", "line", "region", "page", "cleared", "other", "mist", "ember", "stream", "way"})
    inks[other] = QColor(Qt::white);
  sheet.SetInks(inks);
  for (const double zoom : {0.5, 0.75}) {
    sheet.SetZoom(zoom);
    // Puts the present step 1500 pixels from the left and 300 from the top of a picture of 1600 by
    // 600, so nearly all of it shows what lies to the left of that step.
    sheet.SetCorner(map.Today() * zoom - QPointF(1500, 300));
    QImage picture(1600, 600, QImage::Format_RGB32);
    picture.fill(Qt::white);
    QPainter painter(&picture);
    sheet.Paint(painter, picture.size(), 1);
    painter.end();
    int names = 0, touching = 0;
    for (int x = 0; x < picture.width(); ++x) {
      // Stops two rows early because the two pixels below are read as well: with 600 rows the last
      // y is 597.
      for (int y = 0; y + 2 < picture.height(); ++y) {
        // White is high in every channel, blue is low in red, and red is low in blue. The limit of
        // 128 also counts the softened pixels at an edge when they are more than half coloured.
        const auto isBlue = [&](int at) { return qRed(picture.pixel(x, at)) < 128; };
        const bool isRed = qBlue(picture.pixel(x, y)) < 128;
        names += isRed;
        // A pixel of a name touches the box if the frame is one or two pixels below it.
        touching += isRed && (isBlue(y + 1) || isBlue(y + 2));
      }
    }
    // This counts red pixels, not names. Without it a picture with no names at all would pass, as
    // nothing touches there either.
    EXPECT_GT(names, 1000);
    EXPECT_EQ(touching, 0) << zoom;
  }
}

TEST(StoryMap, IsNeverMovedToWhereItIsEmpty) {
  Player player;
  player.StartLife();
  player.Click(MainTab(ElementKind::story_parent));
  player.Click(Tab(ElementKind::flow_story));
  // The second turn is twice as long as the first, because half of it just undoes the first before
  // the map goes on to its other end.
  for (const int notches : {-200, 400}) {
    player.Wheel("map", notches);
    const QImage picture = player.Picture("map-moved");
    const QPoint middle = player.Middle("map");
    std::set<QRgb> colours;
    // Looks at every tenth column of a square of 300 by 300 pixels around the middle. If a single
    // colour is found there, nothing is drawn in it.
    for (int x = -150; x < 150; x += 10)
      for (int y = -150; y < 150; ++y) colours.insert(picture.pixel(middle + QPoint(x, y)));
    EXPECT_GT(colours.size(), 1) << notches;
  }
}

TEST(HistoryPage, ShowsTheStepsOfThisLife) {
  Player player;
  player.StartLife();
  Main& game = player.game();
  // Three clears of one step give three memories, each with the name of its own time.
  game.SR.clearNum_upgrade[UpgradeKind::talk_fatherA] = 3;
  game.SR.clearNum_upgrade[UpgradeKind::talk_fatherB] = 1;
  game.SR.toShowName_history[HistoryKind::father] = true;
  player.Click(MainTab(ElementKind::story_parent));
  player.Click(Tab(ElementKind::history_story));
  EXPECT_TRUE(player.Sees("Ask about breakfast"));
  EXPECT_TRUE(player.Sees("???"));
  for (const char* time :
       {"Say good morning to Father", "Say good morning again", "Say good morning louder"}) {
    player.Hover(time);
    const PopUp* const tip = game.popUp.Shown();
    // When no tip is shown, the empty title fails the comparison, and no null pointer is read.
    EXPECT_EQ(tip ? tip->title : "", time);
  }
  player.Picture("memories");
}

TEST(HistoryPage, AnotherPersonsMemoriesBeginAtTheTop) {
  Player player;
  player.Load(SourceFolder() / "tests/saves/chapter-12.txt");
  player.Click(MainTab(ElementKind::story_parent));
  player.Click(Tab(ElementKind::history_story));
  for (const HistoryKind person : {HistoryKind::father, HistoryKind::norn}) {
    player.Click(Text(person));
    player.Wait(0.2);
    const QQuickItem* const list = player.Find("memories");
    // The list must be clearly longer than its view, or it would stand at the top without having
    // been moved there.
    ASSERT_GT(list->property("contentHeight").toDouble(), list->height() + 200);
    // Compared with originY because the top of a Qt Quick list isn't necessarily at 0.
    EXPECT_EQ(list->property("contentY"), list->property("originY"));
    // Leaves the father's list scrolled down, so that the next person's has to come back to the
    // top by itself.
    player.Wheel("memories", -3);
  }
}

// All pages in both layouts, both themes and three languages.
TEST(PagesLong, FitInEveryLanguageLayoutAndTheme) {
  for (const LanguageKind language :
       {LanguageKind::english, LanguageKind::japanese, LanguageKind::s_chinese}) {
    for (const bool isMobile : {false, true}) {
      Player player;
      // Set before the life starts, so that everything the start builds is already in this
      // language.
      player.process->settings->SetInt("language", int(language));
      player.StartLife(isMobile);
      player.game().S.released_area[AreaKind::firstTown] = true;
      // The names of the pictures are put together from language, layout, theme and page, so none
      // overwrites another. Two themes with seven pictures each, for six pairs of language and
      // layout, make 84.
      const QString style = QString("%1-%2-").arg(int(language)).arg(isMobile ? "phone" : "pc");
      for (const bool isDark : {false, true}) {
        player.Theme("dark", isDark);
        const QString name = style + (isDark ? "night-" : "day-");
        for (const PageKind page : {PageKind::help, PageKind::statistics, PageKind::news, PageKind::log}) {
          // Selected before the page opens. The light and the dark round take different sections,
          // so both get a picture in each layout.
          player.game().pages->Help().Select(isDark ? "hotkey" : "loop");
          player.game().pages->Open(page);
          player.Wait(0.2);
          EXPECT_TRUE(player.Sees("closeOverlayPage"));
          player.Picture(name + QString::number(int(page)));
          // The page has to be closed before the next one opens, and before the tabs below are
          // clicked.
          player.Click("closeOverlayPage");
          EXPECT_FALSE(player.Sees("closeOverlayPage"));
        }
        player.Click(MainTab(ElementKind::other));
        player.Picture(name + "other");
        player.Click(MainTab(ElementKind::story_parent));
        player.Click(Tab(ElementKind::flow_story));
        player.Picture(name + "map");
        player.Click(Tab(ElementKind::history_story));
        player.Picture(name + "memories");
      }
    }
  }
}
