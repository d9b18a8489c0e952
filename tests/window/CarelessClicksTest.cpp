// Clicks and keys of somebody in a hurry: what is hidden, covered or has just moved takes none of them.
#include <gtest/gtest.h>

#include <QQuickItem>
#include <QSignalSpy>
#include <QTest>

#include <set>

#include "game/Main.h"
#include "game/pages/Elements.h"
#include "game/pages/Pages.h"
#include "game/save/Option.h"
#include "game/settings/LowCpuMode.h"
#include "game/settings/Options.h"
#include "game/shop/ConsumeItems.h"
#include "game/shop/RubyShop.h"
#include "game/sloth/Sloth.h"
#include "game/sloth/SlothEditor.h"
#include "game/start/MobileUI.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/PermanentResourceKind.h"
#include "kinds/generated/RubyItemKind.h"
#include "support/Folders.h"
#include "support/window/Tour.h"
#include "ui/window/GameView.h"
#include "ui/window/PageTable.h"
#include "ui/window/Window.h"

namespace {

constexpr LanguageKind English = LanguageKind::english;

// Tabs without a make are left out, as are those whose element isn't shown at the moment, so the
// result depends on the state of the game at the time of the call.
std::vector<ElementId> PagesOf(const Main& game) {
  std::vector<ElementId> pages;
  for (const TabEntry& tab : AllTabs()) {
    if (tab.make && game.elements->IsShown(tab.element)) pages.push_back(tab.element);
  }
  return pages;
}

// The buttons in the rows of the page's lists, one of each sort.
std::vector<QPointer<QQuickItem>> RowButtons(Player& player, std::set<QString>& known) {
  return Shown(player.Find("page"), [&](const QQuickItem* item) {
    if (!item->inherits("QQuickAbstractButton") || item->property("rowId").toInt() == -1) return false;
    if (!item->isEnabled() || item->property("blocked").toBool()) return false;
    const QObject* const screen = item->property("screen").value<QObject*>();
    // Digits are dropped, so goods12 and goods7 are both of the sort goods. The class of the
    // screen keeps buttons of the same name on different screens apart.
    QString sort = item->objectName() + item->property("part").toString();
    sort.removeIf([](QChar c) { return c.isDigit(); });
    // The insertion comes last and tells whether the sort is new. A disabled or blocked button has
    // been turned away before, so it doesn't use up the sort for one that can be pressed.
    return screen && known.insert(screen->metaObject()->className() + sort).second;
  });
}

// In the coordinates of the scene, as the mouse events here and TopControl take them. It holds for
// the moment only: after scrolling it has to be asked for again.
QPoint MiddleOf(const QQuickItem& item) {
  return item.mapToScene({item.width() / 2, item.height() / 2}).toPoint();
}

// Opens the ruby shop there. Returns the name of the item's button.
QString GoToGoods(Player& player, RubyItemId kind) {
  player.Click(MainTab(ElementKind::shop_parent));
  player.Click(Tab(ElementKind::ruby_shop));
  const QString item = "goods" + QString::number(kind.Order);
  // Scrolls on until the item is in sight. It has to be on offer in the shop, since nothing else
  // ends the loop.
  while (!player.Sees(item))
    IsMobile(*player.process) ? player.Swipe(player.Middle("page"), {0, -200}) : player.Wheel("page", -5);
  player.Find(item)->forceActiveFocus(Qt::MouseFocusReason);  // scrolls there
  player.Look();
  return item;
}

// So that the next press is no repetition of the last one.
void Pause(Player& player) { player.window->view.ForgetPresses(); }

// Cancels the windows from the last in the list to the first, then closes the large pages. Both
// are loops because more than one may be open.
void CloseAll(Main& game) {
  while (!game.windows.Open().empty()) game.windows.Cancel(game.windows.Open().back().id);
  while (game.pages->Shown()) game.pages->Close();
}

}  // namespace

// Gives the focus to the last control of a page, hides or covers that control in four ways, and
// expects the focus to be on something visible elsewhere. Below a dialog box or a large page the
// control is even told to take the focus back, which must have no effect.
TEST(CarelessClicks, WhatIsHiddenOrCoveredHasNoFocusOnAnyPage) {
  for (const bool isPhone : {false, true}) {
    Tour tour({English, isPhone});
    Player& player = tour.player;
    Main& game = player.game();
    const std::vector<ElementId> pages = PagesOf(game);
    for (size_t i = 0; i < pages.size(); ++i) {
      tour.Open(pages[i]);
      const auto controls = Shown(player.Find("page"), IsControl);
      if (controls.empty()) continue;
      // The page may be built anew in the meantime; a control that is gone then counts as having
      // no focus.
      const QPointer<QQuickItem> last = controls.back();
      const auto expectNoFocus = [&](const char* when) {
        player.Look();
        EXPECT_FALSE(last && last->hasActiveFocus()) << pages[i].Name() << ": " << when;
        EXPECT_TRUE(player.view.activeFocusItem()->isVisible()) << pages[i].Name() << ": " << when;
      };
      const auto focus = [&] {
        if (last) last->forceActiveFocus(Qt::MouseFocusReason);
      };
      focus();
      game.windows.ShowFitting("Rain.");
      player.Look();
      focus();
      expectNoFocus("below a dialog box");
      CloseAll(game);
      // Draws a frame without the box, so that the control can have the focus again when the next
      // case begins.
      player.Look();
      focus();
      game.pages->Open(PageKind::statistics);
      player.Look();
      focus();
      expectNoFocus("below a large page");
      CloseAll(game);
      player.Look();
      focus();
      game.lowCpuMode->StartMode();
      player.Look();
      expectNoFocus("in low-CPU mode");
      game.lowCpuMode->ExitMode();
      player.Look();
      focus();
      // The last page is followed by the first, so the index stays in range.
      tour.Open(pages[(i + 1) % pages.size()]);
      expectNoFocus("while another page is open");
    }
  }
}

// A button of Qt's that has the focus is pressed by Space. After a mouse click the key has to
// reach the queue instead, on the page of the click as well as on the next one.
TEST(CarelessClicks, SpaceStartsTheQueueAfterAClickOnAButton) {
  Tour tour({English, false});
  Player& player = tour.player;
  Main& game = player.game();
  const Queue& queue = game.sloth->SelectedQueue();
  tour.Open(ElementKind::other);
  player.Click(Text(OtherKind::Manual_Save));
  CloseAll(game);
  for (const ElementKind page : {ElementKind::other, ElementKind::main}) {
    tour.Open(page);
    // Space toggles the queue, so it changes one way in the first round and back in the second.
    // That is why each round compares with the state just before the key.
    const bool wasOn = queue.Enabled();
    player.Key(Qt::Key_Space);
    EXPECT_NE(queue.Enabled(), wasOn);
  }
}

TEST(CarelessClicks, SpaceForgetsWhatTabHasReachedBeforeAClickElsewhere) {
  Tour tour({English, false});
  Player& player = tour.player;
  const Queue& queue = player.game().sloth->SelectedQueue();
  tour.Open(ElementKind::other);
  player.Key(Qt::Key_Tab);
  // Qt sets visualFocus for focus that came by keyboard. Without it the click below would have
  // nothing to make Space forget, so the test stops here.
  ASSERT_TRUE(player.view.activeFocusItem()->property("visualFocus").toBool());
  QTest::mouseClick(&player.view, Qt::LeftButton, {}, player.Middle("pageTitle"));
  Pause(player);
  const bool wasOn = queue.Enabled();
  player.Key(Qt::Key_Space);
  EXPECT_NE(queue.Enabled(), wasOn);
}

// Taps a row of each sort it can reach, and then the strip of commands that opens, on a spot
// beside its commands. The strip and the selection must both stay as they are, because a tap that
// went through would act on what lies below.
TEST(CarelessClicks, TheStripOfCommandsLetsNoTapThroughOnAnyPage) {
  Tour tour({English, true});
  Player& player = tour.player;
  int strips = 0;
  for (const ElementId page : PagesOf(player.game())) {
    tour.Open(page);
    std::set<QString> known;
    for (const QPointer<QQuickItem>& row : RowButtons(player, known)) {
      // A row that is gone or lies under something else can't be tapped; the tap would hit another
      // control.
      if (!row || TopControl(player.view.contentItem(), MiddleOf(*row)) != row) continue;
      Pause(player);
      // A swipe of no length is a tap.
      player.Swipe(MiddleOf(*row), {});
      // A row may do something else than open the strip, so whatever it has opened is closed
      // before the next one is tried.
      if (!player.Sees("commands")) {
        CloseAll(player.game());
        player.Look();
        continue;
      }
      const auto* const selectedOn = row ? row->property("screen").value<QObject*>() : nullptr;
      if (!selectedOn) continue;
      // Kept as a value, to be compared with the property after the tap.
      const QVariant selected = selectedOn->property("selected");
      const QQuickItem* const strip = player.Find("commands");
      // Counted from the right end, whatever the width: 868 if the strip were 1000 wide.
      const QPointF besideCancel(strip->width() - 132, strip->height() / 2);
      Pause(player);
      player.Swipe(strip->mapToScene(besideCancel).toPoint(), {});
      if (!row) continue;  // its food has just been eaten
      EXPECT_TRUE(player.Sees("commands")) << page.Name();
      EXPECT_EQ(selectedOn->property("selected"), selected) << page.Name();
      ++strips;
      // Takes the selection away, or the strip would lie over rows that are still to be tried.
      dynamic_cast<GameView&>(*player.window->CurrentView()).unselect();
      player.Look();
    }
  }
  // Rows are skipped for several reasons above, so this makes sure that enough strips have been
  // tested.
  EXPECT_GT(strips, 10);
}

// A row at the foot of the page, where the strip then lies.
TEST(CarelessClicks, ACommandThatOpensUnderTheFingerTakesATapOnlyAfterAPause) {
  Tour tour({English, true});
  Player& player = tour.player;
  tour.Open(ElementKind::main);
  int commands = 0;
  // The middle has to be in the lowest 60 of the window: below 724 on the tour's phone, which is
  // 784 high.
  const auto isLow = [&](const QQuickItem* item) {
    return item->inherits("QQuickAbstractButton") && item->property("rowId").toInt() > 0 &&
           MiddleOf(*item).y() > player.view.height() - 60;
  };
  for (const QPointer<QQuickItem>& row : Shown(player.Find("page"), isLow)) {
    const QPoint at = row ? MiddleOf(*row) : QPoint();
    if (!row || TopControl(player.view.contentItem(), at) != row) continue;
    Pause(player);
    player.Swipe(at, {});
    const auto isThere = [&](const QQuickItem* item) {
      return item->objectName().startsWith("command") && item->inherits("QQuickAbstractButton") &&
             item->contains(item->mapFromScene(at));
    };
    const auto there = player.Sees("commands") ? Shown(player.Find("commands"), isThere)
                                               : std::vector<QPointer<QQuickItem>>();
    // Either no strip has opened or it has no command at this point, so the next low row is tried.
    if (there.empty()) continue;
    // The signal is named by its text because QQuickAbstractButton isn't in Qt's public headers,
    // and the button is known here as a QQuickItem.
    QSignalSpy clicks(there.front(), SIGNAL(clicked()));
    // The third tap comes about 0.8 s after the strip has opened, later than the 0.7 s that are
    // enough below, and still doesn't count: each tap starts the pause anew.
    for (int taps = 0; taps < 3; ++taps) {
      player.Swipe(at, {});
      player.Wait(0.4);
    }
    EXPECT_EQ(clicks.count(), 0);
    player.Wait(0.3);
    player.Swipe(at, {});
    EXPECT_EQ(clicks.count(), 1);
    ++commands;
    break;
  }
  // One such row is enough, but without any the test would have shown nothing.
  EXPECT_EQ(commands, 1);
}

// An open list has to keep keys and clicks from what lies behind it. A box is tried once in each
// layout, known by its name: first with the keys O, Escape and Space, then with a click on a
// button beside the list.
TEST(CarelessClicks, AnOpenListTakesTheClickThatClosesItAndAllKeysOnAnyPage) {
  for (const bool isPhone : {false, true}) {
    Tour tour({English, isPhone});
    Player& player = tour.player;
    Main& game = player.game();
    const Queue& queue = game.sloth->SelectedQueue();
    std::set<QString> known;
    const auto tryLists = [&](const std::string& where) {
      const auto isNew = [&](const QQuickItem* item) {
        return item->inherits("QQuickComboBox") && known.insert(item->objectName()).second;
      };
      for (const QPointer<QQuickItem>& box : Shown(player.Find("canvas"), isNew)) {
        const QPoint at = MiddleOf(*box);
        if (TopControl(player.view.contentItem(), at) != box) continue;
        const auto isOpen = [&] {
          return box->property("popup").value<QObject*>()->property("visible").toBool();
        };
        const auto open = [&] {
          Pause(player);
          QTest::mouseClick(&player.view, Qt::LeftButton, {}, at);
          player.Look();
          // A failure leaves only this lambda; the checks after the call still run.
          ASSERT_TRUE(isOpen()) << where;
        };
        open();
        const bool wasOn = queue.Enabled();
        const bool wasEditing = game.slothEditor->isOpen;
        player.Key(Qt::Key_O);
        EXPECT_EQ(game.slothEditor->isOpen, wasEditing) << where << ": a key acts behind the list";
        player.Key(Qt::Key_Escape);
        EXPECT_FALSE(isOpen()) << where << ": Escape doesn't close the list";
        player.Key(Qt::Key_Space);
        EXPECT_FALSE(isOpen()) << where << ": the list keeps the focus";
        // With the list closed Space has to reach the queue again, except while a large page is
        // shown, where the queue may stay as it is.
        EXPECT_TRUE(game.pages->Shown() || queue.Enabled() != wasOn) << where;

        for (const QPointer<QQuickItem>& button : Shown(player.Find("canvas"), IsControl)) {
          if (!button || !button->inherits("QQuickAbstractButton")) continue;
          const QPoint beside = MiddleOf(*button);
          // Tested twice: here with the list closed, to find a button that is free, and again with
          // it open, since the list may lie over that button.
          if (TopControl(player.view.contentItem(), beside) != button) continue;
          open();
          if (TopControl(player.view.contentItem(), beside) != button) {  // the list covers it
            player.Key(Qt::Key_Escape);
            continue;
          }
          const QSignalSpy clicks(button, SIGNAL(clicked()));
          // Otherwise the click might be dropped as a repetition of the one that opened the list,
          // and the button would be spared for the wrong reason.
          Pause(player);
          QTest::mouseClick(&player.view, Qt::LeftButton, {}, beside);
          player.Look();
          EXPECT_FALSE(isOpen()) << where;
          EXPECT_EQ(clicks.count(), 0)
              << where << ": the click goes through to " << button->objectName().toStdString();
          break;
        }
      }
    };
    tour.Pages(tryLists);
    tour.Insides(tryLists);
    tour.OverlayPages(tryLists);
    EXPECT_GT(known.size(), 4u);
  }
}

TEST(CarelessClicks, FourClicksOnAnItemThatCanBeBoughtOnceBuyNoOther) {
  for (const bool isPhone : {false, true}) {
    Player player(isPhone ? QSize(1280, 661) : QSize(1280, 814));
    player.Load(SourceFolder() / "tests/saves/chapter-12.txt", isPhone);
    Main& game = player.game();
    // A bought item then leaves the list, and the next one may move up to where the remaining
    // clicks fall.
    SwitchOption(game, OptionKind::hidePurchasedItem, true);
    // Plenty, so that a wrong purchase wouldn't fail for want of money.
    game.S.value_PermanentResource_act[PermanentResourceKind::premiumCurrency] = 1e6;
    // Adds up the whole shop, so that a purchase by mistake shows whichever item it was.
    const auto bought = [&] {
      int count = 0;
      for (const RubyItem& item : game.rubyShop->List()) count += item.PurchasedNum();
      return count;
    };
    const auto isForSaleOnce = [](const RubyItem& item) {
      return item.IsShown() && item.info.MaxPurchaseNum == 1;
    };
    const auto once = std::ranges::find_if(game.rubyShop->List(), isForSaleOnce);
    ASSERT_NE(once, game.rubyShop->List().end());
    const QString item = GoToGoods(player, once->info.RubyItemId);
    if (isPhone) player.Tap(item);  // selects it, and may scroll too
    // Taken once and kept: the clicks have to stay in place while the list changes under them.
    const QPoint at = player.Middle(item);
    const int before = bought();
    for (int clicks = 0; clicks < 4; ++clicks) {
      // The clicks must not be taken for repetitions of each other, or that alone would keep the
      // next item from being bought.
      Pause(player);
      if (isPhone) {
        player.Swipe(at, {});
      } else {
        QTest::mouseClick(&player.view, Qt::LeftButton, {}, at);
      }
      player.Wait(0.1);
    }
    EXPECT_EQ(bought(), before + 1);
    player.Click(MainTab(ElementKind::main));
    player.Click(MainTab(ElementKind::shop_parent));
    EXPECT_FALSE(player.Sees(item)) << "when the page is opened again";
  }
}

// Puts one each of two usable items into the bag. When the first is used up the other may move
// into its place, but clicks that go on there at a steady pace must leave it alone.
TEST(CarelessClicks, SteadyClicksOnTheLastOfAnItemInTheBagUseNoOther) {
  Tour tour({English, false});
  Player& player = tour.player;
  PerKind<PermanentResourceKind, double>& owned = player.game().S.value_PermanentResource_act;
  std::vector<PermanentResourceId> items;
  for (const ConsumeItem& item : player.game().consumeItems->List()) {
    const bool isOffered = items.size() < 2 && item.IsUsedByHand() && !item.effects.Empty();
    // true is stored as 1 and false as 0, so the other items in the list are taken out of the bag.
    owned[item.kind] = isOffered;
    if (isOffered) items.push_back(item.kind);
  }
  tour.Open(ElementKind::consumeItem_shop);
  const QPoint at = player.Middle("goods" + QString::number(items[0].Order));
  for (int clicks = 0; clicks < 4; ++clicks) {
    Pause(player);
    QTest::mouseClick(&player.view, Qt::LeftButton, {}, at);
    player.Wait(0.5);
  }
  EXPECT_EQ(owned[items[0]], 0);
  EXPECT_EQ(owned[items[1]], 1);
}

TEST(CarelessClicks, ADoubleClickOnAnExpensiveItemBuysOne) {
  for (const bool isPhone : {false, true}) {
    Player player(isPhone ? QSize(1280, 661) : QSize(1280, 814));
    player.Load(SourceFolder() / "tests/saves/chapter-12.txt", isPhone);
    Main& game = player.game();
    game.S.value_PermanentResource_act[PermanentResourceKind::premiumCurrency] = 1e6;
    const RubyItem& slot = *game.rubyShop->Get(RubyItemKind::shortcutSlot);
    const QString item = GoToGoods(player, slot.info.RubyItemId);
    if (isPhone) player.Tap(item);
    // On the phone the tap has selected the item, and the command is what buys it.
    const QPoint buy = player.Middle(isPhone ? "command0" : item);
    const int before = slot.PurchasedNum();
    for (int doubleClicks = 1; doubleClicks <= 2; ++doubleClicks) {
      // Long enough for the next click to count as a new one. Between the two clicks of a pair
      // there is no Pause, because the second has to be taken for a repetition: two pairs buy two,
      // not four.
      player.Wait(0.5);
      for (int clicks = 0; clicks < 2; ++clicks) {
        QTest::mouseClick(&player.view, Qt::LeftButton, {}, buy);
        player.Wait(0.1);
      }
      EXPECT_EQ(slot.PurchasedNum(), before + doubleClicks);
    }
  }
}

TEST(CarelessClicks, WhatIsTypedAfterAClickReplacesANumber) {
  Tour tour({English, false});
  Player& player = tour.player;
  Main& game = player.game();
  game.slothEditor->isOpen = true;
  player.Wait(0.1);
  player.Click("often0");
  // The click has selected the old number, so 7 replaces it instead of being added.
  player.Type("7");
  player.Key(Qt::Key_Return);
  const Queue& queue = game.sloth->SelectedQueue();
  EXPECT_EQ(queue.Cells().at(0).Count.Count, 7u);

  // A hotkey that is pressed too soon leaves the old number.
  player.Click("often0");
  player.Type("4");
  player.Key(Qt::Key_Q);
  player.Key(Qt::Key_Return);
  // "4q" is no number, so Return leaves the 7 in the queue, and the field goes back to it as well.
  EXPECT_EQ(queue.Cells().at(0).Count.Count, 7u);
  player.Look();
  EXPECT_EQ(player.Find("often0")->property("text"), "7");
}
