/*
 * Checks how stocks of resources change: regeneration over time, the clamping of values, the
 * rounding of limits, the conversion of an excess and the effects of owning something. Grant
 * passes a reward through the effect dealings to the stats and then to the resources, and SetMax
 * uses it to bring a limit to a given number. The tests then change stocks through Resource or let
 * the game play, and compare the numbers.
 */
#include "game/resources/Resources.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <cmath>
#include <fstream>
#include <limits>

#include "game/stats/EffectDealings.h"
#include "game/stats/EffectDealingSummary.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/stats/Stats.h"
#include "kinds/generated/EffectDealingSummaryKind.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/SingleEffectKind.h"
#include "kinds/generated/UpgradeKind.h"
#include "support/Game.h"

using ResourceKind::destiny;
using ResourceKind::engagementRing;
using ResourceKind::envyUpgradePoint;
using ResourceKind::fate;
using ResourceKind::gold;
using ResourceKind::herb;
using ResourceKind::mp;
using ResourceKind::stamina;
using ResourceKind::weed;
using testing::HasSubstr;
using testing::Not;

namespace {

constexpr double Infinity = std::numeric_limits<double>::infinity();
constexpr double NotANumber = std::numeric_limits<double>::quiet_NaN();

// Applies a reward, and recalculates the stats.
void Grant(Game& game, const DealingPtr& reward) {
  reward->Calculate(*game, (*game->effectDealings)[EffectDealingSummaryKind::saved], 1);
  game->effectCalculator->Calculate();
  // A step of no time: the resources take over their new limits, but nothing regenerates.
  game->resources->GetProgress(0);
}

// Grants the difference between the wanted limit and the sum of the additive effects so far, so it
// can lower a limit as well as raise it. The result is exact as long as no multiplier acts on the
// limit.
void SetMax(Game& game, ResourceId kind, double max) {
  Grant(game, MaxResource_Dealing(
                  kind, max - game->stats->AddValue(MultipleEffectKind::m_resource_max, kind.Order)));
}

}  // namespace

TEST(Resources, RegenerateUpToTheirLimits) {
  Game game;
  for (ResourceKind kind : {stamina, mp, weed, herb}) Grant(game, RegenResource_Dealing(kind, 1));
  // A negative regeneration drains: the 5 gold lose 2 a second, so about 1 is left after two
  // seconds, and later the stock stops at 0.
  Grant(game, RegenResource_Dealing(gold, -2));
  (*game->resources)[gold].SetValue(5);
  // A resource is released by owning some of it, not by having a regeneration.
  EXPECT_FALSE((*game->resources)[herb].IsReleased());

  game.Play(2);
  EXPECT_NEAR((*game->resources)[herb].GetValue(), 2, 0.05);
  EXPECT_NEAR((*game->resources)[gold].GetValue(), 1, 0.1);
  EXPECT_TRUE((*game->resources)[herb].IsReleased());
  EXPECT_TRUE(game->S.discover_resource[herb] && game->SR.discover_resource[herb]);
  EXPECT_THAT(game.LogText(), HasSubstr("[ Unlock ] Herbs (Resource)"));

  game.Play(20);
  for (ResourceKind kind : {stamina, mp, weed, herb}) {
    EXPECT_EQ((*game->resources)[kind].GetValue(), (*game->resources)[kind].Max()) << ResourceId(kind).Name();
    EXPECT_GT((*game->resources)[kind].Max(), 0);
  }
  EXPECT_EQ((*game->resources)[gold].GetValue(), 0);

  game.Reload();
  game.Play(1);
  EXPECT_EQ((*game->resources)[stamina].GetValue(), (*game->resources)[stamina].Max());
  EXPECT_THAT(game.LogText(), Not(HasSubstr("Herb")));  // it was announced before
}

TEST(Resources, ValuesStayBetweenZeroAndTheLimit) {
  Game game;
  SetMax(game, gold, 100);
  Resource& purse = (*game->resources)[gold];
  struct Case {
    double before, add, after;
  };
  // The purse holds 100. A stock that is already above the limit, like 120, is neither raised nor
  // cut by adding, and adding NaN changes nothing.
  for (const Case& each : {Case{95, 10, 100},
                           {120, 10, 120},
                           {20, -30, 0},
                           {50, Infinity, 100},
                           {50, -Infinity, 0},
                           {50, NotANumber, 50},
                           {0, 0.1, 0.1}}) {
    purse.SetValue(each.before);
    purse.AddValue(each.add);
    EXPECT_EQ(purse.GetValue(), each.after) << each.before << " + " << each.add;
    // Subtracting a negative amount has to follow the same rules as adding, infinities and NaN
    // included.
    purse.SetValue(each.before);
    purse.SubValue(-each.add);
    EXPECT_EQ(purse.GetValue(), each.after) << each.before << " - -" << each.add;
  }
  // Setting a value directly also stops at 0 and turns NaN into 0, but it may exceed the limit, as
  // the row with 120 needs.
  purse.SetValue(-5);
  EXPECT_EQ(purse.GetValue(), 0);
  purse.SetValue(NotANumber);
  EXPECT_EQ(purse.GetValue(), 0);
  purse.SetValue(40);
  // 60 are missing, so three portions of 20 fill it. Portions of 0 would take forever.
  EXPECT_EQ(purse.HowManyUntilItGetsFull(20), 3);
  EXPECT_EQ(purse.HowManyUntilItGetsFull(0), Infinity);
}

TEST(Resources, LimitsAreRoundedDownAndConstantWithinAStep) {
  Game game;
  Resource& purse = (*game->resources)[gold];
  Resource& breath = (*game->resources)[stamina];  // an energy, which has one decimal
  // Rounded down to one decimal, 12.37 becomes 12.3.
  SetMax(game, stamina, 12.37);
  SetMax(game, gold, 100);
  EXPECT_EQ(breath.Max(), 12.3);
  EXPECT_EQ(purse.Max(), 100);

  const LevelEffect_Dealing fifteenPercent(MultipleEffectKind::m_resource_max, purse.kind.Order,
                                           StatsType::Multiplicative, 0.15, false);
  // Done without Grant, because Grant would update the resources at once. Here the stats change
  // first, and the limit has to wait for the next step of the game.
  fifteenPercent.Calculate(*game, (*game->effectDealings)[EffectDealingSummaryKind::saved], 1);
  game->effectCalculator->Calculate();
  EXPECT_EQ(purse.Max(), 100);
  game.Play(0.05);
  EXPECT_EQ(purse.Max(), 115);  // though 100 * 1.15 is a little less in binary
}

TEST(Resources, ExcessOfSomeBecomesAnotherResource) {
  Game game;
  SetMax(game, ResourceKind::sin, 10);
  SetMax(game, envyUpgradePoint, 5);
  (*game->resources)[ResourceKind::sin].AddValue(13);
  EXPECT_EQ((*game->resources)[envyUpgradePoint].GetValue(), 3);
  EXPECT_FALSE((*game->resources)[ResourceKind::sin].IsCompleted(true));  // the excess is still converted
  (*game->resources)[ResourceKind::sin].AddValue(13);
  // The sin was full, so all 13 were in excess, but 3 + 13 is cut to the limit of 5. With both
  // full, the sin counts as completed.
  EXPECT_EQ((*game->resources)[envyUpgradePoint].GetValue(), 5);
  EXPECT_TRUE((*game->resources)[ResourceKind::sin].IsCompleted(true));

  // Destiny becomes fate with the upgrade for it, a high enough limit, and the option.
  SetMax(game, destiny, 30000);
  SetMax(game, fate, 1000);
  Resource& full = (*game->resources)[destiny];
  full.SetValue(30000);
  // Fate is emptied first, so each call returns its own gain. Destiny is already full, so all of
  // the 70000 are in excess.
  const auto gained = [&] {
    (*game->resources)[fate].SetValue(0);
    full.AddValue(70000);
    return (*game->resources)[fate].GetValue();
  };
  EXPECT_EQ(gained(), 0);
  // Clears all upgrades, which includes the one for the conversion.
  for (UpgradeId id : UpgradeId::All()) game->S.clearNum_upgrade[id] = 100;
  game->S.options_isOn.assign(OptionId::Length, true);
  EXPECT_NEAR(gained(), game->stats->MulValue(SingleEffectKind::fate_conversion_efficiency), 1e-9);
  game->S.options_isOn[OptionId(OptionKind::enableFateConversion).Order] = false;
  EXPECT_EQ(gained(), 0);
}

TEST(Resources, AResourceCanHaveEffectsWhileItIsOwned) {
  Game shipped;
  const std::filesystem::path folder = shipped.folder / "content";
  // Works on a copy, so the additional table doesn't get into the shipped content.
  std::filesystem::copy(shipped.process->options.contentFolder, folder,
                        std::filesystem::copy_options::recursive);
  // The stream is a temporary that closes at the end of this statement, so the table is complete
  // on disk before the next Game loads the folder.
  std::ofstream(folder / "MasterData" / "Resource_Test.csv")
      << "Id,Name,Description,ToShow,IsEnergy,HaveSlider,ShouldCarryOver,FontSize,InitialMax,"
         "CurrentDecimalPoint,MaxDecimalPoint,RegenDecimalPoint,CurrentDealingDecimalPoint,"
         "MaxDealingDecimalPoint,RegenDealingDecimalPoint,FolderId,Effect,AlchemyWeight\n"
         "placeholder196,,,TRUE,FALSE,FALSE,FALSE,,100,0,0,2,1,0,2,etc,m_status:attack:2,0\n";
  Game game(folder);
  const auto attack = [&] {
    game->effectCalculator->Calculate();
    return game->stats->AddValue(MultipleEffectKind::m_status, 2);
  };
  const double before = attack();
  (*game->resources)[ResourceKind::placeholder196].SetValue(0.9);
  // Only whole units count: 0.9 gives nothing, and 3.9 gives 3 times the 2 from the table, which
  // makes 6.
  EXPECT_EQ(attack(), before);
  (*game->resources)[ResourceKind::placeholder196].SetValue(3.9);
  EXPECT_EQ(attack(), before + 6);
}
