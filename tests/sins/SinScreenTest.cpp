/*
 * Plays through the pages of gluttony, greed and envy with simulated clicks, keys, hovers and
 * taps, then compares what the player sees with the save behind it. A scenario starts a life, has
 * Wake turn it into one where the three pages have something to offer, opens the routine tab and
 * then the tab of a page. Rows and buttons are found by name, mostly built with Row, while stocks
 * and levels are read straight from the game. Time passes through Wait, so what happens once a
 * second is checked after a wait of more than a second. Along the way pictures of the pages are
 * taken.
 */
#include <gtest/gtest.h>

#include <QQuickItem>

#include "engine/StoredSettings.h"
#include "game/Main.h"
#include "game/pages/Pins.h"
#include "game/Process.h"
#include "game/routines/Routines.h"
#include "game/settings/Options.h"
#include "game/sins/EatingSins.h"
#include "game/sins/EatRoutine.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/stats/Stats.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/InstantKind.h"
#include "kinds/generated/LanguageKind.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/RoutineKind.h"
#include "kinds/generated/RubyItemKind.h"
#include "kinds/generated/SlotKind.h"
#include "kinds/generated/UpgradeKind.h"
#include "support/window/Player.h"

namespace {

using enum RoutineKind;

// Releases the sins, and fills the resources that can be eaten.
void Wake(Player& player, double places = 0) {
  Main& game = player.game();
  game.SR.rank = 5;
  game.S.reincarnation_num = 1;
  for (const UpgradeKind step : {UpgradeKind::awakeningOfGluttony, UpgradeKind::awakenGreed_sin})
    game.S.clearNum_upgrade[step] = game.SR.clearNum_upgrade[step] = 1;
  // The value is copied into the lambda, because the registered effect is evaluated long after
  // this call has returned. Registering changes nothing by itself until the Calculate further
  // down.
  const auto add = [&](MultipleEffectKind kind, int index, double value) {
    game.stats->Register(kind, index,
                         {"a test", StatsType::Additive, [value](const Main&) { return value; }});
  };
  for (const SlotKind slot : {SlotKind::autoEatSlot, SlotKind::autoExamineSlot})
    add(MultipleEffectKind::m_slot_num, SlotId(slot).Order, places);
  // The limit of 5000 is well above the stocks set below, 5 of a kind and 4321 gold, so that none
  // of them has to meet a lower limit of a new life.
  for (const ResourceId kind : ResourceId::All()) add(MultipleEffectKind::m_resource_max, kind.Order, 5000);
  game.SR.unlocked_element[ElementKind::envy_ability] = true;
  game.effectCalculator->Calculate();
  player.Wait(0.2);
  for (const ResourceId kind : ResourceId::All())
    if (kind != ResourceKind::exp) game.S.current_resource[kind] = 5;
  // An uneven amount, enough for greed's first two prices together (1000 and 2000), so that a
  // price taken from it shows plainly: one click leaves 3321.
  game.S.current_resource[ResourceKind::gold] = 4321;
  player.Wait(5);  // until the toasts are gone
}

// Dishes and the rows of greed share this scheme. A suffix picks a control of the row: "#" the
// amount to keep, "?" the automatic switch, "+" cooking.
QString Row(RoutineKind kind) { return "eat" + QString::number(RoutineId(kind).Order); }
// The cast is to a reference, so a kind that is no Eat_Routine throws std::bad_cast here instead
// of handing back null.
Eat_Routine& Dish(Player& player, RoutineKind kind) {
  return dynamic_cast<Eat_Routine&>(*(*player.game().routines)[kind]);
}

}  // namespace

TEST(SinScreens, DishesCanBeEatenSinglyOrCompletely) {
  Player player;
  player.StartLife();
  Wake(player);
  Main& game = player.game();
  // A reference into the save, so that each check below reads the stock of that moment and not a
  // copy from the start.
  const double& bread = game.S.current_resource[ResourceKind::bread];
  player.Click(MainTab(ElementKind::routine));
  player.Click(Tab(ElementKind::gluttony_routine));
  player.Click(Row(eatBread));
  // The first level takes 1 bread and the second takes 2, so 5 becomes 4 and then 2. The third
  // would take 3.
  player.Click(Row(eatBread));
  EXPECT_EQ(bread, 2);
  EXPECT_EQ(Dish(player, eatBread).Level(), 2);
  player.Click(Row(eatBread));  // not enough for the third level,
  EXPECT_EQ(bread, 2);
  player.Hover(Row(eatBread));
  EXPECT_TRUE(player.Sees("tooltip"));
  player.Picture("gluttony");
  player.Click(Row(eatBread), Qt::LeftButton, Qt::ShiftModifier);  // but for a bite or two
  EXPECT_EQ(bread, 0);

  // The key alone must not eat anything: the apples are still 5 while the question is open, and go
  // when it is confirmed.
  player.Key(Qt::Key_E);
  EXPECT_EQ(game.S.current_resource[ResourceKind::apple], 5);
  player.Picture("gluttony-question");
  player.Click("confirm");
  EXPECT_EQ(game.S.current_resource[ResourceKind::apple], 0);
  player.Hover("fullness");
  player.Picture("gluttony-fullness");
  player.Wait(1.1);
  player.Hover("summary");
  EXPECT_TRUE(player.Sees("tooltip"));
  player.Picture("gluttony-summary");

  player.Click(Tab(ElementKind::greed_routine));
  player.Click(Row(greed1));
  EXPECT_EQ(game.S.current_resource[ResourceKind::gold], 3321);
  player.Picture("greed");
}

TEST(SinScreens, DishesCanBeEatenAutomaticallyAndProduced) {
  Player player;
  player.StartLife();
  Main& game = player.game();
  // Without this purchase the amount to keep has no effect; the one below it brings the cooking
  // buttons to the page.
  game.S.purchasedNum_RubyItem[RubyItemKind::improvedAutoEatSlot] = 1;
  game.S.purchasedNum_RubyItem[RubyItemKind::enableCookInGluttony] = 1;
  game.S.clearNum_upgrade[UpgradeKind::bakedAppleRecipe] =
      game.SR.clearNum_upgrade[UpgradeKind::bakedAppleRecipe] = 1;
  game.SR.unlocked_instant[InstantKind::makeBakedApple] = true;
  Wake(player, 1);
  TogglePin(game, RoutineId(eatBakedApple));
  player.Click(MainTab(ElementKind::routine));
  player.Click(Tab(ElementKind::gluttony_routine));
  player.Click(Row(eatBread) + "#");
  // Selects what the field already holds, so that the 3 replaces it instead of being added to it.
  player.Key(Qt::Key_A, Qt::ControlModifier);
  player.Type("3");
  player.Key(Qt::Key_Return);
  player.Click(Row(eatBread) + "?");
  player.Click(Row(eatSlimeJelly) + "?");  // there is no second place
  EXPECT_FALSE(Dish(player, eatSlimeJelly).IsOn());
  player.Wait(1.1);
  // One automatic round has passed: of 5 bread, 2 are eaten and the typed 3 stay. The first makes
  // a level, the second counts toward the next.
  EXPECT_EQ(game.S.current_resource[ResourceKind::bread], 3);

  EXPECT_TRUE(player.Sees(Text(Word("raises")))) << "also when there are buttons for cooking";
  // Three turns down and one of the same total length back up, so the heading is checked on the
  // way and again at the top.
  for (const int notches : {-10, -10, -10, 30}) {
    player.Wheel("page", notches);
    EXPECT_TRUE(player.Sees(Text(Word("raises")))) << "also when the list is scrolled";
  }
  const double& apples = game.S.current_resource[ResourceKind::bakedApple];
  player.Hover(Row(eatBakedApple) + "+");
  player.Picture("gluttony-cook");
  player.Click(Row(eatBakedApple) + "+");
  EXPECT_EQ(apples, 6);
  player.Key(Qt::Key_A);
  // Wake left 5 baked apples. The click made one more and the key the other four. They aren't
  // eaten meanwhile, as their automatic switch was never turned on.
  EXPECT_EQ(apples, 10);
}

TEST(SinScreens, GreedTellsWhatItWaitsFor) {
  Player player;
  player.StartLife();
  Main& game = player.game();
  // Wake isn't called yet, since this part needs the page of greed open in a life that has no
  // place and nothing to examine.
  game.SR.rank = 1;
  game.S.clearNum_upgrade[UpgradeKind::awakenGreed_sin] = 1;
  player.Wait(0.2);
  player.Click(MainTab(ElementKind::routine));
  player.Click(Tab(ElementKind::greed_routine));
  EXPECT_TRUE(player.Sees(Text(Word("nothingToExamine"))));
  player.Picture("greed-empty");

  Wake(player, 1);
  EXPECT_FALSE(player.Sees(Text(Word("nothingToExamine"))));
  player.Hover(Row(greed1) + "?");
  EXPECT_TRUE(player.Sees(Text(Word("usesAllEachSecond"))));
  // The option is on the page of gluttony.
  SwitchOption(game, OptionKind::enableAutoEatGluttony, false);
  player.Wait(0.2);
  EXPECT_TRUE(player.Sees("Nothing is used now"));
  player.Picture("greed-off");
}

TEST(SinScreens, AnAmountIsKeptWithoutAutomaticEatingToo) {
  Player player;
  player.StartLife();
  player.game().S.purchasedNum_RubyItem[RubyItemKind::improvedAutoEatSlot] = 1;
  // No places are passed, so nothing is eaten by itself, and the 3 that stay must be spared by the
  // command to eat everything.
  Wake(player);
  player.Click(MainTab(ElementKind::routine));
  player.Click(Tab(ElementKind::gluttony_routine));
  player.Click(Row(eatBread) + "#");
  player.Type("3");
  player.Key(Qt::Key_Return);
  player.Key(Qt::Key_E);
  player.Click("confirm");
  EXPECT_EQ(player.game().S.current_resource[ResourceKind::bread], 3);
}

TEST(SinScreens, TheNextEnvyStrategyCanBeSelected) {
  Player player;
  player.StartLife();
  Wake(player);
  Main& game = player.game();
  game.S.purchasedNum_RubyItem[RubyItemKind::envy_upgrade1] = 1;
  game.SR.levels_ability[exp_envy] = 10'000;
  // 7500 seconds are 2 hours and 5 minutes. An hour adds one to the speed of a wish that isn't the
  // current one, so the factor is a little over 3.08, which the tooltip at the end shows as 3.0.
  game.S.timeFromLastAscend = 7500;
  player.Wait(1.1);
  player.Click(MainTab(ElementKind::routine));
  player.Click(Tab(ElementKind::envy_ability));
  player.Click("habit" + QString::number(RoutineId(exp_envy).Order) + "+");
  EXPECT_EQ((*game.routines)[exp_envy]->AgentNum(), 1);
  player.Click("choice" + QString::number(RoutineId(exp_envy).Order) + "!");
  EXPECT_EQ(game.S.subLevels_ability[exp_envy], 1);
  // The first envy level of this habit costs 1 of the 5 points that Wake handed out.
  EXPECT_EQ(game.S.current_resource[ResourceKind::envyUpgradePoint], 4);
  player.Picture("envy");
  player.Click("nextStrategy");
  player.Click(Text(ElementKind::EnvyStrategy3));
  // The stored index counts from zero, so the third strategy is 2.
  EXPECT_EQ(game.S.next_strategy_index_envy, 2);
  player.Hover("choice" + QString::number(RoutineId(hp_evny).Order) + "!");
  player.Picture("envy-level");
  player.Hover(Text(ElementKind::EnvyStrategy2));
  EXPECT_TRUE(player.Sees("Speed x3.0 (2h 5m"));
  player.Picture("envy-wish");
}

TEST(SinScreens, CanBeUsedByTouchAndKeyboard) {
  Player phone({1280, 661});
  phone.StartLife(true);
  Wake(phone, 1);
  phone.Click(MainTab(ElementKind::routine));
  phone.Click(Tab(ElementKind::gluttony_routine));
  phone.Click(Row(eatBread));
  EXPECT_TRUE(phone.Sees("commands"));
  // On a phone the first tap opens the commands and eats nothing. They offer one level for 1 bread
  // or all 5, each with the stock of 5 beside it; the second tap on the row eats.
  EXPECT_TRUE(phone.Sees("-1 (5") && phone.Sees("-5 (5")) << "for one level, and for all";
  phone.Picture("gluttony-phone-tap");
  phone.Click(Row(eatBread));
  EXPECT_EQ(Dish(phone, eatBread).Level(), 1);

  Player player;
  player.StartLife();
  Wake(player);
  player.Click(MainTab(ElementKind::routine));
  player.Click(Tab(ElementKind::gluttony_routine));
  const QQuickItem* first = player.Find(Row(eatBread));
  // The number of stops before the list isn't fixed here, so Tab is pressed until the first row
  // has the focus. The bound of 60 ends the loop if it never gets there.
  for (int i = 0; i < 60 && player.view.activeFocusItem() != first; ++i) player.Key(Qt::Key_Tab);
  player.Key(Qt::Key_Down);
  player.Key(Qt::Key_Space);
  EXPECT_EQ(Dish(player, eatSlimeJelly).Level(), 1);
}

// No text is cut off on these pages, in any language and layout.
TEST(SinScreens, LongTheTextsFitInAllLanguages) {
  for (const LanguageKind language :
       {LanguageKind::english, LanguageKind::japanese, LanguageKind::s_chinese}) {
    for (const bool isPhone : {false, true}) {
      Player player(isPhone ? QSize(1280, 661) : QSize(1280, 814));
      // Set before the life starts, and a new player is made for each pair of language and layout,
      // so that no text of an earlier round remains.
      player.process->settings->SetInt("language", LanguageId(language).Order);
      player.StartLife(isPhone);
      Main& game = player.game();
      game.S.purchasedNum_RubyItem[RubyItemKind::improvedAutoEatSlot] = 1;
      game.S.purchasedNum_RubyItem[RubyItemKind::enableCookInGluttony] = 1;
      // Four digits make the level texts long. This comes before Wake so that its Calculate
      // already counts these levels.
      for (const RoutineId kind : RoutineId::All()) game.SR.levels_ability[kind] = 1234;
      Wake(player, 2);
      game.S.timeFromLastAscend = 1e6;
      player.Theme("dark", isPhone);
      player.Click(MainTab(ElementKind::routine));
      for (const ElementKind page :
           {ElementKind::gluttony_routine, ElementKind::greed_routine, ElementKind::envy_ability}) {
        player.Click(Tab(page));
        player.Hover("pageTitle");
        const QString name = QString("sins-%1-%2-%3")
                                 .arg(isPhone ? "phone" : "pc")
                                 .arg(LanguageId(language).Order)
                                 .arg(ElementId(page).Order);
        player.Picture(name);
        if (page != ElementKind::envy_ability) player.Find(Text(OtherKind::Automation));
        // The names of the cut texts are joined and compared with an empty string, so a failure
        // lists them instead of merely giving a number.
        EXPECT_EQ(
            player.CutOff(page == ElementKind::envy_ability ? "habits" : "eating").join(", ").toStdString(),
            "")
            << name.toStdString();
      }
    }
  }
}
