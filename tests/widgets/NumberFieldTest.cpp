/*
 * Types numbers into fields on several pages and compares them with what the game then holds. Each
 * entry of the table has a page, the name of a field and a function that reads the number from the
 * game's own data, so the check doesn't rest on the text on the screen. The second test looks away
 * from the window in the middle of typing and expects the field to go on as if nothing had
 * happened.
 */
#include <gtest/gtest.h>

#include <QInputMethodEvent>
#include <QQuickItem>

#include <functional>

#include "game/alchemy/Alchemy.h"
#include "game/Main.h"
#include "game/routines/Routines.h"
#include "game/save/Option.h"
#include "game/sins/EatRoutine.h"
#include "game/sloth/Sloth.h"
#include "game/sloth/SlothEditor.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/RoutineKind.h"
#include "kinds/generated/ValueOptionKind.h"
#include "support/window/Tour.h"

// Whatever the game writes can be typed, into every field for numbers.
TEST(NumberField, EachReadsTheGamesOwnNumbers) {
  Tour tour({LanguageKind::english, false});
  Player& player = tour.player;
  Main& game = player.game();
  // The fields of value options are numbered on from OptionId::Length, hence the sum in the name
  // below.
  const ValueOptionId most = ValueOptionKind::useAllInstantAction;
  const struct {
    ElementKind page;
    QString name;
    std::function<double()> number;
  } fields[] = {
      {ElementKind::gluttony_routine, "eat" + QString::number(int(RoutineKind::eatBread)) + "#",
       [&] { return double(game.S.subLevels_ability[RoutineKind::eatBread]); }},
      {ElementKind::alchemy, "keep" + QString::number(int(ResourceKind::weed)),
       [&] { return game.alchemy->pot.GetQuantityNotToAdd(ResourceKind::weed); }},
      {ElementKind::autoHabitAllocation, "line0Number", [&] { return game.S.aha_slots[0].cells[0].number; }},
      {ElementKind::option, "number" + QString::number(OptionId::Length + most.Order),
       [&] { return ValueOf(game, most); }},
      {ElementKind::first_equipment, "toKeep", [&] { return game.S.improved_putin_amount; }},
      {ElementKind::sloth_action, "often0",
       [&] { return game.sloth->SelectedQueue().Cells().at(0).Count.Count; }},
  };
  for (const auto& [page, name, number] : fields) {
    SCOPED_TRACE(name.toStdString());
    tour.Open(page);
    // name is a structured binding, which some compilers don't let [&] capture, hence the capture
    // with an initializer.
    const auto type = [&, &name = name](const char* text) {
      player.Click(name);
      // Selects the old number, so that the new one replaces it.
      player.Key(Qt::Key_A, Qt::ControlModifier);
      player.Type(text);
      player.Key(Qt::Key_Return);
      player.Wait(0.1);
    };
    type("9,000");
    EXPECT_EQ(number(), 9000);
    type("5.2M");
    EXPECT_EQ(number(), 5'200'000);
    type("1q");  // a key that was pressed too soon
    // "1q" is refused as a whole, not cut to 1: the game keeps 5.2M, and the field shows it
    // written out without separators.
    EXPECT_EQ(number(), 5'200'000);
    EXPECT_EQ(player.Find(name)->property("text"), "5200000");
    player.Picture("typed-" + name);
    player.Click(name);
    player.Key(Qt::Key_A, Qt::ControlModifier);
    QInputMethodEvent japanese;
    // Full-width digits, which arrive in one event as from an input method and not as key presses.
    japanese.setCommitString("１２０");
    QCoreApplication::sendEvent(player.view.activeFocusItem(), &japanese);
    player.Key(Qt::Key_Return);
    player.Wait(0.1);
    EXPECT_EQ(number(), 120);
  }
}

TEST(NumberField, GoesOnWhereItWasAfterALookAtAnotherWindow) {
  Tour tour({LanguageKind::english, false});
  Player& player = tour.player;
  const auto lookAway = [&] {
    for (const QEvent::Type type : {QEvent::FocusOut, QEvent::FocusIn}) {
      QFocusEvent event(type, Qt::ActiveWindowFocusReason);
      QCoreApplication::sendEvent(&player.view, &event);
      player.Wait(0.2);
    }
  };
  tour.Open(ElementKind::first_equipment);
  player.game().S.improved_putin_amount = 70;
  player.Wait(0.2);
  player.Click("toKeep");  // which selects the 70
  // The 70 must still be selected after this, or 15 would be added to it.
  lookAway();
  player.Type("15");
  // This must not select the 15, or 00 would replace it and leave 0 instead of 1500.
  lookAway();
  player.Type("00");
  player.Key(Qt::Key_Return);
  EXPECT_EQ(player.game().S.improved_putin_amount, 1500);
}
