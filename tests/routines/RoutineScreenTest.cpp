/*
 * Drives the routine pages through a real window: each test builds a Veteran, whose constructor
 * prepares a late game and opens the routine tab, and then clicks, hovers or types on items found
 * by name. Row builds those names, and a suffix picks a button of the row. Results are read back
 * from the items' properties, from the visible text or from the game behind the window. Many tests
 * also write straight into the game's state, and then usually wait a fraction of a second, so that
 * the page has caught up before they look.
 */
#include <gtest/gtest.h>

#include <QQuickItem>
#include <QTest>

#include "engine/StoredSettings.h"
#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/Process.h"
#include "game/resources/Resources.h"
#include "game/routines/HabitAllocation.h"
#include "game/routines/Habits.h"
#include "game/routines/Routine.h"
#include "game/routines/Routines.h"
#include "game/save/Option.h"
#include "game/settings/Shortcuts.h"
#include "game/stats/LevelEffectCalculator.h"
#include "kinds/generated/AHA_Slot_Kind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/LanguageKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/RoutineKind.h"
#include "kinds/generated/RubyItemKind.h"
#include "kinds/generated/UpgradeKind.h"
#include "support/window/Player.h"
#include "ui/routines/ChoiceList.h"
#include "ui/routines/HabitPage.h"

namespace {

using enum RoutineKind;

// A game with rank 50, a class and queues.
struct Veteran : Player {
  // The language has to be in the stored settings before StartLife, because the game is started
  // with it. Upgrades and levels are written afterwards into the running game, then Calculate
  // derives their effects, and the wait of more than a second lets the game act on them before the
  // tab is clicked.
  explicit Veteran(bool mobile = false, LanguageKind language = LanguageKind::english) {
    process->settings->SetInt("language", int(language));
    StartLife(mobile);
    Main& main = game();
    main.SR.rank = 50;
    for (const UpgradeKind step : {UpgradeKind::study_in_church, UpgradeKind::warrior_school})
      main.S.clearNum_upgrade[step] = main.SR.clearNum_upgrade[step] = 1;
    main.S.clearNum_upgrade[UpgradeKind::awakenSloth_sin] = 1;
    main.SR.unlocked_element[ElementKind::autoHabitAllocation] = true;
    main.S.activated_autoDevote = true;
    main.S.purchasedNum_RubyItem[RubyItemKind::shortcutSlot] = 9;
    main.S.purchasedNum_RubyItem[RubyItemKind::autoHabitAllocationSlot] = 2;
    for (const RoutineKind known : {staminaCap, magicCap, warrior1, main_separate})
      main.S.levels_ability[known] = 3;
    main.effectCalculator->Calculate();
    Wait(1.2);
    Click(MainTab(ElementKind::routine));
  }
  ::Routine& Of(RoutineKind kind) { return *(*game().routines)[kind]; }
};

// Items are numbered by the Order of the RoutineId, not by the value of the enum, so a habit of
// order 7 is "habit7". Tests append "+" or "-" to assign or take back habits, "?" to switch a
// choice and "!" to devote will.
QString Row(const char* list, RoutineKind kind) { return list + QString::number(RoutineId(kind).Order); }

}  // namespace

TEST(RoutineScreens, APinnedHabitComesFirst) {
  Veteran player;
  player.Click(Tab(ElementKind::energy_routine));
  // Looks the row up again at each call, so the height is right even if the list has rebuilt its
  // rows after a click.
  const auto heightOf = [&](RoutineKind kind) { return player.Find(Row("habit", kind))->y(); };
  const double before = heightOf(staminaCap);
  // Without this check, a row that was at the top from the start would pass the next one without
  // having moved.
  EXPECT_GT(before, 0);
  player.Click(Row("habit", staminaCap), Qt::RightButton);
  EXPECT_EQ(heightOf(staminaCap), 0);
  // The same right click unpins, and the row has to return to exactly the place it had.
  player.Click(Row("habit", staminaCap), Qt::RightButton);
  EXPECT_EQ(heightOf(staminaCap), before);
}

TEST(RoutineScreens, AllHabitPagesShowTheOneAmountPerClick) {
  Veteran player;
  // The button for a smaller amount is blocked once the amount is one, so its state tells the
  // amount without reading a number.
  const auto isOne = [&] { return player.Find("lessAtOnce")->property("blocked").toBool(); };
  player.Click(Tab(ElementKind::energy_routine));
  EXPECT_TRUE(isOne());
  player.Click(Tab(ElementKind::will_routine));
  // The amount is raised on the will page and checked on the energy page, which shows that the two
  // share it.
  player.Click("moreAtOnce");
  player.Click(Tab(ElementKind::energy_routine));
  EXPECT_FALSE(isOne());
}

TEST(RoutineScreens, AHabitOfAPlanSaysWhyItCantBeTakenBack) {
  Veteran player;
  Main& game = player.game();
  game.S.clearNum_upgrade[UpgradeKind::read_fire_spellbook] = 1;
  // Gives the game time to release the fire routines after the book, since the plan below assigns
  // a habit to fireCap.
  player.Wait(0.2);
  game.S.aha_slots[0].cells = {{staminaCap, 3}, {fireCap, 1}};
  game.habitAllocation->ChangeSlot(AHA_Slot_Kind::slot1);
  player.Click(Tab(ElementKind::energy_routine));
  const QString row = Row("habit", staminaCap), why = "assigns these habits";
  // The reason belongs to the minus button alone; hovering over the rest of the row must not show
  // it.
  player.Hover(row + "-");
  EXPECT_TRUE(player.Sees(why));
  player.Picture("habit-of-a-plan");
  // Also leaves the pointer on the row, which is where the keys below are meant to act.
  player.Hover(row);
  EXPECT_FALSE(player.Sees(why));
  for (const Qt::Key key : {Qt::Key_Z, Qt::Key_X, Qt::Key_R}) {
    // Emptied before each key, so the count below is of that key's message. Each refused key must
    // give exactly one line and leave the three habits of the plan in place.
    game.log->ResetText();
    player.Key(key);
    EXPECT_EQ(game.log->Lines().size(), 1) << key;
    EXPECT_EQ(player.Of(staminaCap).AgentNum(), 3);
  }
}

TEST(RoutineScreens, AHabitSaysWhatItWaitsFor) {
  Veteran player;
  player.Click(Tab(ElementKind::energy_routine));
  double& focus = player.game().S.current_resource[ResourceKind::mp];
  player.game().SR.levels_ability[magicCap] = 3;  // the first level is free
  // With nothing in stock the next level can't be paid, so the row has to wait although it has a
  // habit.
  focus = 0;
  player.Click(Row("habit", magicCap) + "+");
  QQuickItem* const row = player.Find(Row("habit", magicCap));
  EXPECT_TRUE(row->property("waiting").toBool());
  EXPECT_TRUE(row->property("row").value<HabitRow>().words.contains(Text(ResourceKind::mp)));
  player.Picture("habit-waiting");
  // Fills the stock to its limit, after which the same row has to change from waiting to running.
  focus = player.game().resources->List()[ResourceId(ResourceKind::mp).Order]->Max();
  player.Wait(0.3);
  EXPECT_TRUE(row->property("running").toBool());
  EXPECT_FALSE(row->property("waiting").toBool());
}

TEST(RoutineScreens, TheCatsLevelsGoToSwitchedOnRoutines) {
  Veteran player;
  player.Click(Tab(ElementKind::familiar_routine));
  player.Click(Row("habit", main_separate) + "+");
  EXPECT_EQ(player.Of(main_separate).AgentNum(), 1);
  // Three levels are shared out between the two switched on routines: the first one gets two and
  // the second one, so the texts are "x 2" and "x 1".
  player.game().SR.levels_ability[main_separate] = 3;
  const QString first = Row("choice", separateSpeed_separate), second = Row("choice", statusAdd_separate);
  player.Click(first + "?");
  player.Click(second + "?");
  EXPECT_EQ(player.Find(first)->property("row").value<ChoiceRow>().level, "x 2");
  EXPECT_EQ(player.Find(second)->property("row").value<ChoiceRow>().level, "x 1");
  player.Hover(second);
  EXPECT_TRUE(player.Sees("tooltip"));
  player.Picture("company");

  // They stand still without habits.
  EXPECT_TRUE(player.Find(second)->property("running").toBool());
  // Takes back the single habit assigned above, which stops the choice although it is still
  // switched on.
  player.Click(Row("habit", main_separate) + "-");
  EXPECT_FALSE(player.Find(second)->property("running").toBool());

  // The arrow keys move through the whole list, and the space bar switches a row.
  player.Find(second)->forceActiveFocus(Qt::TabFocusReason);
  // Twelve steps from the second row have to end on gluttonyExpMul_separate, so a change in the
  // order or number of rows can break this test.
  for (int i = 0; i < 12; ++i) player.Key(Qt::Key_Down);
  player.Key(Qt::Key_Space);
  EXPECT_TRUE(player.Of(gluttonyExpMul_separate).IsOn());
  EXPECT_TRUE(player.Sees(Text(gluttonyExpMul_separate)));
}

TEST(RoutineScreens, WillIsDevotedWithAButton) {
  Veteran player;
  player.Click(Tab(ElementKind::will_routine));
  double& will = player.game().S.current_resource[ResourceKind::will];
  // Levels are whole: 5.5 will give level 5, and the half is not enough for another one.
  will = 5.5;
  player.Wait(0.2);
  player.Picture("will");
  player.Click(Row("choice", willCap) + "!");
  EXPECT_EQ(player.Of(willCap).Level(), 5);
  EXPECT_TRUE(player.Sees("Time left"));
  player.Click(Row("choice", willCap) + "!");
  // Switching willCap on after willSpeed switches willSpeed off, as a single choice can be on
  // here. The next test buys improvedAutoDevote and has two on at once.
  player.Click(Row("choice", willSpeed) + "?");
  player.Click(Row("choice", willCap) + "?");
  EXPECT_TRUE(player.Of(willCap).IsOn());
  EXPECT_FALSE(player.Find(Row("choice", willSpeed))->property("row").value<ChoiceRow>().isOn);
  player.Click(Text(OptionKind::willNotification));
  EXPECT_TRUE(IsOn(player.game(), OptionKind::willNotification));
  player.game().SR.rank = 30;
  player.Wait(0.2);
  player.Picture("will-resting");
}

// "Write it twice" needs 30 will, and the others have taken theirs before.
TEST(RoutineScreens, AutomaticDevotionShowsWhatItLeavesOut) {
  Veteran player;
  Main& game = player.game();
  game.S.purchasedNum_RubyItem[RubyItemKind::improvedAutoDevote] = 1;
  game.S.current_resource[ResourceKind::will] = 40;
  // Both are switched on in the game itself, before the page is opened. willCap gets 20 levels out
  // of the 40 will, which leaves willResearchMul short of its 30, so it stays on but isn't
  // running.
  for (const RoutineKind kind : {willCap, willResearchMul}) player.Of(kind).SetIsOn(true);
  player.Click(Tab(ElementKind::will_routine));
  game.habits->Plus(player.Of(willGain), 10);
  player.Wait(1.2);
  EXPECT_EQ(player.Of(willCap).Level(), 20);
  EXPECT_TRUE(player.Find(Row("choice", willCap))->property("running").toBool());
  EXPECT_FALSE(player.Find(Row("choice", willResearchMul))->property("running").toBool());
  EXPECT_EQ(player.Find(Row("choice", willResearchMul))->property("row").value<ChoiceRow>().words,
            "Waiting for Will");
  player.Picture("will-left-out");
}

TEST(RoutineScreens, OnThePhoneWillIsDevotedWithTheSecondTap) {
  Veteran player(true);
  player.Click(Tab(ElementKind::will_routine));
  player.game().S.current_resource[ResourceKind::will] = 0;
  player.Wait(0.2);
  EXPECT_TRUE(player.Sees("Waiting for Will"));
  player.game().S.current_resource[ResourceKind::will] = 5.5;
  player.Wait(0.2);
  player.Click(Row("choice", willCap) + "!");
  // The first tap must not spend anything; the will is devoted when the command that it brings up
  // is tapped.
  EXPECT_EQ(player.Of(willCap).Level(), 0);
  player.Picture("will-phone");
  player.Click("command0");
  EXPECT_EQ(player.Of(willCap).Level(), 5);
}

TEST(RoutineScreens, AClassPageShowsItsTalent) {
  Veteran player;
  player.Click(Tab(ElementKind::warrior_routine));
  player.game().S.current_resource[ResourceKind::warriorPoint] = 100'000;
  player.game().SR.subLevels_ability[warrior1] = 5000;
  // The points and the proficiency were written past the page, so it needs a moment to show them.
  player.Wait(0.2);
  EXPECT_EQ(player.Find("talent")->property("text").toString(), "50.0%");
  EXPECT_EQ(player.Find(Row("habit", warrior1))->property("row").value<HabitRow>().note, "Proficiency +5.0%");
  player.Picture("school");
}

TEST(RoutineScreens, APlanCanBeEditedAndSelected) {
  Veteran player;
  player.Click(Tab(ElementKind::parent_sloth));
  player.Click(Tab(ElementKind::autoHabitAllocation));
  player.Picture("plans-empty");
  // Writes the plan as one line, such as "A 4, B 1", so that a single comparison covers the kinds,
  // the numbers and their order.
  const auto lines = [&] {
    QStringList all;
    for (const AHA_Cell& cell : player.game().habitAllocation->Slot(AHA_Slot_Kind::slot1).cells)
      all += Text(cell.kind) + " " + QString::number(cell.number);
    return all.join(", ").toStdString();
  };
  // Selects the old text first, so that typing replaces it, and Return commits the new one.
  const auto type = [&](const QString& field, const QString& text) {
    player.Click(field);
    player.Key(Qt::Key_A, Qt::ControlModifier);
    player.Type(text);
    player.Key(Qt::Key_Return);
  };
  // New lines start with basicSacredRitual1. Of the three numbers typed below, "4" is taken,
  // "many" leaves a 1, and "-3" ends as 0.
  for (int i = 0; i < 3; ++i) player.Click("addLine");
  type("line0Number", "4");
  type("line1Number", "many");
  type("line2Number", "-3");
  player.Click("line0Choice");
  player.Click(Text(staminaCap));
  const std::string thanks = Text(basicSacredRitual1).toStdString(), stamina = Text(staminaCap).toStdString();
  EXPECT_EQ(lines(), stamina + " 4, " + thanks + " 1, " + thanks + " 0");
  // Moving the second line up gives thanks 1, stamina 4, thanks 0. The third line is then removed,
  // so the names count the positions after the move.
  player.Click("line1Up");
  player.Click("line2Remove");
  EXPECT_EQ(lines(), thanks + " 1, " + stamina + " 4");

  // By the grip, too.
  const QPoint from = player.Find("line1Grip")->mapToScene({10, 10}).toPoint();
  // Both points are taken before the button goes down, so rows that shift during the drag don't
  // change where it ends.
  const QPoint to = player.Find("line0Grip")->mapToScene({10, 10}).toPoint();
  QTest::mousePress(&player.view, Qt::LeftButton, {}, from);
  QTest::mouseMove(&player.view, to);
  QTest::qWait(200);
  player.Picture("plans-dragged");
  QTest::mouseRelease(&player.view, Qt::LeftButton, {}, to);
  EXPECT_EQ(lines(), stamina + " 4, " + thanks + " 1");

  // Switching the plan on assigns its four habits automatically, counted apart from those assigned
  // by hand.
  player.Click("plan0?");
  EXPECT_EQ(player.Of(staminaCap).AgentNumAutomatically(), 4);
  player.Hover("plan0");
  // Shift and a digit put the plan under the pointer on that shortcut, hence the hover before it.
  player.Key(Qt::Key_2, Qt::ShiftModifier);
  EXPECT_EQ(player.game().shortcuts->In(2)->Name(), "slot1");
  player.Click("renamePlan");
  player.Type("Mornings");
  player.Click("confirm");
  player.Wait(0.2);
  EXPECT_TRUE(player.Sees("Mornings"));
  player.Picture("plans");

  // Turns the plan's habits into ones assigned by hand; the count stays at four.
  player.Click("byHand");
  EXPECT_EQ(player.Of(staminaCap).AgentNumManually(), 4);
  player.Click("clearPlan");
  player.Click("confirm");
  EXPECT_EQ(lines(), "");
  // The plan is empty by now, so no confirmation is asked for and a message with the new name
  // appears instead.
  player.Click("clearPlan");
  EXPECT_FALSE(player.Sees("confirm"));
  EXPECT_TRUE(player.Sees("\"Mornings\" is empty already."));
}

TEST(RoutineScreens, ANewLineOfAPlanIsInSight) {
  Veteran player;
  player.Click(Tab(ElementKind::parent_sloth));
  player.Click(Tab(ElementKind::autoHabitAllocation));
  // Adds enough lines to need scrolling. After each one, the lower edge of the new line must not
  // be below the upper edge of the button that added it.
  for (int i = 0; i < 25; ++i) {
    player.Click("addLine");
    player.Wait(0.1);
    const QQuickItem* const line = player.Find("line" + QString::number(i));
    ASSERT_TRUE(line);
    const double end = line->mapToScene({0, line->height()}).y();
    ASSERT_LE(end, player.Find("addLine")->mapToScene({0, 0}).y()) << i;
  }
}

// In all languages and both layouts nothing is cut off.
TEST(RoutineScreens, FitInEveryLanguageAndLayoutLong) {
  for (const LanguageKind language :
       {LanguageKind::english, LanguageKind::japanese, LanguageKind::s_chinese}) {
    for (const bool mobile : {false, true}) {
      // Language and layout are fixed when a game starts, so each of the six combinations needs
      // its own.
      Veteran player(mobile, language);
      Main& game = player.game();
      for (int i = 0; i < 3; ++i) game.habitAllocation->AddCell(AHA_Slot_Kind::slot1);
      game.S.current_resource[ResourceKind::will] = 0.5;  // what it waits for takes more room
      game.SR.levels_ability[main_separate] = 1234;
      player.Of(separateSpeed_separate).SetIsOn(true);
      // Dark is switched on for Japanese alone, which covers both themes without more rounds.
      player.Theme("dark", language == LanguageKind::japanese);
      player.Wait(1.2);
      for (const ElementKind page : {ElementKind::familiar_routine, ElementKind::will_routine,
                                     ElementKind::warrior_routine, ElementKind::parent_sloth}) {
        player.Click(Tab(page));
        // The plans are on a tab within the sloth page, so it takes a second click to reach them.
        if (page == ElementKind::parent_sloth) player.Click(Tab(ElementKind::autoHabitAllocation));
        player.Wait(0.2);
        player.Picture(
            QString("routines-%1%2-%3").arg(int(language)).arg(mobile ? "-phone" : "").arg(int(page)));
        // Joining the texts that are cut off makes a failure name them, followed by the language,
        // layout and page.
        EXPECT_EQ(player.CutOff().join(" | ").toStdString(), "") << int(language) << mobile << int(page);
      }
    }
  }
}
