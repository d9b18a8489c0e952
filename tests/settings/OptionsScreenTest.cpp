/*
 * Tests the options screen, shortcuts, hotkeys, low CPU mode and keyboard control through a
 * window: clicks and keys go to items found by their object names, and then the state of the game
 * or the visible items are checked. Practised starts a life and releases the needed features
 * directly in S and SR, so no test has to earn them. Work and StopWorking show whether a shortcut
 * has started its action. A dialog box needs a short Wait after it is asked for, before it can be
 * clicked.
 */
#include <gtest/gtest.h>

#include <QInputMethodEvent>
#include <QQuickItem>
#include <QTest>

#include "engine/StoredSettings.h"
#include "game/actions/LoopActions.h"
#include "game/Main.h"
#include "game/pages/Pages.h"
#include "game/Process.h"
#include "game/resources/Resources.h"
#include "game/save/Option.h"
#include "game/settings/LowCpuMode.h"
#include "game/settings/Options.h"
#include "game/settings/Shortcuts.h"
#include "game/settings/ShortcutTemplates.h"
#include "game/sloth/Sloth.h"
#include "game/start/StartScene.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/texts/Texts.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/LanguageKind.h"
#include "kinds/generated/LoopKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/QueueKind.h"
#include "kinds/generated/RubyItemKind.h"
#include "kinds/generated/SelectionWordKind.h"
#include "kinds/generated/ShortcutKind.h"
#include "kinds/generated/ValueOptionKind.h"
#include "support/window/Player.h"
#include "ui/window/Window.h"

namespace {

QString Option(OptionKind option) { return "option" + QString::number(int(option)); }
// The numbers are counted on from OptionId::Length, so the kind with the value 2 is found as
// "number" followed by Length + 2.
QString Number(ValueOptionKind option) { return "number" + QString::number(OptionId::Length + int(option)); }

const LoopId Rest = LoopKind::rest;
const ShortcutId RestShortcut{ShortcutKind::loop, Rest.Order};

// A player with a released action and some shortcut slots.
struct Practised : Player {
  explicit Practised(bool mobile = false) {
    // Has to come first, since everything set below belongs to the life that it starts.
    StartLife(mobile);
    game().S.purchasedNum_RubyItem[RubyItemKind::shortcutSlot] = 9;
    game().S.purchasedNum_RubyItem[RubyItemKind::shortcutTemplate] = 3;
    game().SR.released_element[ElementKind::option] = true;
    game().SR.released_loop[Rest] = true;
    // The values above were written directly, without a purchase or release that could announce
    // them, so the effects are calculated anew here.
    game().effectCalculator->Calculate();
    Wait(0.3);
  }
  const LoopAction* Work() { return game().loopActions->processor.Selected(); }
  void StopWorking() { game().loopActions->processor.Unselect(); }
};

}  // namespace

TEST(OptionsScreen, SwitchesAndNumbersChangeTheirOptions) {
  Practised player;
  player.Click(MainTab(ElementKind::option));
  player.Picture("options");
  // Compared with the state before the click, so the test doesn't depend on the default.
  const bool was = IsOn(player.game(), OptionKind::scientificNotation);
  player.Click(Option(OptionKind::scientificNotation));
  EXPECT_NE(IsOn(player.game(), OptionKind::scientificNotation), was);
  player.Hover(Option(OptionKind::scientificNotation));
  EXPECT_TRUE(player.Sees("tooltip"));

  const QString digits = Number(ValueOptionKind::sentificNotationDigit);
  player.Click(digits);
  // Selects the old digits, so that the 5 replaces them and isn't added to them.
  player.Key(Qt::Key_A, Qt::ControlModifier);
  player.Type("5");
  player.Click("pageTitle");  // done typing
  EXPECT_EQ(ValueOf(player.game(), ValueOptionKind::sentificNotationDigit), 5);
}

TEST(OptionsScreen, ANewThemeIsAppliedAfterARestart) {
  Practised player;
  player.Wait(3);
  player.Click(MainTab(ElementKind::option));
  player.Click(Option(OptionKind::darkmode));
  player.Picture("options-restart");
  player.Wait(0.1);
  player.Click("confirm");
  player.Wait(0.3);
  player.Picture("title-after-restart");
  player.Click("start0");  // continue this game
  player.Click("confirm");
  player.Wait(1.5);
  // This is the state of the life loaded after the restart, so the theme must have reached the
  // save before the title appeared.
  EXPECT_EQ(player.game().S.colorMode, 1);
}

TEST(OptionsScreen, ANewLanguageReturnsToTheTitle) {
  Practised player;
  player.Click(MainTab(ElementKind::option));
  player.Click("language");
  player.Picture("options-language");
  player.Click("日本語");
  player.Wait(0.1);
  player.Click("close");  // not now
  // Closing the box drops the choice, and the button still shows the old language.
  EXPECT_TRUE(player.Sees("English"));
  player.Click("language");
  player.Click("日本語");
  player.Wait(0.1);
  player.Click("confirm");
  player.Wait(0.3);
  // The language is kept in the settings of the process and not in the life, which has been left
  // for the title by now.
  EXPECT_EQ(player.process->settings->GetInt("language"), int(LanguageKind::japanese));
  EXPECT_TRUE(player.Sees("start0"));
  EXPECT_FALSE(player.Sees("pageTitle"));
}

TEST(OptionsScreen, ThePhoneLayoutIsOfferedOnce) {
  Player player;
  // Expected windows at three starts in a row. Setting isMobile to 2 after the first start brings
  // the offer at the second. The third start has the same value again but stays quiet, because the
  // offer has been made.
  for (const size_t windows : {0, 1, 0}) {
    ::Window later(*player.process);  // another start
    later.Open();
    // The cast to a reference throws if the new window shows any other scene than the title.
    EXPECT_EQ(dynamic_cast<StartScene&>(*later.loop.Current()).windows.Open().size(), windows);
    player.process->settings->SetInt("isMobile", 2);
  }
}

TEST(OptionsScreen, ANewGameTakesTheThemeOfTheTitle) {
  Player player;
  player.Click("theme");
  player.Wait(0.1);
  player.StartLife();
  EXPECT_TRUE(IsOn(player.game(), OptionKind::darkmode));
  player.Picture("dark-from-the-title");
}

TEST(OptionsScreen, FitsInEveryLanguageAndLayoutLong) {
  for (const bool mobile : {false, true}) {
    for (const int language : {1, 2, 3}) {
      Player player(mobile ? QSize(1680, 867) : QSize(1280, 814));
      // Stored before the life starts, so that it starts in this language.
      player.process->settings->SetInt("language", language);
      player.StartLife(mobile);
      player.game().SR.released_element[ElementKind::option] = true;
      player.game().S.purchasedNum_RubyItem[RubyItemKind::shortcutSlot] = 9;
      player.game().S.purchasedNum_RubyItem[RubyItemKind::shortcutTemplate] = 3;
      player.game().SR.released_loop[Rest] = true;
      player.game().effectCalculator->Calculate();
      player.game().shortcuts->Set(1, RestShortcut);
      player.Wait(0.3);
      player.Click(MainTab(ElementKind::option));
      // Only the second language is shown dark, which covers both themes without doubling the
      // number of passes.
      player.Theme("dark", language == 2);
      player.Picture(QString("options-%1-%2").arg(mobile ? "phone" : "pc").arg(language));
      // Joined into one text, so that a failure names each item that doesn't fit.
      EXPECT_EQ(player.CutOff().join(", ").toStdString(), "");
    }
  }
}

TEST(Shortcuts, ShiftAndADigitAssignAShortcutAndTheDigitExecutesIt) {
  Practised player;
  player.Hover(Text(Rest));
  // With Shift, only the digits of the main row assign a shortcut. The same digit of the keypad
  // leaves the slot empty.
  player.Key(Qt::Key_3, Qt::ShiftModifier | Qt::KeypadModifier);
  EXPECT_FALSE(player.game().shortcuts->In(3));
  player.Key(Qt::Key_3, Qt::ShiftModifier);
  ASSERT_TRUE(player.game().shortcuts->In(3));
  player.Picture("shortcuts");

  // With the pointer away from the action, Shift and the digit don't start the work. The digit
  // alone does, from the keypad as well, and L ends it again.
  player.Hover("pageTitle");
  player.StopWorking();
  player.Key(Qt::Key_3, Qt::ShiftModifier);
  EXPECT_FALSE(player.Work());
  player.Key(Qt::Key_3, Qt::KeypadModifier);
  EXPECT_TRUE(player.Work());
  player.Key(Qt::Key_L);
  EXPECT_FALSE(player.Work());
  player.Click("slot3");
  EXPECT_TRUE(player.Work());

  // X clears the slot under the pointer.
  player.Hover("slot3");
  player.Key(Qt::Key_X);
  EXPECT_FALSE(player.game().shortcuts->In(3));
}

TEST(Shortcuts, OnThePhoneCommandsAssignAShortcut) {
  Practised player(true);
  player.Click("slot2");
  player.Picture("shortcuts-phone");
  player.Click(Text(DomainSelectionWord::select_shortcut));
  player.Click(Text(Rest));
  player.Click(Text(DomainSelectionWord::assign_shortcut));
  EXPECT_TRUE(player.game().shortcuts->In(2));
  player.StopWorking();
  player.Click("slot2");
  // On the phone the first tap only selects the slot, as at the start of this test, and the second
  // executes its shortcut.
  player.Click("slot2");
  EXPECT_TRUE(player.Work());
  player.Click(Text(DomainSelectionWord::reset_shortcut));
  EXPECT_FALSE(player.game().shortcuts->In(2));
  player.Click("slot2");
  EXPECT_TRUE(player.Find("command1")->property("blocked").toBool());  // there is nothing to clear
}

// At other times it does what the row is for.
TEST(Shortcuts, WhileASlotIsBeingFilledASecondTapAssigns) {
  Practised player(true);
  player.game().shortcuts->SelectMode(2);
  // In the first pass the slot is still being filled, so the second tap on the action assigns it
  // and starts nothing. The second pass finds the slot filled, and the same two taps start the
  // work.
  for (const bool works : {false, true}) {
    player.StopWorking();
    player.Click(Text(Rest));
    player.Click(Text(Rest));
    EXPECT_TRUE(player.game().shortcuts->In(2));
    EXPECT_EQ(player.Work() != nullptr, works);
  }
}

TEST(Shortcuts, TemplatesCanBeSavedAndLoaded) {
  Practised player;
  player.game().shortcuts->Set(2, RestShortcut);
  player.Click("shortcutTemplates");
  player.Click("use1");  // it is empty
  EXPECT_TRUE(player.game().shortcuts->In(2));
  player.Click("rename1");
  player.Wait(0.1);
  player.Type("Fields");
  player.Click("confirm");
  // Keeps the present slots, with the action in slot 2, as the first template.
  player.Click("keep1");
  player.Hover("use1");
  // A template can be put into a slot like an action, here into slot 4.
  player.Key(Qt::Key_4, Qt::ShiftModifier);
  player.Picture("shortcut-sets");
  player.Click("closeOverlayPage");
  EXPECT_TRUE(player.game().shortcuts->In(4));
  // Empties the slot, so that only loading the template with the key 4 can fill it again.
  player.game().shortcuts->Reset(2);
  player.Key(Qt::Key_4);
  EXPECT_TRUE(player.game().shortcuts->In(2));
}

// While the player types, a queue may reach an ending. The page with its picture opens later.
TEST(Shortcuts, ATemplateCanBeRenamedWhileAnotherPageOpens) {
  Practised player;
  player.Click("shortcutTemplates");
  player.Click("rename1");
  player.Wait(0.1);
  player.game().pages->Open(PageKind::credits);
  player.Wait(0.1);
  player.Type("Fields");
  player.Click("confirm");
  // The new name reaches its template although the page with the list has been replaced in the
  // meantime.
  EXPECT_EQ((*player.game().shortcutTemplates)[1].Name, "Fields");
  EXPECT_FALSE(player.Sees("rename1"));
}

TEST(Hotkeys, AreIgnoredWhileThePlayerTypes) {
  Practised player;
  player.game().shortcuts->Set(1, RestShortcut);
  // The action must not be selected beforehand, or Work() couldn't show whether a key has started
  // it.
  player.StopWorking();
  player.Click(MainTab(ElementKind::option));
  const QString most = Number(ValueOptionKind::useAllInstantAction);
  player.Click(most);
  // Outside a text field, 1 would execute the shortcut set above, and Shift with L would switch
  // the low CPU mode on.
  player.Key(Qt::Key_1);
  player.Key(Qt::Key_1, Qt::AltModifier);
  player.Key(Qt::Key_L, Qt::ShiftModifier);
  // Japanese text comes from the input method, first as a preview and then as the final text.
  QInputMethodEvent composing("いち", {});
  // Input methods send events of their own and no keys, so these go straight to the item with the
  // focus.
  QCoreApplication::sendEvent(player.view.activeFocusItem(), &composing);
  QInputMethodEvent done;
  done.setCommitString("1");
  QCoreApplication::sendEvent(player.view.activeFocusItem(), &done);
  player.Look();
  EXPECT_FALSE(player.Work());
  EXPECT_FALSE(player.game().lowCpuMode->IsOn());
  // Escape leaves the field, after which the same key is a hotkey again.
  player.Key(Qt::Key_Escape);
  player.Key(Qt::Key_1);
  EXPECT_TRUE(player.Work());
}

TEST(Hotkeys, DoWhatTheHelpSays) {
  Practised player;
  Main& game = player.game();
  Queue& dungeons = (*game.sloth)[DomainQueue::DungeonQueue];
  player.Key(Qt::Key_Space);
  EXPECT_FALSE(dungeons.Enabled()) << "nobody has learned it yet";
  game.SR.released_element[ElementKind::parent_sloth] = true;
  player.Key(Qt::Key_Space);
  EXPECT_TRUE(dungeons.Enabled());
  player.Key(Qt::Key_Space, Qt::ShiftModifier);
  EXPECT_TRUE(game.sloth->ShouldStartNext());
  game.S.slothSave.enablePlayShortcut = false;
  player.Key(Qt::Key_Space);
  EXPECT_TRUE(game.sloth->ShouldStartNext());
  // The comma goes back from the dungeon queue to the other queue, and the right arrow goes
  // forward again.
  player.Key(Qt::Key_Comma);
  EXPECT_EQ(game.S.slothSave.selectedQueue, DomainQueue::OtherQueue);
  player.Key(Qt::Key_Right);
  EXPECT_EQ(game.S.slothSave.selectedQueue, DomainQueue::DungeonQueue);

  player.Key(Qt::Key_T);
  EXPECT_TRUE(game.popUp.IsOn());
  // T and P are each pressed before and after their option is switched on. The first press changes
  // nothing, so the option is what makes the key work.
  SwitchOption(game, OptionKind::enableDisablingTooltip, true);
  player.Key(Qt::Key_T);
  EXPECT_FALSE(game.popUp.IsOn());
  player.Key(Qt::Key_P);
  EXPECT_FALSE(IsOn(game, OptionKind::equipmentAutoConvert));
  SwitchOption(game, OptionKind::enableShortcutToAutoPutIn, true);
  player.Key(Qt::Key_P);
  EXPECT_TRUE(IsOn(game, OptionKind::equipmentAutoConvert));
}

TEST(LowCpuMode, StartsInTheBackground) {
  Practised player;
  QWindow other;
  other.show();
  other.requestActivate();
  // If the other window didn't become active, the game would still be in front and the wait below
  // would test nothing.
  ASSERT_TRUE(QTest::qWaitForWindowActive(&other));
  player.Wait(61);
  EXPECT_TRUE(player.Sees("lowCpuCover"));
}

TEST(LowCpuMode, CoversThePageUntilALongPress) {
  Practised player;
  player.Key(Qt::Key_L, Qt::ShiftModifier);
  player.Wait(0.1);
  ASSERT_TRUE(player.Sees("lowCpuCover"));
  EXPECT_FALSE(player.Sees("pageTitle"));
  player.Picture("lowCpuCover");
  // The short press leaves the cover in place and the longer one lifts it, so a chance touch
  // doesn't end the mode.
  player.Press("lowCpuCover", 200);
  EXPECT_TRUE(player.game().lowCpuMode->IsOn());
  player.Press("lowCpuCover", 700);
  player.Wait(0.1);
  EXPECT_TRUE(player.Sees("pageTitle"));
}

TEST(Keyboard, CanChangeOptions) {
  Practised player;
  // Presses the key until the named item has the focus. After 60 stops it reports a failure and
  // returns, so an item that can't be reached doesn't keep the test running forever.
  const auto goTo = [&](const QString& name, Qt::Key key = Qt::Key_Tab) {
    for (int stops = 0; stops < 60; ++stops) {
      player.Key(key);
      if (player.view.activeFocusItem()->objectName() == name) return;
    }
    ADD_FAILURE() << "no way to " << name.toStdString();
  };
  goTo(MainTab(ElementKind::main));
  // Within the row of tabs the arrow keys move the focus.
  goTo(MainTab(ElementKind::option), Qt::Key_Down);
  player.Key(Qt::Key_Return);
  goTo(Option(OptionKind::scientificNotation));
  EXPECT_TRUE(player.Sees("tooltip"));
  player.Picture("keyboard");
  player.Key(Qt::Key_Space);
  EXPECT_TRUE(IsOn(player.game(), OptionKind::scientificNotation));
  player.Wait(0.1);
  EXPECT_TRUE(player.view.activeFocusItem()->property("checked").toBool()) << "screen readers read this one";
  goTo(Number(ValueOptionKind::sentificNotationDigit));
  // The 7 replaces the old number without Ctrl+A, and Return takes it over without a click
  // elsewhere.
  player.Key(Qt::Key_7);
  player.Key(Qt::Key_Return);
  EXPECT_EQ(ValueOf(player.game(), ValueOptionKind::sentificNotationDigit), 7);
  goTo("slot1");
}

TEST(Keyboard, StaysInADialogBox) {
  Practised player;
  player.Wait(3);
  // Switching the theme opens the box that asks for a restart.
  SwitchOption(player.game(), OptionKind::darkmode, true);
  player.Wait(0.1);
  const QQuickItem* confirm = player.Find("confirm");
  // The search climbs from the button to the nearest focus scope around it, which the focus must
  // not leave.
  const QQuickItem* page = confirm;
  while (!page->isFocusScope()) page = page->parentItem();
  for (int i = 0; i < 7; ++i) {
    // Four steps go forward and three with Shift back, so both directions are tried.
    player.Key(Qt::Key_Tab, i < 4 ? Qt::NoModifier : Qt::ShiftModifier);
    EXPECT_TRUE(page->isAncestorOf(player.view.activeFocusItem()));
  }
  player.Key(Qt::Key_Escape);
  EXPECT_FALSE(player.Sees("confirm"));
}
