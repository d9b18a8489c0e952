/*
 * Plays the alchemy page in a window by clicking, typing and hovering, then checks both what is
 * shown and what the save holds. An Alchemist starts a life with the element unlocked and opens
 * the page, and a test goes on from there, at times writing straight to the save to reach a state
 * quickly. The game follows such changes as time passes, so many steps need a wait before the
 * check. The last test goes through both layouts and three languages and looks for text that is
 * cut off.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <QQuickItem>
#include <QTest>

#include "engine/StoredSettings.h"
#include "game/alchemy/Alchemy.h"
#include "game/Main.h"
#include "game/pages/Pins.h"
#include "game/pages/ReadElement.h"
#include "game/Process.h"
#include "game/save/Option.h"
#include "game/sloth/Sloth.h"
#include "game/stats/Stats.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/LanguageKind.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/PermanentResourceKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/RubyItemKind.h"
#include "kinds/generated/SingleEffectKind.h"
#include "kinds/generated/SlothKind.h"
#include "kinds/generated/StatusKind.h"
#include "kinds/generated/TarotKind.h"
#include "kinds/generated/UpgradeKind.h"
#include "support/window/Player.h"

namespace {

using enum ResourceKind;

// Controls of a resource are named by a prefix and the number of the kind, so "keep" with weed
// gives the limit field in the weed's row.
QString Of(const char* control, ResourceKind resource) { return control + QString::number(int(resource)); }

// The language is stored before StartLife so that the life begins with it. The unlocks and
// purchases come before the wait and the clicks on the tabs, which need the two elements unlocked.
struct Alchemist : Player {
  explicit Alchemist(bool mobile = false, LanguageKind language = LanguageKind::english)
      : Player(mobile ? QSize(1280, 661) : QSize(1280, 814)) {
    process->settings->SetInt("language", int(language));
    StartLife(mobile);
    Save& S = game().S;
    S.clearNum_upgrade[UpgradeKind::awakenSloth_sin] = 1;
    S.purchasedNum_RubyItem[RubyItemKind::alchemyImprovedAddAllIngredients] = 1;
    // These come on top of the plate owned from the start, so the indexes 0 to 7 can be chosen.
    S.purchasedNum_RubyItem[RubyItemKind::orbTemplate] = 7;
    S.purchasedNum_RubyItem[RubyItemKind::shortcutSlot] = 3;
    // Bread isn't among these, and the first test relies on that: an undiscovered ingredient has
    // no row and isn't switched on with the rest.
    for (const ResourceKind each : {weed, flower, herb, wheat, medicine}) S.discover_resource[each] = true;
    game().SR.unlocked_element[ElementKind::routine] = game().SR.unlocked_element[ElementKind::alchemy] =
        true;
    Wait(1.2);
    Click(MainTab(ElementKind::routine));
    Click(Tab(ElementKind::alchemy));
  }

  Alchemy& alchemy() { return *game().alchemy; }
  AlchemySave& saved() { return game().S.alchemySave; }
  QString Says(const QString& name) { return Find(name)->property("text").toString(); }
  // Both saves are copied before the new life starts, so it goes on from the present state. The
  // layout is the desktop one, whatever the player was built with.
  void Reload() { StartLife(false, {std::make_shared<Save>(game().S), std::make_shared<SaveR>(game().SR)}); }
  void GiveDust(double amount) {
    for (const OrbTypeId colour : OrbColours) saved().dustContainer.dusts[colour].value = amount;
  }
};

}  // namespace

TEST(AlchemyScreen, IngredientsCanBeSwitchedLimitedAndPinned) {
  Alchemist player;
  Pot& pot = player.alchemy().pot;
  EXPECT_FALSE(player.Sees(Of("ingredient", bread)));
  player.Click("allOn");
  // Switching all on asks first and changes nothing before the confirmation, while switching all
  // off acts at once.
  EXPECT_FALSE(pot.GetAutoAdd(weed));
  player.Click("confirm");
  EXPECT_TRUE(pot.GetAutoAdd(weed));
  EXPECT_FALSE(pot.GetAutoAdd(bread));
  player.Click("allOff");
  EXPECT_FALSE(pot.GetAutoAdd(weed));

  // 4.5 ends as 4, and the negative number and the one with a letter leave that 4 in place. Ctrl+A
  // selects the old text so that the typing replaces it.
  for (const char* typed : {"4.5", "-3", "5q"}) {
    player.Click(Of("keep", weed));
    player.Key(Qt::Key_A, Qt::ControlModifier);
    player.Type(typed);
    player.Key(Qt::Key_Return);
    EXPECT_EQ(player.Says(Of("keep", weed)), "4") << typed;
  }
  player.game().S.current_resource[weed] = 10;
  player.Click(Of("add", weed));
  // The pot is filled once a second, so the wait is a little longer. The limit holds back four of
  // the ten weed; the six that go in make 180, or 30 each.
  player.Wait(1.2);
  EXPECT_EQ(player.Says("prediction"), "Mix score : 180");

  player.Click(Of("ingredient", medicine), Qt::RightButton);
  EXPECT_LT(player.Middle(Of("ingredient", medicine)).y(), player.Middle(Of("ingredient", weed)).y());
  // The pin of this list is separate: the row has moved up, yet PinPlace finds no place for the
  // resource.
  EXPECT_EQ(PinPlace(player.game(), ResourceId(medicine)), -1);
  for (const ResourceKind each : {medicine, weed, medicine})  // the last one pinned is on top
    player.Click(Of("ingredient", each), Qt::RightButton);
  EXPECT_LT(player.Middle(Of("ingredient", medicine)).y(), player.Middle(Of("ingredient", weed)).y());
  player.Click("option" + QString::number(int(OptionKind::addAllIngredientsWhenReincarnate)));
  EXPECT_TRUE(IsOn(player.game(), OptionKind::addAllIngredientsWhenReincarnate));

  player.Click(MainTab(ElementKind::main));
  player.Hover(Text(weed));
  EXPECT_TRUE(player.Sees("Alchemy pot (all above 4, each second)"));
}

TEST(AlchemyScreen, OrbsAreTransmutedPlacedAndSmashed) {
  Alchemist player;
  const auto tabHasDot = [&] { return player.game().readContainer->ToShow(ElementKind::alchemy); };
  EXPECT_TRUE(tabHasDot());
  player.Click("transmute");  // which points at it too
  EXPECT_FALSE(tabHasDot());
  EXPECT_EQ(player.saved().transmutatedNum, 0);
  // The first three extra orbs cost 100, 200 and 300, so 600 lets the offer come up three times.
  // Two are bought and the third is declined.
  player.game().S.value_PermanentResource_act[PermanentResourceKind::premiumCurrency] = 600;
  player.game().S.current_resource[medicine] = 1e6;
  player.Click(Of("add", medicine));
  player.Wait(1.2);
  EXPECT_TRUE(player.Sees("rank VII to XI"));

  player.Click("transmute");
  player.Wait(0.2);
  player.Click("place2");
  player.Click("nextPlate");  // the choice was for the other plate
  player.Click("confirmOrb");
  // With a place chosen, confirmOrb opens a question. No open window therefore shows that the
  // choice didn't carry over to the next plate.
  EXPECT_TRUE(player.game().windows.Open().empty());
  player.Click("previousPlate");
  player.Click("confirmOrb");
  player.Click("confirm");
  const Orb first = player.alchemy().templates.Plate()[2];
  ASSERT_FALSE(IsEmpty(first));
  player.Picture("alchemy-offer");
  // A click outside must not close the offer, since declining it empties the pot.
  QTest::mouseClick(&player.view, Qt::LeftButton, {}, {640, 790});  // beside the offer
  player.Wait(0.2);
  EXPECT_TRUE(player.Sees("5 left"));

  player.Click("confirm");
  player.Wait(1.1);  // the first orb may itself raise the dust
  player.Click("orb2");
  // The replaced orb becomes dust of its own colour: ten for each rank and twenty more, times the
  // dust stat. A total rank of 9 gives 110 at a factor of 1.
  const double dust =
      (10 * TotalRank(first) + 20) * player.game().stats->MulValue(SingleEffectKind::dust_get_amount);
  EXPECT_THAT(player.Says("explanation").toStdString(),
              testing::EndsWith("dust : " + player.game().numbers.tDigit(dust)));
  player.Click("confirmOrb");
  player.Click("confirm");
  EXPECT_EQ(player.saved().dustContainer.dusts[first.type].value, dust);

  player.Click("confirm");
  player.Wait(0.2);
  player.Click("orb5");
  player.Click("confirmOrb");
  player.Click("confirm");
  player.Key(Qt::Key_Escape);  // declines the fourth
  player.Click("potView");
  EXPECT_EQ(player.saved().transmutatedNum, 3);
  // The cooldown is 72000 seconds, or twenty hours, and a second may pass before the text is read.
  EXPECT_THAT(player.Says("cooldown").toStdString(), testing::AnyOf("20:00:00", "19:59:59"));
  EXPECT_EQ(player.Says("prediction"), "Mix score : 0");
}

TEST(AlchemyScreen, PlatesAreSwitchedByButtonShortcutAndQueueAlsoAfterAReload) {
  Alchemist player;
  player.Click("plateView");
  // Ctrl and click names a plate instead of switching to it, hence the index of 0 below.
  player.Click("orbTemplate2", Qt::LeftButton, Qt::ControlModifier);
  player.Type("Sundays");
  player.Click("confirm");
  EXPECT_EQ(player.alchemy().templates.CurrentIndex(), 0);
  player.Hover("orbTemplate2");
  EXPECT_TRUE(player.Sees("Sundays"));
  // Ties key 1 to the plate under the pointer, number 2. Q does the same for the sloth's queue
  // with plate 4, and both are used only after the reload.
  player.Key(Qt::Key_1, Qt::ShiftModifier);
  player.Click("orbTemplate1");
  EXPECT_EQ(player.alchemy().templates.CurrentIndex(), 1);
  player.Hover("orbTemplate4");
  player.Key(Qt::Key_Q);

  player.Reload();
  EXPECT_EQ(player.alchemy().templates.CurrentIndex(), 1);
  player.Key(Qt::Key_1);
  EXPECT_EQ(player.alchemy().templates.CurrentIndex(), 2);
  player.game().sloth->ProperQueue({SlothKind::orbTemplate, 4}).SetEnabled(true);
  player.Wait(0.3);
  EXPECT_EQ(player.alchemy().templates.CurrentIndex(), 4);
}

TEST(AlchemyScreen, ATarotCardGivesWhatItsTooltipShows) {
  Alchemist player;
  // Ten picks of a tier release the next one, so at nine a single paid pick brings up the second
  // tier.
  player.saved().tarotsave.flippedCounts[0] = 9;
  player.Click("tarotView");
  EXPECT_FALSE(player.Sees("deal2"));
  player.Click("deal1");
  player.Click("side0");  // no dust
  player.GiveDust(1e4);
  player.saved().tarotsave.tarotSelection.dealtCards[1].id = TarotKind::TheTower;
  player.saved().tarotsave.tarotSelection.dealtCards[1].isPositive = false;
  // Sides are numbered two to a card, the dealt side first, so side3 is the other side of card 1.
  // The Tower lies reversed, which makes its other side the upright one.
  player.Hover("side3");
  EXPECT_TRUE(player.Sees("XVI. The Tower (upright)"));
  EXPECT_TRUE(player.Sees("+0.4%"));
  player.Click("side3");
  player.Wait(1.1);
  EXPECT_DOUBLE_EQ(player.game().stats->MulValue(SingleEffectKind::mix_score), 1.004);
  EXPECT_TRUE(player.Sees("1/5"));
  player.Hover("effects");
  EXPECT_TRUE(player.Sees("+0.4%"));

  player.Hover("deal2");
  EXPECT_TRUE(player.Sees("x2.22"));
  player.Click("deal2");
  EXPECT_FALSE(player.Sees("card0"));
  player.Click("confirm");
  player.Wait(0.2);
  player.Click("side4");
  EXPECT_EQ(player.saved().tarotsave.flippedCounts[1], 1);
}

TEST(AlchemyScreen, TheMarksHaveTooltips) {
  Alchemist player;
  player.GiveDust(70);
  // An orb without effects still gives the bonus of its colour, here the 50% attack checked below.
  player.alchemy().templates.SetOrb(0, {OrbType::red, {}});
  const auto tells = [&](const char* mark, const char* text) {
    player.Hover(mark);
    EXPECT_TRUE(player.Sees(text)) << mark;
  };
  tells("dusts", "Green dust : 70");
  tells("dusts", "Orbs that you smash become dust.");
  player.Picture("alchemy-dusts");
  tells("helpAlchemy", "Ingredients go into the pot");
  tells("helpIngredients", "Switch on what may go in");
  tells("helpPot", "With a mix score of five million");
  player.Click("tarotView");
  tells("helpTarot", "Three cards are dealt");
  player.Click("plateView");
  tells("effects", "Attack : +50.0%");
  tells("helpPlate", "One orb for each place");
  player.saved().plate.newOrb = {OrbType::blue, {}};
  player.Wait(0.2);
  // The pointer still rests on the help mark from the check before, so it has to leave for the
  // tooltip to open with the new text.
  player.Hover("dusts");
  tells("helpPlate", "Choose a place for the new orb: an orb");
}

TEST(AlchemyScreen, EverythingFitsInEveryLanguageAndLayout) {
  for (const bool mobile : {false, true}) {
    for (const LanguageKind language :
         {LanguageKind::english, LanguageKind::japanese, LanguageKind::s_chinese}) {
      Alchemist player(mobile, language);
      const auto look = [&](const char* view) {
        player.Theme("dark", language == LanguageKind::japanese);
        player.Wait(0.2);
        const QString name =
            QString("alchemy-%1-%2-%3").arg(view, mobile ? "phone" : "pc").arg(int(language));
        player.Picture(name);
        EXPECT_THAT(player.CutOff("alchemy"), testing::IsEmpty()) << name.toStdString();
      };
      double amount = 4e4;
      for (const ResourceKind each : {weed, herb, wheat, medicine}) {
        // Tripled before each use: 120000, 360000, 1080000 and 3240000.
        player.saved().pot.ingredients[each].AddedQuantity = amount *= 3;
        player.alchemy().pot.SetAutoAdd(each, true);
      }
      for (int place = 0; place < 4; ++place) {
        // Scores of 1e8, 1e10, 1e12 and 1e14 give orbs of rising rank. The drawn colour is
        // replaced so that the four places show four colours.
        Orb orb = CreateFromMix(player.game(), std::pow(100.0, place + 4));
        orb.type = OrbColours[static_cast<size_t>(place)];
        player.alchemy().templates.SetOrb(place, orb);
      }
      player.GiveDust(90);
      player.saved().tarotsave.flippedCounts[0] = player.saved().tarotsave.flippedCounts[1] = 10;

      // Chinese shows the pot while it cools, the other languages show it ready. It's set back to
      // zero afterwards because FirstTransmute needs a cooled pot.
      player.alchemy().pot.SetRemainTime(language == LanguageKind::s_chinese ? 30000 : 0);
      look("pot");
      player.alchemy().pot.SetRemainTime(0);
      player.Click("plateView");
      look("plate");
      player.alchemy().transmutation.FirstTransmute();
      player.Wait(0.2);
      player.Click("orb1");
      look("choice");
      player.Click("tarotView");
      look("pack");
      player.Click("deal1");
      look("cards");
      // The pictures above show 90 of each colour; the pick has to be affordable, so the dust is
      // raised first.
      player.GiveDust(1e4);
      player.Click("side1");
      if (mobile) player.Click("command0");  // the first tap only selects what has a tooltip
      EXPECT_EQ(player.alchemy().deck.CurrentCount(), 1);
    }
  }
}
