/*
 * Plays the whole window with simulated mouse, keys and finger, and checks what the scene shows as
 * well as what the game holds afterwards. Most tests create a player, begin a life or load a
 * stored save, change the game's state directly, and wait for the window to take the change in
 * before they look for an item. Many run once for the desktop and once for the phone layout, with
 * a new player each time so that nothing carries over. Where quick repeated input matters, events
 * are sent straight through QTest with only a look in between.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <QQmlContext>
#include <QQuickItem>
#include <QTest>

#include <functional>

#include "engine/Files.h"
#include "engine/Log.h"
#include "game/dungeons/DungeonProcessor.h"
#include "game/hints/Sources.h"
#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/notices/PopUp.h"
#include "game/Process.h"
#include "game/resources/Resources.h"
#include "game/save/ExceptionalSave.h"
#include "game/save/Save.h"
#include "game/save/SaveR.h"
#include "game/save/SaveSlots.h"
#include "game/settings/Shortcuts.h"
#include "game/start/SaveManager.h"
#include "game/story/UpgradeActions.h"
#include "game/texts/Texts.h"
#include "kinds/generated/AllyKind.h"
#include "kinds/generated/DungeonKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/FolderDungeonKind.h"
#include "kinds/generated/InstantKind.h"
#include "kinds/generated/LoopKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/QueueKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/RubyItemKind.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/ShortcutKind.h"
#include "kinds/generated/SlothKind.h"
#include "kinds/generated/UpgradeKind.h"
#include "support/Folders.h"
#include "support/window/Player.h"
#include "support/window/Tour.h"
#include "ui/window/FileDialogs.h"
#include "ui/window/Window.h"

namespace {

// The next greeting is "Say good morning again", and then "Say good morning louder".
const UpgradeAction& GreetOnce(Player& player) {
  // Unlocks the greeting, fills what it may need, clicks it once and confirms every window that
  // opens. Afterwards it counts as done once, which is why the callers expect 2 after their first
  // press. The returned reference belongs to the player's game and must not outlive it.
  Main& game = player.game();
  game.SR.unlocked_upgrade[UpgradeKind::talk_fatherA] = true;
  for (const ResourceKind kind : {ResourceKind::action, ResourceKind::exp})
    (*game.resources)[kind].SetValue(100);
  player.Wait(1.2);
  UpgradeAction& greeting = *game.upgradeActions->Get(UpgradeKind::talk_fatherA);
  greeting.OnClick();
  player.Wait(1.2);
  while (!game.windows.Open().empty()) game.windows.Confirm(game.windows.Open().back().id);
  player.Wait(1);
  return greeting;
}

}  // namespace

TEST(Window, ANewGameCanBeStartedFromTheTitle) {
  Player player;
  player.Picture("title-phone");
  player.Click("start1");
  player.Picture("title-confirm");
  player.Click("confirm");
  // Checked before any wait, as the loading screen gives way to the first page within the time
  // waited below.
  EXPECT_TRUE(player.Sees("loading"));
  player.Wait(1.5);
  EXPECT_TRUE(player.Sees("pageTitle"));
}

TEST(Window, WhileAGameLoadsNoKeyReachesTheTitle) {
  Player player;
  player.Click("start1");
  player.Click("confirm");
  // Twelve rounds of moving the focus and pressing what has it would reach the buttons of the
  // title if they still took keys.
  for (int i = 0; i < 12; ++i) {
    player.Key(Qt::Key_Tab);
    player.Key(Qt::Key_Space);
  }
  player.Wait(1.5);
  EXPECT_TRUE(player.Sees("pageTitle"));
  // Reads the stored settings again: a press that got through to the theme button would have left
  // dark mode on.
  EXPECT_FALSE(ExceptionalSave::Load(*player.process->settings).darkMode);
}

TEST(Window, TheTitleOffersASaveThatWasSetAside) {
  Player player;
  WriteFile(player.folder / "userdata.otherVersion_2026_03_01_10_00_00.dat",
            *ReadFile(SourceFolder() / "tests/saves/chapter-04.txt"));
  // The title was already up when the file was written, so the scene is loaded again to find it.
  player.process->LoadScene(SceneKind::Start, {});
  player.Wait(0.3);
  player.Picture("title-set-aside");
  player.Click(Text(Word("saveSetAside")));
  player.Wait(1.5);
  // More than an hour of play shows that the stored game was opened and not a new one.
  EXPECT_GT(player.game().S.allTime, 3600);
}

TEST(Window, ADoubleClickDoesOnlyWhatWasRead) {
  Player player;
  player.StartLife();
  const UpgradeAction& greeting = GreetOnce(player);
  // The name changes with every greeting, so the place is looked up once, while the present name
  // is still shown.
  const QPoint at = player.Middle(QString::fromStdString(greeting.Name()));
  // Counts the greetings expected after each round. Two clicks and a touch may add only one: the
  // first round goes from 1 to 2, the second from 2 to 3. The later presses would hit a name that
  // has just changed.
  for (int steps = 2; steps < 4; ++steps) {
    QTest::mouseClick(&player.view, Qt::LeftButton, {}, at);
    player.Look();
    QTest::mouseClick(&player.view, Qt::LeftButton, {}, at);
    player.Look();
    QTest::touchEvent(&player.view, player.finger.get()).press(0, at);
    QTest::touchEvent(&player.view, player.finger.get()).release(0, at);
    player.Look();
    EXPECT_EQ(greeting.ClearNum(), steps);
    // After this pause the row counts as read, and the next round's first click has to work again.
    player.Wait(0.5);
  }
}

TEST(Window, AKeyOrACommandPressedTwiceDoesOnlyWhatWasRead) {
  for (const bool isPhone : {false, true}) {
    Player player(isPhone ? QSize(1520, 784) : QSize(1280, 814));
    player.StartLife(isPhone);
    const UpgradeAction& greeting = GreetOnce(player);
    const QString row = QString::fromStdString(greeting.Name());
    // Tab gives some item the focus, and Down walks on from there until the greeting has it. A
    // failure already recorded ends the walk.
    player.Key(Qt::Key_Tab);
    while (player.view.activeFocusItem()->property("text") != row && !HasFailure()) player.Key(Qt::Key_Down);
    // On the phone the row is only selected here, so that the repeated presses go to its command.
    if (isPhone) {
      player.Tap(row);
      player.Wait(0.5);
    }
    const QPoint command = isPhone ? player.Middle("command0") : QPoint();
    for (int steps = 2; steps < 4; ++steps) {
      for (int presses = 0; presses < 3; ++presses) {
        if (isPhone) {
          QTest::touchEvent(&player.view, player.finger.get()).press(0, command);
          QTest::touchEvent(&player.view, player.finger.get()).release(0, command);
        } else {
          // Return is used in the first round and Space in the second, so both keys are covered.
          QTest::keyClick(&player.view, steps == 2 ? Qt::Key_Return : Qt::Key_Space);
        }
        player.Look();
      }
      EXPECT_EQ(greeting.ClearNum(), steps) << isPhone;
      player.Wait(0.5);
    }
  }
}

// The second press would end the life, or close the question unread.
TEST(Window, AFastSecondPressAnswersNoQuestion) {
  Player player;
  player.Load(SourceFolder() / "tests/saves/chapter-12.txt");
  // Releases the page with the button, which the loaded save need not have open.
  player.game().SR.released_element[ElementKind::reincarnation] = true;
  player.Wait(0.2);
  player.Click(MainTab(ElementKind::ritual));
  player.Click(Tab(ElementKind::reincarnation));
  QQuickItem* const button = player.Find("reincarnate");
  const QPoint at = player.Middle("reincarnate");
  const auto click = [&] { QTest::mouseClick(&player.view, Qt::LeftButton, {}, at); };
  const auto press = [&] { QTest::keyClick(&player.view, Qt::Key_Return); };
  const auto pressSpace = [&] { QTest::keyClick(&player.view, Qt::Key_Space); };
  // Imitates a key held down: thirty pairs of press and release, all flagged as repeats except the
  // very first press, and then one real release.
  const auto holdSpace = [&] {
    for (int repeats = 0; repeats < 30; ++repeats) {
      for (const auto type : {QEvent::KeyPress, QEvent::KeyRelease}) {
        QKeyEvent space(type, Qt::Key_Space, {}, " ", type == QEvent::KeyRelease || repeats > 0);
        QCoreApplication::sendEvent(&player.view, &space);
      }
      player.Look();
    }
    QTest::keyRelease(&player.view, Qt::Key_Space);
  };
  const int lives = player.game().S.reincarnation_num;
  // Each kind of input is given twice in quick succession. The first may open the question, and
  // the second must not answer it.
  for (const std::function<void()>& twice :
       {std::function<void()>(click), {press}, {pressSpace}, {holdSpace}}) {
    // The keys go to whatever has the focus, and the question of the round before has taken it
    // from the button.
    button->forceActiveFocus(Qt::TabFocusReason);
    player.Wait(0.5);
    twice();
    player.Look();
    twice();
    player.Look();
    ASSERT_EQ(player.game().S.reincarnation_num, lives);
    // Exactly one window means that the question was neither closed unread nor opened twice.
    ASSERT_EQ(player.game().windows.Open().size(), 1);
    // Closes the question so that the next kind of input starts without one.
    player.Key(Qt::Key_Escape);
    player.Wait(0.5);
  }
}

TEST(Window, ATooltipGoesWithWhatItExplains) {
  Player player;
  player.Load(SourceFolder() / "tests/saves/chapter-12.txt");
  Main& game = player.game();
  // False as well when nothing is shown, since the pointer is tested before the title is read.
  const auto tells = [&](const std::string& name) {
    const PopUp* const tip = game.popUp.Shown();
    return tip && tip->title.find(name) != std::string::npos;
  };
  const std::string sell = Name(InstantId(InstantKind::sellWeed));
  player.Hover(QString::fromStdString(sell));
  ASSERT_TRUE(tells(sell));
  // The pointer stays where it is, so the tooltip can't end by the mouse leaving. It has to go
  // because its subject is done.
  game.SR.completed_instant[InstantKind::sellWeed] = true;
  player.Wait(1.2);
  EXPECT_FALSE(tells(sell));

  game.dungeonProcessor->Enter(DungeonKind::edge_of_town);
  game.dungeonProcessor->OpenBattleCanvas();
  player.Wait(0.2);
  player.Click("backToList");
  // Leaving the battle brings other items under the pointer. Once it rests on the title, no
  // tooltip may be left over.
  player.Hover("pageTitle");
  EXPECT_FALSE(game.popUp.Shown());
}

TEST(Window, StaysWhenAPageFailsAndTheOthersGoOn) {
  Player player;
  player.Load(SourceFolder() / "tests/saves/chapter-12.txt");
  SlothSave& queues = player.game().S.slothSave;
  // Ends on the queue's own tab, so that page is open and being updated when its data is spoilt
  // below.
  for (const ElementKind tab : {ElementKind::parent_sloth, ElementKind::sloth_action}) {
    player.Click(MainTab(ElementKind::routine));
    player.Click(Tab(tab));
  }
  queues.selectedQueue = DomainQueue::OtherQueue;
  queues.otherQueue.cells = {{{SlothKind::loopAction, LoopId(LoopKind::pray).Order}, "no GUID", {1}}};
  std::vector<std::string> log;
  // The new sink writes to a local list, so the former one is kept and put back before that list
  // goes out of scope.
  const Debug::Sink usual = Debug::SetSink([&](std::string_view line) { log.emplace_back(line); });
  player.Wait(0.3);
  Debug::SetSink(usual);
  EXPECT_THAT(log, testing::Contains(testing::HasSubstr("QueuePage")));
  player.Click(MainTab(ElementKind::main));
  player.Wait(0.1);
  // Another page still fills its title, so the failure stayed within the page it came from.
  EXPECT_EQ(player.Find("pageTitle")->property("text").toString(), Text(player.game().SR.currentArea));
}

// By pointer, mouse, key and answer: a tooltip, a click's handler and a dialog box
TEST(Window, StaysWhenWhatThePlayerDoesFails) {
  // A shortcut that can be named and placed in a slot but throws when it is explained or clicked.
  // The clicks are numbered in the message, so the first says "1 drops".
  struct Cracked : IShortcut {
    ShortcutId Id() const override { return {ShortcutKind::loop, LoopId(LoopKind::rest).Order}; }
    std::string Name() const override { return "A cracked cup"; }
    std::string Description() const override { return {}; }
    std::string Info() const override { throw std::runtime_error("The cup leaks"); }
    void OnClick() override { throw std::runtime_error(std::to_string(++clicks) + " drops"); }
    int clicks = 0;
  };
  for (const bool isPhone : {false, true}) {
    Player player;
    player.StartLife(isPhone);
    Main& game = player.game();
    game.shortcuts->Add(std::make_unique<Cracked>());
    game.S.purchasedNum_RubyItem[RubyItemKind::shortcutSlot] = 1;
    player.Wait(1.2);
    // A temporary object is enough to get the id, which is the same for every instance.
    ASSERT_TRUE(game.shortcuts->Set(1, Cracked().Id()));
    std::vector<std::string> log;
    const Debug::Sink usual = Debug::SetSink([&](std::string_view line) { log.emplace_back(line); });
    player.Wait(1);
    isPhone ? player.Click("slot1") : player.Hover("slot1");
    player.Wait(1);
    // Exactly one entry, though the tooltip was wanted for a whole second: a failure that goes on
    // isn't logged anew with each update.
    EXPECT_THAT(log, testing::ElementsAre(testing::HasSubstr("The cup leaks")));
    // On the phone the click on the slot only selected it, so the handler runs from its command.
    // On the desktop the slot itself runs it.
    player.Click(isPhone ? "command0" : "slot1");
    EXPECT_EQ(log.size(), 2u);
    // The key for the slot runs the same handler. The log thus grows by one per step: tooltip 1,
    // click 2, key 3 and answer 4.
    player.Key(Qt::Key_1);
    EXPECT_EQ(log.size(), 3u);
    game.windows.CreateDefault([] { throw std::runtime_error("Nobody is thirsty"); }, "Drink?", "Yes");
    player.Wait(1);
    player.Click("confirm");
    EXPECT_EQ(log.size(), 4u);
    Debug::SetSink(usual);
    player.Click(MainTab(ElementKind::option));
    player.Wait(0.2);
    EXPECT_EQ(player.Find("pageTitle")->property("text").toString(), Text(ElementKind::option));
  }
}

TEST(Window, ClosingTheWindowSavesOrAsks) {
  Player player;
  player.StartLife();
  player.game().S.PlayerName = "Wren";
  // A plain file now stands where the save folder was, so nothing can be written below that path
  // and saving fails.
  std::filesystem::rename(player.folder, player.folder.string() + "-away");
  WriteFile(player.folder, "in the way");
  player.view.close();
  player.Wait(0.1);
  // The window has to refuse to close here, since the game could not be saved.
  ASSERT_TRUE(player.view.isVisible());
  player.Key(Qt::Key_Escape);  // declines to leave without saving

  // The file goes first, because the folder can only get its name back once that is free.
  std::filesystem::remove(player.folder);
  std::filesystem::rename(player.folder.string() + "-away", player.folder);
  player.view.close();
  player.Wait(0.1);
  EXPECT_FALSE(player.view.isVisible());
  EXPECT_EQ(player.process->saveSlots->Read(SaveSlot::automatic).save->PlayerName, "Wren");
}

TEST(Window, AReincarnationIsSavedEvenIfTheProgramEndsInTheSameFrame) {
  // Covers both ends: a window that is closed in the normal way, and one that is destroyed without
  // being asked to close.
  for (const bool isClosed : {true, false}) {
    Player player;
    player.StartLife();
    player.game().S.PlayerName = "Wren";
    player.game().SR.rank = 5;
    // Nothing waits between this call and the end of the window, so no later frame can do the
    // saving.
    player.game().saveManager->DeepAscend();
    if (isClosed) {
      player.view.close();
      player.Wait(0.1);
      EXPECT_FALSE(player.view.isVisible());
    } else {
      player.window = nullptr;  // as after a signal
    }
    const SlotContent saved = player.process->saveSlots->Read(SaveSlot::automatic);
    ASSERT_TRUE(saved.save);
    EXPECT_EQ(saved.save->PlayerName, "Wren");
    // Rank 5 has become 0, so what was stored is the state after the reincarnation and not the one
    // before.
    EXPECT_EQ(saved.saveR->rank, 0);
  }
}

TEST(Window, TheTitleInBothThemes) {
  Player player({1280, 768});
  player.Click("layout");
  player.Click("confirm");
  player.Wait(0.1);
  player.Picture("title");
  player.Click("theme");
  player.Wait(0.1);
  player.Picture("title-night");
}

TEST(Window, ShowsTabsPagesAndTheLog) {
  Player player;
  player.StartLife();
  player.game().log->Add("You sold forty reeds to the thatcher. He counted them twice.");
  player.game().log->Add("[ Unlock ] The fogbound orchard (Expedition)");
  player.game().log->Add("The ferryman nods: the water is two hands lower than yesterday.");
  player.game().SR.clearNum_upgrade[UpgradeKind::study_in_church] = 1;
  player.game().SR.rank = 1;
  player.Wait(0.3);
  player.Picture("book");
  player.Theme("dark", true);
  player.Picture("book-night");
}

TEST(Window, OnThePhoneNotesAreShownAtOnceAndLongEnough) {
  Player player;
  player.StartLife(true);
  player.Wait(0.2);
  EXPECT_TRUE(player.Sees("It is morning."));
  player.Wait(20);
  // The notes come while a window is open. The 6 seconds below would be enough for them to pass,
  // yet they must still be there when it closes.
  player.game().windows.ShowFitting("A window");
  for (const char* line : {"Note 1", "Note 2", "Note 3", "Note 4", "Note 5"}) player.game().log->Add(line);
  player.Wait(6);
  player.Key(Qt::Key_Return);
  player.Wait(0.2);
  for (const char* line : {"Note 2", "Note 3", "Note 4", "Note 5"}) EXPECT_TRUE(player.Sees(line)) << line;
  // The newest note stands highest.
  EXPECT_LT(player.Middle("Note 5").y(), player.Middle("Note 4").y());
  // From here the time is narrow: Note 5 is still seen about 3.4 seconds after the window closes
  // and gone after about 5, when Note 6 is only 1.8 seconds old.
  player.Wait(3);
  player.game().log->Add("Note 6");
  player.Wait(0.2);
  EXPECT_TRUE(player.Sees("Note 6") && player.Sees("Note 5"));
  player.Wait(1.6);
  EXPECT_TRUE(player.Sees("Note 6") && !player.Sees("Note 5"));
}

// What keeps coming by itself passes by only once.
TEST(Window, OnThePhoneAnAnswerAndAFailureAreAlwaysShown) {
  Player player;
  player.StartLife(true);
  player.Wait(20);
  // Fetches the object the scene itself uses, so that its signal can be sent as if a file had been
  // chosen, without a dialog.
  auto* const files = player.view.rootContext()->contextProperty("fileDialogs").value<FileDialogs*>();
  const struct {
    std::string line;
    // Runs between the first and the second time the line is logged, and stands for what the
    // player has just done.
    std::function<void()> before;
    bool isShown;
  } cases[] = {
      {"A leaf floats by.", [] {}, false},
      {"The well is dry.", [&] { player.Key(Qt::Key_D); }, true},
      {"A file is there.", [&] { emit files->hasChosen(); }, true},
      {Name(SentenceId(SentenceKind::AutoSaveFailure_Save)), [] {}, true},
  };
  // The first time, each line is shown and then passes. The second time it is shown only after a
  // key or a chosen file, or if it reports a failed save.
  for (const auto& [line, before, isShown] : cases) {
    const QString text = QString::fromStdString(line);
    player.game().log->Add(line);
    player.Wait(0.2);
    EXPECT_TRUE(player.Sees(text)) << line;
    player.Wait(6);
    EXPECT_FALSE(player.Sees(text)) << line;
    before();
    player.game().log->Add(line);
    player.Wait(0.2);
    EXPECT_EQ(player.Sees(text), isShown) << line;
    // Lets the note pass, so that none is in sight when the next case begins.
    player.Wait(6);
  }
}

TEST(Window, ALockedTabShowsItsCondition) {
  for (const bool phone : {false, true}) {
    Player player;
    player.StartLife(phone);
    player.game().SR.rank = 1;
    player.Wait(1.2);
    player.Click(MainTab(ElementKind::routine));
    // The pointer comes from another tab, so the tooltip has to follow it from one to the next.
    if (!phone) player.Hover(Tab(ElementKind::sacredRitual_routine));
    phone ? player.Tap(Tab(ElementKind::energy_routine)) : player.Hover(Tab(ElementKind::energy_routine));
    player.Wait(0.2);
    EXPECT_TRUE(player.Sees("tooltip")) << phone;
  }
}

TEST(Window, ATooltipLeavesTheNamesInItsColumnInSight) {
  Player player;
  player.Load(SourceFolder() / "tests/saves/chapter-04.txt");
  player.Click(Text(FolderDungeonKind::training_room));
  for (const QString& name :
       {Text(ResourceKind::gold), Text(LoopKind::rest), Text(DungeonKind::training_roomA)}) {
    const QQuickItem* const label = player.Find(name);
    ASSERT_TRUE(label) << name.toStdString();
    // Some names are the text of the button itself, others a label inside the row. Both lead to
    // the row whose width the pointer crosses.
    const QQuickItem* const row = label->inherits("QQuickAbstractButton") ? label : label->parentItem();
    // Covers the first 60 of the name over the full height of the row. In a button the name begins
    // 26 from the left.
    const QRectF names = label->mapRectToScene({label == row ? 26.0 : 0, 0, 60, row->height()});
    // In a row 200 wide, the pointer rests at 20, 100 and 180.
    for (const double part : {0.1, 0.5, 0.9}) {
      const QPoint at = row->mapToScene({row->width() * part, row->height() / 2}).toPoint();
      // Comes from the point beside it, so that the second call is a real movement.
      QTest::mouseMove(&player.view, at + QPoint(1, 0));
      QTest::mouseMove(&player.view, at);
      player.Wait(0.1);
      ASSERT_TRUE(player.Sees("tooltip")) << name.toStdString();
      const QQuickItem* const tip = player.Find("tooltip");
      const QRectF place = tip->mapRectToScene({0, 0, tip->width(), tip->height()});
      // Only the horizontal place counts: with names from 100 to 160, the tooltip ends by 100 or
      // begins at 160 or later.
      EXPECT_TRUE(place.right() <= names.left() || place.left() >= names.right())
          << name.toStdString() << part;
    }
  }
}

// Laying out texts is most of what an open tooltip costs, thirty times a second.
TEST(Window, ANewFigureInATooltipChangesOnlyItsLine) {
  Player player;
  player.Load(SourceFolder() / "tests/saves/chapter-04.txt");
  player.Hover(Text(LoopKind::rest));
  std::vector<std::pair<QPointer<QQuickItem>, QString>> texts;
  for (const auto& item :
       Shown(player.Find("tooltip"), [](auto* each) { return each->inherits("QQuickText"); }))
    texts.emplace_back(item, item->property("text").toString());
  Resource& stamina = (*player.game().resources)[ResourceKind::stamina];
  // Picks a number that differs from the present one: 1 if there is more than 2, otherwise 3.
  stamina.SetValue(stamina.GetValue() > 2 ? 1 : 3);
  player.Wait(0.1);
  int changed = 0;
  for (const auto& [item, text] : texts) {
    // If the tooltip had been built anew, the old items would be gone and their guarded pointers
    // null.
    ASSERT_TRUE(item) << text.toStdString();
    changed += item->property("text").toString() != text;
  }
  EXPECT_EQ(changed, 1);
}

// Only the last few pages stay loaded. The others are built again, and nobody remembers what was typed there.
TEST(Window, APageWorksAgainAfterALookAtAllOthers) {
  Player player;
  player.Load(SourceFolder() / "tests/saves/ninth-life.txt");
  const QString somebody = "friend" + QString::number(AllyId(AllyKind::bird).Order);
  player.Click(MainTab(ElementKind::party));
  EXPECT_TRUE(player.Sees(somebody));
  player.Click("friendsSearch");
  player.Type("slime");
  EXPECT_FALSE(player.Sees(somebody));
  using enum ElementKind;
  // Visits every other main tab, more pages than stay loaded, so the party page is dropped and
  // must be built again.
  for (const ElementKind part : {ritual, routine, story_parent, shop_parent, achievement, option, other})
    player.Click(MainTab(part));
  EXPECT_LE(player.Find("page")->childItems().size(), 7) << "six pages and the repeater";
  player.Click(MainTab(ElementKind::party));
  // The friend is back because the rebuilt page starts without the search that hid it.
  EXPECT_TRUE(player.Sees(somebody));
}

// Though the others have fewer rows of tabs, and so more room.
TEST(Window, APageReopensWhereItWasScrolledTo) {
  using enum ElementKind;
  for (const bool isPhone : {false, true}) {
    Tour tour({LanguageKind::english, isPhone}, SourceFolder() / "tests/saves/chapter-12.txt");
    Player& player = tour.player;
    for (const ElementId page : {sacredRitual_routine, first_equipment, consumeItem_shop, ruby_shop}) {
      tour.Open(page);
      // Looks for a list with more than 90 to scroll, so that 87 can be reached: one 500 high
      // needs over 590 of content.
      const auto isLong = [](const QQuickItem* item) {
        return item->inherits("QQuickFlickable") &&
               item->property("contentHeight").toDouble() > item->height() + 90;
      };
      const QPointer<QQuickItem> list = Shown(player.Find("page"), isLong).at(0);
      QMetaObject::invokeMethod(list, "scroll", Q_ARG(QVariant, 87));
      if (isPhone) QMetaObject::invokeMethod(list, "movementEnded");  // as after a swipe
      // Leaves and returns twice, since a place that shifts a little at each return might pass the
      // first time.
      for (int times = 0; times < 2; ++times) {
        tour.Open(option);
        player.Wait(0.2);
        tour.Open(page);
        player.Wait(0.2);
      }
      ASSERT_TRUE(list);
      // The content of a list need not begin at 0. With an origin of -40, a position of 47 is 87
      // from the top.
      const double top = list->property("originY").toDouble();
      EXPECT_NEAR(list->property("contentY").toDouble() - top, 87, 0.5) << page.Name() << isPhone;
    }
  }
}

TEST(Window, ATabTellsOfANewPageUnderIt) {
  Player player;
  player.StartLife();
  player.game().SR.rank = 1;
  player.Wait(1.2);
  player.Click(MainTab(ElementKind::routine));
  // Leaves the tab after looking at it, so the pages already under it count as seen and the dot
  // starts off.
  player.Click(MainTab(ElementKind::party));
  const auto has = [&](const char* dot) {
    return player.Find(MainTab(ElementKind::routine))->property(dot).toBool();
  };
  EXPECT_FALSE(has("fresh"));
  // Having this upgrade done brings the new page. The tab tells of it without being opened.
  player.game().S.clearNum_upgrade[UpgradeKind::awakeningOfGluttony] = 1;
  player.Wait(1.2);
  EXPECT_TRUE(has("fresh"));
  EXPECT_FALSE(has("due"));
}

TEST(Window, ThirteenTabsAndTwentyAreasAreAllInSight) {
  for (const bool mobile : {false, true}) {
    Player player(mobile ? QSize(1520, 784) : QSize(1280, 814));
    player.Load(SourceFolder() / "tests/saves/ninth-life.txt", mobile);
    std::ranges::fill(player.game().SR.completed_loop, false);  // so that no area is empty
    player.Wait(0.2);
    const auto inSight = [&](const char* name) {
      const QQuickItem* const page = player.Find("page");
      // Widens the page by 20 on the left, 10 on the right and 100 at the top, where the tabs
      // stick out. A page of 600 by 500 allows -20 to 610 across and -100 to 500 down.
      const QRectF sheet = page->mapRectToScene({-20, -100, page->width() + 30, page->height() + 100});
      return std::ranges::count_if(Shown(player.Find("canvas"),
                                         [&](const QQuickItem* item) {
                                           return item->objectName().startsWith(name) &&
                                                  item->inherits("QQuickAbstractButton");
                                         }),
                                   [&](const QPointer<QQuickItem>& tab) {
                                     // Only the upper 20 of a tab must fit, as its lower part may
                                     // lie elsewhere.
                                     return sheet.contains(tab->mapRectToScene({0, 0, tab->width(), 20}));
                                   });
    };
    EXPECT_EQ(inSight("area"), 20) << mobile;
    player.Click(MainTab(ElementKind::routine));
    EXPECT_EQ(inSight("tab"), 13) << mobile;
  }
}

TEST(Window, RenamingStartsWithTheCurrentName) {
  Player player;
  player.StartLife();
  player.game().S.PlayerName = "Wren";
  player.Click(MainTab(ElementKind::other));
  player.Click(Text(OtherKind::Character_Name));
  // Accepts the dialog untouched. Had it opened with an empty field, the name would not survive
  // this.
  player.Key(Qt::Key_Return);
  EXPECT_EQ(player.game().S.PlayerName, "Wren");
}

TEST(ResourceColumn, ShowsTheResources) {
  Player player;
  player.StartLife();
  Resource& gold = (*player.game().resources)[ResourceKind::gold];
  gold.AddValue(5);
  player.Wait(0.3);
  const QString name = QString::fromStdString(Name(gold.kind));
  ASSERT_TRUE(player.Sees(name));
  player.Hover(name);
  EXPECT_TRUE(player.Sees("tooltip"));
  // Nothing that raises the limit is within reach yet, so the tooltip must not promise it.
  EXPECT_FALSE(player.Sees("Raises the limit"));
  player.game().SR.clearNum_upgrade[UpgradeKind::go_to_the_town] = 1;  // where wallets are sold
  player.Wait(1.2);
  // The pointer leaves the name first, so that the tooltip is opened anew with the advice that now
  // holds.
  player.Hover("pageTitle");
  EXPECT_FALSE(player.Sees("tooltip"));
  player.Hover(name);
  EXPECT_TRUE(player.Sees("Raises the limit"));
  player.Picture("resources");
}

// A choice isn't the first advice, though it raises the limit by more: it closes another step for this life.
TEST(ResourceColumn, ChoicesAreTheLastWayNamedToRaiseALimit) {
  Player player;
  player.StartLife();
  // With these two done, both ways compared below are open: the choice and the plain step.
  for (const UpgradeKind done : {UpgradeKind::girl_is_crying, UpgradeKind::A1EventE2})
    player.game().SR.clearNum_upgrade[done] = 1;
  player.Wait(1.2);
  const std::string ways = Sources(player.game(), ResourceKind::action).limit;
  const size_t choice = ways.find("Tell off the boys");
  // Needed before the comparison: a missing text gives npos, the greatest position of all, and the
  // plain step would seem to come first.
  EXPECT_NE(choice, std::string::npos);
  EXPECT_LT(ways.find("Sew the button on"), choice);
}

TEST(ResourceColumn, OnThePhoneATapShowsTheTooltip) {
  Player player;
  player.StartLife(true);
  Resource& gold = (*player.game().resources)[ResourceKind::gold];
  gold.AddValue(5);
  player.Wait(0.3);
  player.Click(QString::fromStdString(Name(gold.kind)));
  EXPECT_TRUE(player.Sees("tooltip"));
  EXPECT_FALSE(player.Sees("commands"));  // there is nothing to do with it
  player.Picture("resources-phone");
  // There is no pointer that could leave the row, so a tap elsewhere has to end the tooltip.
  player.Click("pageTitle");
  EXPECT_FALSE(player.Sees("tooltip"));
}
