/*
 * Plays the queue pages and the overlay through the real window, with mouse, keys and touch, and
 * checks the game's queues as well as what is on the screen. Idler starts a life with the queues
 * and a few actions released, in a chosen language and layout. Tests either act on the controls by
 * name or fill the queues through the editor, which opens the overlay as a side effect, so it is
 * often closed again before the page is used. Waits stand between a change and a check because the
 * window follows the game with a delay.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <QQuickItem>
#include <QTest>

#include "engine/StoredSettings.h"
#include "game/actions/InstantActions.h"
#include "game/actions/LoopActions.h"
#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/Process.h"
#include "game/sloth/Sloth.h"
#include "game/sloth/SlothEditor.h"
#include "game/sloth/SlothTemplates.h"
#include "game/texts/Texts.h"
#include "kinds/generated/DungeonKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/FolderDungeonKind.h"
#include "kinds/generated/InstantKind.h"
#include "kinds/generated/LanguageKind.h"
#include "kinds/generated/LoopKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/QueueKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/RubyItemKind.h"
#include "kinds/generated/SelectionWordKind.h"
#include "kinds/generated/SlothKind.h"
#include "kinds/generated/UpgradeKind.h"
#include "support/Folders.h"
#include "support/window/Player.h"

namespace {

using testing::ElementsAre;

// SellAllWeed takes its index from SellWeed, which therefore has to come before it in this
// declaration.
const SlothId Pray{SlothKind::loopAction, LoopId(LoopKind::pray).Order},
    Rest{SlothKind::loopAction, LoopId(LoopKind::rest).Order},
    SellWeed{SlothKind::instantAction, InstantId(InstantKind::sellWeed).Order},
    SellAllWeed{SlothKind::instantActionUseAll, SellWeed.Index};

// A player whose game has queues.
struct Idler : Player {
  explicit Idler(bool mobile = false, LanguageKind language = LanguageKind::english) {
    // The language has to be in the settings before StartLife, so that the life begins with it.
    process->settings->SetInt("language", int(language));
    StartLife(mobile);
    Main& main = game();
    // This upgrade releases the queues. Without it, Q and O do nothing, as
    // AreHiddenUntilTheyAreReleased shows with a plain Player.
    main.S.clearNum_upgrade[UpgradeKind::awakenSloth_sin] = 1;
    main.SR.clearNum_upgrade[UpgradeKind::study_in_church] = 1;
    main.SR.rank = 1;
    for (const LoopKind kind : {LoopKind::pray, LoopKind::rest}) main.SR.released_loop[kind] = true;
    main.SR.released_instant[InstantKind::sellWeed] = true;
    main.S.current_resource[ResourceKind::weed] = 30;
    main.S.current_resource[ResourceKind::stamina] = 10;
    // The values above bypass the game's own rules, and the window needs a moment to show the rows
    // they release.
    Wait(0.5);
  }
  Queue& On(QueueId kind) { return (*game().sloth)[kind]; }
  // Lists the work queue alone, in order and without counts, so a check with ElementsAre also
  // covers the effect of a move.
  std::vector<SlothId> Work() {
    std::vector<SlothId> ids;
    for (const CellSetting& cell : On(DomainQueue::LoopActionQueue).Cells()) ids.push_back(cell.SlothId);
    return ids;
  }
  // The page lies two tabs deep, and the second tab belongs to the page that the first one opens.
  void OpenPage() {
    Click(MainTab(ElementKind::routine));
    Click(Tab(ElementKind::parent_sloth));
  }
};

}  // namespace

TEST(Queues, TheKeyQAddsThePointedRow) {
  Idler player;
  EXPECT_FALSE(player.Sees("queueOverlay"));
  const QString pray = Text(LoopKind::pray), sell = Text(InstantKind::sellWeed);
  // Q has no row of its own to act on: it takes the one under the pointer, so a hover comes first.
  player.Hover(pray);
  player.Key(Qt::Key_Q);
  EXPECT_TRUE(player.Sees("queueOverlay"));
  EXPECT_THAT(player.Work(), ElementsAre(Pray));
  EXPECT_EQ(player.Find("places")->property("text").toString(), "(1/5)");
  player.Key(Qt::Key_Q, Qt::ControlModifier);  // a loop action has no use-all form
  player.Hover(sell);
  player.Key(Qt::Key_Q);
  player.Key(Qt::Key_Q, Qt::ControlModifier);
  player.Wait(0.2);
  player.Picture("queue-overlay");
  EXPECT_EQ(player.Find("often1")->property("text").toString(), "A");
  // Shift and Q remove the pointed action in both of its forms, which leaves the queue empty.
  player.Key(Qt::Key_Q, Qt::ShiftModifier);
  EXPECT_TRUE(player.On(DomainQueue::OtherQueue).Cells().empty());

  player.Key(Qt::Key_Left);  // the work
  player.Hover("line0");
  // The description of the action shows while the pointer is on its line. It must vanish together
  // with the overlay, although the pointer hasn't moved.
  const QString words = QString::fromStdString(Description(LoopId(LoopKind::pray)));
  EXPECT_TRUE(player.Sees(words));
  player.Key(Qt::Key_O);
  player.Wait(0.2);
  EXPECT_FALSE(player.Sees("queueOverlay"));
  EXPECT_FALSE(player.Sees(words));
  // The button opens the overlay again after the key O has closed it.
  player.Click("openQueues");
  EXPECT_TRUE(player.Sees("queueOverlay"));
  player.Click("startAllQueues");
  EXPECT_TRUE(player.On(DomainQueue::LoopActionQueue).Enabled());
  EXPECT_FALSE(player.Find("openQueues")->property("text").toString().contains("x"));

  player.game().S.purchasedNum_RubyItem[RubyItemKind::autoSacredRitual] = 1;
  player.Click(MainTab(ElementKind::ritual));
  player.Hover("sacredRitual");
  player.Key(Qt::Key_Q);
  // The ritual is looked up by its kind alone, while the actions above also need an index.
  EXPECT_TRUE(player.On(DomainQueue::OtherQueue).Contains(SlothKind::sacredRitual));
}

TEST(Queues, TheKeyQSaysWhyADungeonCantBeQueued) {
  Player player;
  // The path starts at the source folder, so the test finds the save whatever directory it is run
  // from.
  player.Load(SourceFolder() / "tests/saves/chapter-04.txt");
  Main& game = player.game();
  // The queues have to be released first. Otherwise Q would be ignored and there would be no
  // refusal in the log.
  game.S.clearNum_upgrade[UpgradeKind::awakenSloth_sin] = 1;
  player.Wait(1.2);
  player.Click(Text(FolderDungeonKind::training_room));
  const DungeonId father = DungeonKind::training_roomA;
  player.Hover(Text(father));
  player.Key(Qt::Key_Q);
  EXPECT_EQ(game.log->Lines().back(), "\"" + Name(father) + "\" cannot be queued.");
  // The count covers all queues, so the dungeon hasn't landed in another one either.
  EXPECT_EQ(game.sloth->SumAllCellCount(), 0);
}

// While the work queue is on, work that is chosen by hand waits, and the queue's own can't be stopped.
TEST(Queues, WorkSaysThatItWaitsForTheQueue) {
  Idler player;
  Main& game = player.game();
  game.SR.released_loop[LoopKind::appraisalHerb] = true;
  // Appraising herbs needs weed. With none left, the queue is on but has nothing that it can run.
  game.S.current_resource[ResourceKind::weed] = 0;
  player.On(DomainQueue::LoopActionQueue)
      .Add(NewCell({SlothKind::loopAction, LoopId(LoopKind::appraisalHerb).Order}));
  player.On(DomainQueue::LoopActionQueue).SetEnabled(true);
  player.Wait(0.2);
  // The queue is on, so praying is chosen but doesn't start. The header says that the queue waits,
  // and "waiting" names the work that was chosen by hand.
  player.Click(Text(LoopKind::pray));
  player.Hover("pageTitle");
  player.Wait(0.5);
  // The text is looked up anew at each call, because the header changes during the test.
  const auto activity = [&] { return player.Find("activity")->property("text").toString(); };
  EXPECT_EQ(activity(), Text(Word("workQueueWaits")));
  EXPECT_FALSE(player.Sees("running"));
  EXPECT_EQ(player.Find("waiting")->property("text").toString(), Text(LoopKind::pray));

  // With weed at hand, the queue starts its own work without another click.
  game.S.current_resource[ResourceKind::weed] = 30;
  player.Wait(0.5);
  EXPECT_EQ(activity(), Text(LoopKind::appraisalHerb));
  // The number of lines before the click is the index of the first line that the click writes. If
  // it wrote none, at() would throw and the test would fail.
  const auto notes = game.log->Lines().size();
  player.Click("activity");
  player.Wait(0.2);
  // A click on the header doesn't stop work that the queue has started; the log says why instead.
  EXPECT_EQ(activity(), Text(LoopKind::appraisalHerb));
  EXPECT_EQ(game.log->Lines().at(notes), Name(Word("workQueueRuns")));
}

TEST(Queues, TheHeaderSaysThatTheWorkQueueWaits) {
  for (const bool isPhone : {false, true}) {
    for (const LanguageKind language :
         {LanguageKind::english, LanguageKind::japanese, LanguageKind::s_chinese}) {
      Idler player(isPhone, language);
      Main& game = player.game();
      game.S.current_resource[ResourceKind::stamina] = 1e9;  // no rest is needed
      game.SR.released_loop[LoopKind::appraisalHerb] = true;
      game.S.current_resource[ResourceKind::weed] = 0;
      // This is the text before the queue is switched on. It is checked here so that its absence
      // below means something.
      EXPECT_TRUE(player.Sees(Text(Word("nothingRuns"))));
      Queue& queue = player.On(DomainQueue::LoopActionQueue);
      queue.Add(NewCell({SlothKind::loopAction, LoopId(LoopKind::appraisalHerb).Order}));
      queue.SetEnabled(true);
      // The header must say the same whether the queue skips or not, and whether or not work is
      // chosen by hand. With two layouts and three languages that makes 24 cases.
      for (const bool toSkip : {false, true}) {
        queue.SetEnableSkip(toSkip);
        for (const LoopKind byHand : {LoopKind::nothing, LoopKind::rest}) {
          game.loopActions->processor.Select((*game.loopActions)[byHand]);
          player.Wait(0.2);
          EXPECT_EQ(player.Find("activity")->property("text").toString(), Text(Word("workQueueWaits")));
          EXPECT_FALSE(player.Sees(Text(Word("nothingRuns"))));
          // The text that waits is checked for room as well, since its length depends on the
          // language.
          EXPECT_THAT(player.CutOff("activity"), testing::IsEmpty());
        }
      }
    }
  }
}

TEST(Queues, ALineSaysThatItsQueueLacksWorkOrADungeon) {
  Idler player;
  Main& game = player.game();
  // The lines are looked up in the overlay, so it has to be open.
  game.slothEditor->isOpen = true;
  // The first entry names the type of the pair, and the second one takes it from there.
  for (const auto& [kind, lacks] : {std::pair(DomainQueue::DungeonQueue, Word("waitsForDungeon")),
                                    {DomainQueue::LoopActionQueue, Word("waitsForWork")}}) {
    // An instant action may stand in the dungeon queue or the work queue, but alone it doesn't
    // give the queue a dungeon or work. The queue then waits, and its line says for what.
    player.On(kind).Add(NewCell(SellWeed));
    game.sloth->Select(kind);
    for (const bool isOn : {false, true}) {
      player.On(kind).SetEnabled(isOn);
      player.Wait(0.2);
      // The pointer leaves the line and comes back, so that the hint is made from the present
      // state and isn't left over from the round before.
      player.Hover("pageTitle");
      player.Hover("line0");
      // The line waits just while its queue is on. A queue that is off lacks nothing, so no reason
      // is shown.
      EXPECT_EQ(player.Find("line0")->property("waiting").toBool(), isOn);
      EXPECT_FALSE(player.Find("line0")->property("running").toBool());
      EXPECT_EQ(player.Sees(Text(lacks)), isOn);
    }
    player.Picture("queue-waits-" + QString::number(kind.Order));
  }
}

// A template may hold a step that this hero has never done.
TEST(Queues, ALineSaysWhyItCannotRun) {
  Idler player;
  Main& game = player.game();
  const UpgradeId step(UpgradeKind::talk_fatherB);
  player.On(DomainQueue::OtherQueue).Add(NewCell({SlothKind::upgradeAction, step.Order}));
  game.sloth->Select(DomainQueue::OtherQueue);
  game.slothEditor->isOpen = true;
  // A step that isn't offered is called not available. Once it is offered, the reason becomes that
  // it must be done by hand first.
  for (const bool isOffered : {false, true}) {
    game.SR.released_upgrade[step] = isOffered;
    player.Wait(0.2);
    player.Hover("pageTitle");
    player.Hover("line0");
    EXPECT_EQ(player.Sees("once before you queue it"), isOffered);
    EXPECT_EQ(player.Sees(Text(Word("notAvailable"))), !isOffered);
  }
  const UpgradeId lasting(UpgradeKind::inventoryExpansion7);  // its clears are kept
  player.On(DomainQueue::OtherQueue).Add(NewCell({SlothKind::upgradeAction, lasting.Order}));
  // The count is set both for this life and for good, so the two hints below can differ through
  // the kind of upgrade alone: the first can be done again in another life, the second can't.
  for (const UpgradeId each : {step, lasting})
    game.S.clearNum_upgrade[each] = game.SR.clearNum_upgrade[each] = 3;  // as often as it can be done
  player.Wait(1.2);
  player.Hover("line0");
  EXPECT_TRUE(player.Sees(Text(Word("doneInThisLife"))));
  player.Hover("line1");
  EXPECT_TRUE(player.Sees(Text(Word("doneForGood"))));
}

TEST(Queues, AreHiddenUntilTheyAreReleased) {
  // A plain Player is used because Idler would release the queues.
  Player player;
  player.StartLife();
  // The row must exist to be pointed at. Otherwise the keys would do nothing for a different
  // reason.
  player.game().SR.released_loop[LoopKind::pray] = true;
  player.Wait(0.2);
  player.Hover(Text(LoopKind::pray));
  player.Key(Qt::Key_Q);
  player.Key(Qt::Key_O);
  player.Wait(0.2);
  EXPECT_EQ(player.game().sloth->SumAllCellCount(), 0);
  EXPECT_FALSE(player.Sees("queueOverlay"));
  EXPECT_FALSE(player.Sees("openQueues"));
}

TEST(Queues, ThePageEditsTheSelectedQueue) {
  Idler player;
  player.OpenPage();
  player.Picture("queues-empty");
  for (const SlothId& id : {Pray, Rest, SellWeed}) player.game().slothEditor->Add(id);
  // Adding has opened the overlay. It is closed so that the clicks below go to the page.
  player.game().slothEditor->isOpen = false;
  // The queues count from 0: dungeon, work, other. "queue1" is therefore the work queue, and
  // "queue2" below is the other one.
  player.Click("queue1");
  player.Picture("queues");

  player.Click("down0");
  EXPECT_THAT(player.Work(), ElementsAre(Rest, Pray));
  // "down1" is on the last line and changes nothing. "up1" then brings Pray back to the top.
  player.Click("down1");
  player.Click("up1");
  EXPECT_THAT(player.Work(), ElementsAre(Pray, Rest));
  player.Click("often0");
  // The old count is selected first, so the 3 replaces it instead of being added to its digits.
  player.Key(Qt::Key_A, Qt::ControlModifier);
  player.Type("3");
  player.Key(Qt::Key_Return);
  EXPECT_EQ(player.On(DomainQueue::LoopActionQueue).Cells()[0].Count.Count, 3u);

  player.Click("start");
  const double lap = (*player.game().loopActions)[LoopKind::pray]->HowManySecondsToComplete();
  // After one and a half laps, one of the three prayers is done and the second is halfway: "( 1/3
  // )" and a progress of 0.5. The small tolerance allows for the time of a frame.
  player.Wait(1.5 * lap);
  EXPECT_TRUE(player.Sees("( 1/3 )"));
  EXPECT_NEAR(player.Find("line0")->property("progress").toDouble(), 0.5, 0.02);
  player.Hover("line0");
  player.Picture("queues-running");
  player.Click("off1");
  EXPECT_THAT(player.Work(), ElementsAre(Pray));
  // "start1" switches the running work queue off again, so one button does both.
  player.Click("start1");
  EXPECT_FALSE(player.On(DomainQueue::LoopActionQueue).Enabled());

  player.Click("queue2");
  // The option belongs to the selected queue. The work queue must keep its own setting, which is
  // checked last.
  player.Click("option1");
  EXPECT_FALSE(player.On(DomainQueue::OtherQueue).EnableSkip());
  EXPECT_TRUE(player.On(DomainQueue::LoopActionQueue).EnableSkip());
}

// The Tab key stops at the list once; the arrows move from line to line.
TEST(Queues, CanBeEditedByKeyboard) {
  Idler player;
  for (const SlothId& id : {Pray, Rest}) player.game().slothEditor->Add(id);
  player.game().slothEditor->isOpen = false;
  player.OpenPage();
  // Presses Tab until the wanted control has the focus, and gives up after 60 presses, so a
  // control that can't be reached fails the test with its name instead of hanging it.
  const auto tabTo = [&](const QString& name) {
    const QQuickItem* wanted = player.Find(name);
    for (int i = 0; i < 60 && player.view.activeFocusItem() != wanted; ++i) player.Key(Qt::Key_Tab);
    EXPECT_EQ(player.view.activeFocusItem(), wanted) << name.toStdString();
  };
  tabTo("often0");
  player.Type("7 ");  // while typing, hotkeys do nothing
  // The down arrow takes over the typed count and moves to the count of the next line.
  player.Key(Qt::Key_Down);
  EXPECT_EQ(player.On(DomainQueue::LoopActionQueue).Cells()[0].Count.Count, 7u);
  // Space starts the queue from its button further down. Typed into a count, it must not.
  EXPECT_FALSE(player.On(DomainQueue::LoopActionQueue).Enabled());
  EXPECT_EQ(player.view.activeFocusItem(), player.Find("often1"));
  tabTo("up1");
  player.Key(Qt::Key_Space);
  EXPECT_THAT(player.Work(), ElementsAre(Rest, Pray));
  EXPECT_EQ(player.view.activeFocusItem()->objectName(), "up0");  // the focus moves with the line
  tabTo("off0");
  player.Key(Qt::Key_Space);
  EXPECT_THAT(player.Work(), ElementsAre(Pray));
  tabTo("start");
  player.Key(Qt::Key_Space);
  EXPECT_TRUE(player.On(DomainQueue::LoopActionQueue).Enabled());
}

TEST(Queues, ALineCanBeDragged) {
  Idler player;
  player.OpenPage();
  // Rest and Pray both occur twice, so the order of the ids alone couldn't tell which line was
  // dragged.
  for (const SlothId& id : {Pray, Rest, Rest, Pray}) player.game().slothEditor->Add(id);
  player.game().slothEditor->isOpen = false;
  player.Wait(0.2);
  // Gives a point just inside the top left corner of a control, in window coordinates.
  const auto middle = [&](const QString& name) { return player.Find(name)->mapToScene({8, 8}).toPoint(); };
  // The cell id stays with the line, so it shows where the dragged one ends up.
  const std::string first = player.On(DomainQueue::LoopActionQueue).Cells()[0].CellId;
  // The target is worked out before the press, as the lines may shift while one of them is
  // dragged.
  const QPoint to = middle("line2");
  QTest::mousePress(&player.view, Qt::LeftButton, {}, middle("grip0"));
  QTest::mouseMove(&player.view, to);
  // The events and the picture need time while the button is held. Six rounds of 50 ms let the
  // list follow the pointer before the release.
  for (int i = 0; i < 6; ++i) {
    QTest::qWait(50);
    player.Look();
  }
  player.Picture("queues-dragged");
  QTest::mouseRelease(&player.view, Qt::LeftButton, {}, to);
  EXPECT_EQ(player.On(DomainQueue::LoopActionQueue).IndexOf(first), 2);
}

TEST(Queues, TemplatesCanBeLoadedSavedAndRenamed) {
  Idler player;
  player.game().S.purchasedNum_RubyItem[RubyItemKind::slothTemplateSlot] = 9;
  player.game().slothEditor->Add(Pray);
  player.OpenPage();
  // Shift and a click save the queues, Control and a click rename. The number on the button is the
  // template's own number here, so Name(2) belongs to "template2".
  player.Click("template2", Qt::LeftButton, Qt::ShiftModifier);
  player.Click("template2", Qt::LeftButton, Qt::ControlModifier);
  player.Type("Night");
  player.Click("confirm");
  EXPECT_EQ(player.game().slothTemplates->Name(2), "Night");
  // Pray is taken out so that its return shows that the template was loaded.
  player.game().slothEditor->Remove(Pray);
  player.Click("template2");
  EXPECT_THAT(player.Work(), ElementsAre(Pray));
  EXPECT_TRUE(player.Sees("Last selected : Night"));
  player.Hover("template2");
  player.Picture("queues-kept");
  player.Key(Qt::Key_Q);  // a template can be queued itself
  EXPECT_EQ(player.On(DomainQueue::OtherQueue).Cells().size(), 1u);
  player.game().slothEditor->Remove(Pray);
  // Control and 2 load the template without the mouse. This replaces all queues, so the template
  // queued above is gone too, which the last check of this test relies on.
  player.Key(Qt::Key_2, Qt::ControlModifier);
  EXPECT_THAT(player.Work(), ElementsAre(Pray));

  // What a template holds isn't replaced before the player has said so.
  const SlothTemplates& templates = *player.game().slothTemplates;
  player.game().slothEditor->Remove(Pray);
  // The work queue is empty, so saving would wipe the template. Cancelling leaves it as it was,
  // which the check at the start of the second round confirms. The second round then lets the
  // empty queues replace it.
  for (const char* answer : {"cancel", "confirm"}) {
    EXPECT_FALSE(templates.CellsOf(2, DomainQueue::LoopActionQueue).empty());
    player.Click("template2", Qt::LeftButton, Qt::ShiftModifier);
    player.Click(answer);
  }
  EXPECT_TRUE(templates.IsEmpty(2));
  player.Hover("template2");
  player.Key(Qt::Key_Q);  // an empty one would clear the queues
  EXPECT_TRUE(player.On(DomainQueue::OtherQueue).Cells().empty());
}

// On the phone, a command of the selected row adds it, and a swipe closes the queues.
TEST(Queues, CanBeEditedByTouch) {
  Idler player(true);
  // A tap selects the row and shows its commands, which take the place of the Q key on the phone.
  player.Click(Text(LoopKind::pray));
  player.Picture("queue-commands-phone");
  player.Click(Text(SelectionWordKind::s_registerToSloth));
  EXPECT_THAT(player.Work(), ElementsAre(Pray));
  player.Wait(0.2);
  player.Picture("queue-overlay-phone");
  // Swipes sideways from the middle of an area, 30 pixels above its lower edge. The distance is
  // given in 1050ths of the window's width, so the limit between 90 and 110 holds at any window
  // size. In a window 525 pixels wide, 90 means 45 pixels.
  const auto swipe = [&](const QString& name, int way) {
    const QQuickItem* area = player.Find(name);
    const QPoint from = area->mapToScene({area->width() / 2, area->height() - 30}).toPoint();
    player.Swipe(from, {int(way * player.view.width() / 1050.0), 0});
    player.Wait(0.2);
  };
  // A swipe of 90 is too short to close the overlay, while 110 is enough. The opposite direction,
  // given as a negative distance, opens it.
  swipe("pushQueues", 90);
  EXPECT_TRUE(player.Sees("queueOverlay")) << "not far enough";
  swipe("pushQueues", 110);
  EXPECT_FALSE(player.Sees("queueOverlay"));
  swipe("pullQueues", -110);
  EXPECT_TRUE(player.Sees("queueOverlay"));
  player.Click("openQueues");
  EXPECT_FALSE(player.Sees("queueOverlay"));

  player.OpenPage();
  player.game().slothEditor->Add(Rest);
  player.game().slothEditor->isOpen = false;
  player.Wait(0.2);
  player.Picture("queues-phone");
  // Gives a point a little inside a control, in window coordinates, for the finger to press or
  // reach.
  const auto at = [&](const QString& name) { return player.Find(name)->mapToScene({12, 20}).toPoint(); };
  const QPoint from = at("grip0"), to = at("line1");
  // A touch sequence is sent when its temporary object is destroyed, which is at the end of the
  // statement. Press, moves and release are therefore separate statements, with time for the
  // window between the moves.
  QTest::touchEvent(&player.view, player.finger.get()).press(0, from);
  for (int i = 1; i <= 6; ++i) {
    // The finger covers the way in thirds and then rests at the target for three more rounds. The
    // vector is multiplied before it is divided: std::min(i, 3) / 3 on its own would be 0 for the
    // first two steps.
    QTest::touchEvent(&player.view, player.finger.get()).move(0, from + (to - from) * std::min(i, 3) / 3);
    QTest::qWait(50);
    player.Look();
  }
  QTest::touchEvent(&player.view, player.finger.get()).release(0, to);
  EXPECT_THAT(player.Work(), ElementsAre(Rest, Pray));
}

TEST(Queues, OnThePhoneALineThatUsesAllCanBeRemovedAtItsAction) {
  Idler player(true);
  // Just the use-all form is queued, while the row tapped below stands for the plain action. Its
  // command must remove the line nevertheless.
  player.On(DomainQueue::OtherQueue).Add(NewCell(SellAllWeed));
  player.Click(Text(InstantKind::sellWeed));
  player.Wheel("command0", -2);  // the command is the last one
  player.Click(Text(SelectionWordKind::s_removeFromSloth));
  EXPECT_TRUE(player.On(DomainQueue::OtherQueue).Cells().empty());
}

TEST(QueueOverlay, ItsButtonStaysAsItIsOnceItHasBeenPointedAt) {
  Idler player;
  // The same item is used for all pictures, so a difference comes from its look and not from
  // another button.
  const QQuickItem* const button = player.Find("openQueues");
  // Draws the window afresh, takes its picture and cuts out the button, so changes elsewhere in
  // the window don't count.
  const auto look = [&] {
    player.Look();
    return player.view.grabWindow().copy(
        button->mapRectToScene({0, 0, button->width(), button->height()}).toRect());
  };
  // The pointer is put on the title for the first picture, as it is for the last, so that the two
  // can be compared.
  player.Hover("pageTitle");
  const QImage before = look();
  player.Hover("openQueues");
  // Pointing must change the button. If it didn't, the comparison below would prove nothing.
  EXPECT_NE(look(), before);
  player.Hover("pageTitle");
  EXPECT_EQ(look(), before) << "the line under the selected queue";
}

TEST(Queues, FitInEveryLanguageAndLayout) {
  for (const auto& [language, mark] : {std::pair(LanguageKind::english, "en"),
                                       {LanguageKind::japanese, "ja"},
                                       {LanguageKind::s_chinese, "zh"}}) {
    for (const bool mobile : {false, true}) {
      Idler player(mobile, language);
      player.game().S.purchasedNum_RubyItem[RubyItemKind::slothTemplateSlot] = 9;
      player.game().slothEditor->Add(Pray);
      // A count of 20 gives the line two digits, which need more room than the usual one.
      player.game().slothEditor->ChangeCount(player.On(DomainQueue::LoopActionQueue).Cells()[0].CellId,
                                             {20, false});
      player.On(DomainQueue::LoopActionQueue).SetEnabled(true);
      player.Theme("dark", language != LanguageKind::english);
      player.Wait(0.5);
      const std::string where = std::string(mark) + (mobile ? "-phone" : "");
      player.Picture(QString::fromStdString("queue-overlay-" + where));
      // The texts are joined into one string, so a failure prints those that are cut off.
      EXPECT_EQ(player.CutOff("queueOverlay").join("|").toStdString(), "") << where;
      player.game().slothEditor->isOpen = false;
      // Load is called directly and takes the empty template at once. The question asked before
      // queues are cleared belongs to the shortcut.
      player.game().slothTemplates->Load(3);  // shows the hint of an empty queue
      player.OpenPage();
      player.Wait(0.2);
      player.Picture(QString::fromStdString("queues-" + where));
      EXPECT_EQ(player.CutOff("queues").join("|").toStdString(), "") << where;
      // The tip needs a pointer to hover, so it is looked at on the desktop alone. The help opened
      // by a click is checked in both layouts.
      if (!mobile) {
        player.Hover("helpMark");
        player.Picture(QString::fromStdString("queues-tip-" + where));
      }
      player.Click("help");
      EXPECT_TRUE(player.Sees(Text(OtherKind::Sloth_Start_Label))) << where;
      player.Picture(QString::fromStdString("queues-help-" + where));
    }
  }
}
