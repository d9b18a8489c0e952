/*
 * Operates the habit and ritual pages through a Player that clicks, taps, hovers and presses keys
 * on items found by name. Apart from the two tests of the introduction, the tests start a life and
 * call LiveOn, which brings both rituals and rank 5. They often write to the game's save data
 * directly to reach a situation, and then have to wait until the game and the window have caught
 * up. Results are read from the game, from what can be seen, and from properties of the items;
 * pictures are taken on the way.
 */
#include <gtest/gtest.h>

#include <QQuickItem>

#include "engine/StoredSettings.h"
#include "game/Main.h"
#include "game/Process.h"
#include "game/resources/Resources.h"
#include "game/routines/DarkRitual.h"
#include "game/routines/Habits.h"
#include "game/routines/Routine.h"
#include "game/routines/Routines.h"
#include "game/routines/SacredRitual.h"
#include "game/save/Option.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/texts/Texts.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/LanguageKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/RoutineKind.h"
#include "kinds/generated/RubyItemKind.h"
#include "kinds/generated/TutorialKind.h"
#include "kinds/generated/UpgradeKind.h"
#include "support/window/Player.h"
#include "ui/routines/HabitPage.h"

namespace {

using enum RoutineKind;

// The state at the end of the first chapter: both rituals and some habits are released.
void LiveOn(Player& player) {
  // Can be called again in the same life, which a test does after a dark ritual to get the rank
  // back.
  Main& game = player.game();
  for (const UpgradeKind step : {UpgradeKind::study_in_church, UpgradeKind::darkMagicCircle,
                                 UpgradeKind::read_fire_spellbook, UpgradeKind::read_water_spellbook,
                                 UpgradeKind::read_wind_spellbook, UpgradeKind::read_earth_spellbook}) {
    // Written to both save documents, S and SR, as if the steps were done in this life, too.
    game.S.clearNum_upgrade[step] = game.SR.clearNum_upgrade[step] = 1;
  }
  // Counts for 110,000^1.1, about 351,000. Rank 5 is due from 341,000 and rank 6 from 1,365,000,
  // so the ritual gives rank 5 and with it five habits.
  game.S.current_resource[ResourceKind::exp] = 110'000;
  game.S.current_resource[ResourceKind::stamina] = 9;
  // JudgeRank depends on calculated effects, so the new experience has to go through the
  // calculation first.
  game.effectCalculator->Calculate();
  game.sacredRitual->JudgeRank();
  player.Wait(0.3);
}

// The name of a routine's row. With "+" or "-" at its end it names the button in that row.
QString Row(RoutineKind kind) { return "habit" + QString::number(RoutineId(kind).Order); }

}  // namespace

TEST(RitualScreens, HabitsCanBeAllocated) {
  Player player;
  player.StartLife();
  LiveOn(player);
  Routine& thanks = *(*player.game().routines)[basicSacredRitual1];
  player.Click(MainTab(ElementKind::routine));
  EXPECT_TRUE(player.Sees(Text(basicSacredRitual1)));
  EXPECT_FALSE(player.Sees(Text(basicSacredRitual2)));  // not learned yet
  const QString row = Row(basicSacredRitual1);
  player.Click(row + "+");
  player.Click(row + "+");
  EXPECT_EQ(thanks.AgentNum(), 2);
  player.Click(row + "-");
  EXPECT_EQ(thanks.AgentNum(), 1);
  EXPECT_EQ(player.Find(row)->property("row").value<HabitRow>().habits, "1");

  // Ten at once allocates as many as are free.
  player.Click("moreAtOnce");
  // One is already at work, so ten at once comes down to the four that are left.
  player.Click(row + "+");
  EXPECT_EQ(thanks.AgentNum(), 5);
  EXPECT_EQ(player.game().habits->RemainNum(), 0);
  player.Wait(13);
  player.Picture("habits-devotion");
  player.Wait(12);
  EXPECT_EQ(player.Find(row)->property("row").value<HabitRow>().level, "Lv 1");
  // Takes back the five habits, which the energy page needs below.
  player.Key(Qt::Key_R);
  EXPECT_EQ(thanks.AgentNum(), 0);

  player.Click(Tab(ElementKind::energy_routine));
  player.Hover(Text(staminaCap));
  EXPECT_TRUE(player.Sees("tooltip"));
  const auto& touched = player.game().popUp.Touched();
  EXPECT_EQ(touched.gains, std::vector<ResourceId>{ResourceKind::stamina});
  player.Picture("habits-energy");
  // Ten at once is still chosen, so this one click uses up the five free habits.
  player.Click(Row(staminaCap) + "+");
  EXPECT_EQ(player.game().habits->RemainNum(), 0);
  player.Click("callAllBack");
  EXPECT_EQ(player.game().habits->RemainNum(), 0);  // it asks: other pages lose theirs, too
  player.Click("confirm");
  EXPECT_EQ(player.game().habits->RemainNum(), 5);
}

TEST(RitualScreens, TheSacredRitualWarnsOfInkAboveTheLimit) {
  Player player;
  player.StartLife();
  LiveOn(player);
  Main& game = player.game();
  player.Click(MainTab(ElementKind::ritual));
  player.Hover("sacredRitual");
  EXPECT_FALSE(player.Sees("would be wasted"));
  // Two ranks below the rank that the experience is worth, so a ritual is due again and would give
  // 2 Ink. With Ink at its limit, neither fits.
  game.SR.rank -= 2;
  game.S.current_resource[ResourceKind::inspiration] = (*game.resources)[ResourceKind::inspiration].Max();
  player.Wait(0.2);
  EXPECT_TRUE(player.Sees("There is no room for 2 Ink. It would be wasted."));
  player.Picture("ritual-wasted-ink");
}

TEST(RitualScreens, TheDarkRitualShowsItsConsequencesAndGivesTalent) {
  Player player;
  player.StartLife();
  LiveOn(player);
  Main& game = player.game();
  for (const RoutineKind kind : {basicSacredRitual1, staminaCap}) game.SR.levels_ability[kind] = 7;
  game.habits->Plus(*(*game.routines)[staminaCap], 2);
  // Half of the hour that must pass between dark rituals, so a click on the ritual opens no
  // question.
  game.S.timeFromLastAscend = 1800;
  player.Wait(1.1);
  player.Click(MainTab(ElementKind::ritual));
  player.Picture("ritual-waiting");
  player.Click("darkRitual");
  EXPECT_FALSE(player.Sees("confirm"));  // it would take more than it gives

  game.S.timeFromLastAscend = 45'000;
  // A talent of 100 is far above the 5.3 that 45,000 seconds would give, so the page has to warn.
  // The old value is kept to undo this afterwards.
  const double talent = std::exchange(game.S.talentFactor, 100);
  player.Wait(1.1);
  EXPECT_TRUE(player.Sees("Your talent would fall"));
  EXPECT_FALSE(player.Find("darkRitual")->property("committing").toBool());
  game.S.talentFactor = talent;
  player.Wait(1.1);
  EXPECT_FALSE(player.Sees("Your talent would fall"));
  // The two routines have the same level, but prayer loses it and stamina keeps it, so they must
  // be in different lists.
  EXPECT_TRUE(
      player.Find("gone")->property("lines").toStringList().contains(Text(basicSacredRitual1) + " Lv 7"));
  EXPECT_TRUE(player.Find("stays")->property("lines").toStringList().contains(Text(staminaCap) + " Lv 7"));
  player.Picture("ritual-ready");
  player.Click("darkRitual");
  EXPECT_TRUE(player.Sees("Your other resources"));
  player.Picture("ritual-question");
  // Closing the question must leave everything as it was, so the ritual has to be clicked again
  // below.
  player.Click("close");
  EXPECT_EQ(game.S.darkritual_num, 0);

  player.Click("darkRitual");
  player.Click("confirm");
  EXPECT_EQ(game.S.darkritual_num, 1);
  player.Wait(0.1);
  EXPECT_TRUE(player.Sees("Rank 0"));
  player.Picture("ritual-after");
  // Exactly 45,000 seconds give 5.3125. The clock ran on while the pages were looked at, and each
  // second adds about 0.0001, which the tolerance covers.
  EXPECT_NEAR(game.S.talentFactor, 5.3125, 0.001);
}

TEST(RitualScreens, AfterADarkRitualTheHabitsOpenWithDevotion) {
  Player player;
  player.StartLife();
  LiveOn(player);
  Main& game = player.game();
  // Opens the warrior tab, so that a page other than devotion can be shown when the ritual
  // happens.
  game.SR.clearNum_upgrade[UpgradeKind::warrior_school] = 1;
  player.Wait(0.3);
  player.Click(MainTab(ElementKind::routine));
  player.Click(Tab(ElementKind::warrior_routine));
  // Sets the time on each call, because a ritual starts it anew and the next one would be refused.
  // It calls DoShallowAscend, which asks no question.
  const auto performDarkRitual = [&] {
    game.S.timeFromLastAscend = 45'000;
    game.darkRitual->DoShallowAscend();
    player.Wait(0.3);
  };
  performDarkRitual();
  EXPECT_FALSE(player.Sees(Row(basicSacredRitual1)));  // the open page stays open

  // Now the habit page isn't open during the ritual, and it starts with devotion when it is opened
  // next.
  player.Click(MainTab(ElementKind::ritual));
  performDarkRitual();
  player.Click(MainTab(ElementKind::routine));
  EXPECT_TRUE(player.Sees(Row(basicSacredRitual1)));
}

// With the Tab key, the arrows and the space bar.
TEST(RitualScreens, CanBeUsedByKeyboard) {
  Player player;
  player.StartLife();
  LiveOn(player);
  Main& game = player.game();
  // Presses the key until the item has the focus, at most 60 times, so that an item that can't be
  // reached fails the test instead of hanging it.
  const auto tabTo = [&](const QString& name, Qt::Key key = Qt::Key_Tab) {
    const QQuickItem* wanted = player.Find(name);
    for (int i = 0; i < 60 && player.view.activeFocusItem() != wanted; ++i) player.Key(key);
    EXPECT_EQ(player.view.activeFocusItem(), wanted) << name.toStdString();
  };
  tabTo(MainTab(ElementKind::main));
  tabTo(MainTab(ElementKind::routine), Qt::Key_Down);
  player.Key(Qt::Key_Space);
  tabTo(Row(basicSacredRitual1) + "+");
  // The focus alone brings up the tooltip, without the mouse.
  EXPECT_TRUE(player.Sees("tooltip"));
  player.Key(Qt::Key_Space);
  player.Key(Qt::Key_Space);
  EXPECT_EQ((*game.routines)[basicSacredRitual1]->AgentNum(), 2);
  // Left goes from plus to minus in the same row, and Down keeps to that column in the next row.
  player.Key(Qt::Key_Left);
  player.Key(Qt::Key_Space);
  EXPECT_EQ((*game.routines)[basicSacredRitual1]->AgentNum(), 1);
  player.Key(Qt::Key_Down);
  EXPECT_EQ(player.view.activeFocusItem(), player.Find(Row(advSacredRitual1) + "-"));
  // One of the five habits is at the first routine, which leaves four.
  player.Key(Qt::Key_A);  // all that are free
  EXPECT_EQ((*game.routines)[advSacredRitual1]->AgentNum(), 4);
  player.Picture("habits-keyboard");

  game.S.timeFromLastAscend = 3700;
  // The focus is in a row that Tab reached from the main tabs, so Tab has to come round to them
  // again.
  tabTo(MainTab(ElementKind::routine));
  tabTo(MainTab(ElementKind::ritual), Qt::Key_Up);
  player.Key(Qt::Key_Space);
  tabTo("darkRitual");
  player.Key(Qt::Key_Space);
  // Space on the ritual opened the question, and Return accepts it.
  player.Key(Qt::Key_Return);
  EXPECT_EQ(game.S.darkritual_num, 1);
}

// A digit key performs the dark ritual, and the sacred ritual can be automatic.
TEST(RitualScreens, RitualsCanBePerformedByShortcutOrAutomatically) {
  Player player;
  player.StartLife();
  Main& game = player.game();
  // The purchases are made before the waits that follow, in which they come into effect.
  game.S.purchasedNum_RubyItem[RubyItemKind::shortcutSlot] = 9;
  game.S.purchasedNum_RubyItem[RubyItemKind::autoSacredRitual] = 1;
  LiveOn(player);
  game.S.timeFromLastAscend = 3600;
  player.Wait(1.1);
  player.Click(MainTab(ElementKind::ritual));
  player.Hover("darkRitual");
  // Shift and a digit over the ritual puts it on that digit. Below, 3 alone brings up its question
  // from another page.
  player.Key(Qt::Key_3, Qt::ShiftModifier);
  player.Click(QString::fromStdString(Name(OptionId(OptionKind::autoSacredRitual))));
  player.Picture("ritual-automatic");
  EXPECT_TRUE(IsOn(game, OptionKind::autoSacredRitual));

  player.Click(MainTab(ElementKind::routine));
  player.Click(Tab(ElementKind::energy_routine));
  player.Key(Qt::Key_3);
  player.Click("confirm");
  EXPECT_EQ(game.S.darkritual_num, 1);
  EXPECT_EQ(game.SR.rank, 0);
  player.Wait(0.1);
  // The energy tab was open, but it is locked at rank 0, so the page falls back to devotion.
  EXPECT_TRUE(player.Find(Tab(ElementKind::sacredRitual_routine))->property("current").toBool());
  // The ritual took the experience. Once there is enough again, the automatic sacred ritual finds
  // it within about ten seconds and performs it without a click.
  game.S.current_resource[ResourceKind::exp] = 110'000;
  player.Wait(10.2);
  EXPECT_EQ(game.SR.rank, 5);
}

TEST(RitualScreens, TheMainTabIsMarkedWhenADarkRitualIsUseful) {
  Player player;
  player.StartLife();
  LiveOn(player);
  const auto isMarked = [&] { return player.Find(MainTab(ElementKind::ritual))->property("due").toBool(); };
  // Opening the page and leaving it gives a start without a mark.
  player.Click(MainTab(ElementKind::ritual));
  player.Click(MainTab(ElementKind::routine));
  EXPECT_FALSE(isMarked());
  player.game().S.timeFromLastAscend = 3600;
  // The mark isn't set at once but by a check about every ten seconds, so the test waits a little
  // longer than that, also to see that the mark doesn't come back.
  player.Wait(10.2);
  EXPECT_TRUE(isMarked());
  player.Click(MainTab(ElementKind::ritual));
  player.Click(MainTab(ElementKind::routine));
  player.Wait(10.2);
  EXPECT_FALSE(isMarked());  // the page was opened
}

// On the phone, tapping a row shows its tooltip, and its buttons act at once. A ritual needs two taps and a
// confirmation.
TEST(RitualScreens, CanBeUsedByTapsOnThePhone) {
  Player player({1280, 661});
  // The argument starts the life in the phone layout.
  player.StartLife(true);
  LiveOn(player);
  Main& game = player.game();
  player.Click(MainTab(ElementKind::routine));
  player.Click(Row(basicSacredRitual1) + "+");
  EXPECT_EQ((*game.routines)[basicSacredRitual1]->AgentNum(), 1);
  player.Click(Text(basicSacredRitual1));
  EXPECT_TRUE(player.Sees("tooltip"));
  player.Picture("habits-phone-tap");
  player.Click("pageTitle");

  game.S.timeFromLastAscend = 3700;
  player.Click(MainTab(ElementKind::ritual));
  // The first tap shows the commands, the second asks the question, and nothing happens before the
  // confirmation.
  player.Click("darkRitual");
  EXPECT_TRUE(player.Sees("commands"));
  player.Picture("ritual-phone-tap");
  player.Click("darkRitual");
  player.Click("confirm");
  EXPECT_EQ(game.S.darkritual_num, 1);
}

// No text is cut off on these pages, in any language and layout.
TEST(RitualScreens, LongTheTextsFitInAllLanguages) {
  // Moves the mouse to the title first, so that no tooltip covers the page. The part of the window
  // to search follows from the name of the picture: "rites-ritual-pc-1" contains "ritual",
  // "rites-devotion-pc-1" doesn't. The texts found are joined, so that a failure names them.
  const auto expectRoom = [](Player& player, const QString& page) {
    player.Hover("pageTitle");
    player.Picture(page);
    const QString cutOff = player.CutOff(page.contains("ritual") ? "rituals" : "habits").join(", ");
    EXPECT_EQ(cutOff.toStdString(), "") << page.toStdString();
  };
  for (const LanguageKind language :
       {LanguageKind::english, LanguageKind::japanese, LanguageKind::s_chinese}) {
    for (const bool isPhone : {false, true}) {
      Player player(isPhone ? QSize(1280, 661) : QSize(1280, 814));
      // Has to be set before the life starts, so that the pages are built in this language.
      player.process->settings->SetInt("language", LanguageId(language).Order);
      player.StartLife(isPhone);
      LiveOn(player);
      Main& game = player.game();
      // Levels with three digits make the rows longer than they are early in the game.
      for (const RoutineKind kind : {basicSacredRitual1, advSacredRitual1, staminaCap, fireCap, fireRegen})
        game.SR.levels_ability[kind] = 142;
      for (const RoutineKind kind : {basicSacredRitual1, staminaCap})
        game.habits->Plus(*(*game.routines)[kind], 2);
      // Long enough for the ritual to be ready, so that its page and its question show their full
      // texts.
      game.S.timeFromLastAscend = 45'000;
      player.Theme("dark", isPhone);
      player.Wait(5);  // until the toasts are gone

      const QString name = QString("%1-%2").arg(isPhone ? "phone" : "pc").arg(LanguageId(language).Order);
      player.Click(MainTab(ElementKind::routine));
      expectRoom(player, "rites-devotion-" + name);
      player.Click(Tab(ElementKind::energy_routine));
      expectRoom(player, "rites-energy-" + name);
      player.Click(MainTab(ElementKind::ritual));
      expectRoom(player, "rites-ritual-" + name);
      game.darkRitual->DoShallowAscendWithWindow();
      player.Wait(0.2);
      player.Picture("rites-question-" + name);
      player.Click("confirm");
      player.Wait(0.8);
      player.Picture("rites-moment-" + name);
    }
  }
}

// The introduction has three pages. Holding Shift skips their fade-in.
TEST(RitualScreens, LongTheIntroductionFitsInAllLanguages) {
  for (const LanguageId language : LanguageId::All()) {
    if (language == LanguageKind::none) continue;
    Player player;
    player.process->settings->SetInt("language", language.Order);
    player.process->LoadScene(SceneKind::Generated, {});
    // The opening text fades in for about a second, and until then clicks on it are ignored.
    player.Wait(1.3);
    player.Click("continueStory");
    for (const TutorialKind page : {TutorialKind::introduction_story1, TutorialKind::introduction_story2,
                                    TutorialKind::introduction_story3}) {
      const QQuickItem* words = player.Find("introText");
      EXPECT_EQ(words->property("text").toString(), QString::fromStdString(Name(TutorialId(page))));
      EXPECT_FALSE(player.Sees("continueStory"));  // a click during the fade-in does nothing
      player.Wait(1.1);
      // The lower edge of an item in the coordinates of the window, where y grows downwards. The
      // text must end above the top of the button.
      const auto below = [](const QQuickItem* item) { return item->mapToScene({0, item->height()}).y(); };
      EXPECT_LT(below(words), player.Find("continueStory")->mapToScene({0, 0}).y());
      player.Picture(QString("story-%1-%2").arg(language.Order).arg(TutorialId(page).Order));
      player.Click("continueStory");
    }
    // After the third page comes a question.
    EXPECT_TRUE(player.Sees("confirm"));
  }
}

TEST(RitualScreens, TheIntroductionCanBeSkipped) {
  Player player;
  player.process->LoadScene(SceneKind::Generated, {});
  player.Wait(1.3);
  // Four clicks: one for the opening and one for each of the three pages. With Shift held no wait
  // is needed between them.
  for (int page = 0; page < 4; ++page) player.Click("continueStory", Qt::LeftButton, Qt::ShiftModifier);
  EXPECT_TRUE(player.Sees("confirm"));
}

TEST(RitualScreens, ADarkRitualClosesOnlyTabsThatItLocks) {
  Player player;
  player.StartLife();
  player.game().S.clearNum_upgrade[UpgradeKind::awakenSloth_sin] = 1;
  for (const auto& [tab, staysOpen] :
       {std::pair(ElementKind::parent_sloth, true), {ElementKind::energy_routine, false}}) {
    // Needed for each tab, because the ritual of the round before took the rank, and the energy
    // tab can't be opened without it.
    LiveOn(player);
    player.Click(MainTab(ElementKind::routine));
    player.Click(Tab(tab));
    player.game().S.timeFromLastAscend = 3600;
    player.game().darkRitual->DoShallowAscend();
    player.Wait(0.2);
    EXPECT_EQ(player.Find(Tab(tab))->property("current").toBool(), staysOpen);
  }
}

TEST(RitualScreens, AHeldReturnKeyDoesntConfirmAQuestion) {
  Player player;
  player.StartLife();
  LiveOn(player);
  player.game().S.timeFromLastAscend = 3700;
  player.Click(MainTab(ElementKind::ritual));
  player.Click("darkRitual");
  // The last argument marks the press as an automatic repetition, as it comes from a key that is
  // held down.
  QKeyEvent repeat(QEvent::KeyPress, Qt::Key_Return, Qt::NoModifier, {}, true);
  QCoreApplication::sendEvent(&player.view, &repeat);
  ASSERT_TRUE(player.Sees("confirm"));
  // With the focus on "close", a fresh press of Return refuses the ritual instead of confirming
  // it.
  player.Find("close")->forceActiveFocus(Qt::TabFocusReason);
  player.Key(Qt::Key_Return);
  EXPECT_FALSE(player.Sees("confirm"));
  EXPECT_EQ(player.game().S.darkritual_num, 0);
}
