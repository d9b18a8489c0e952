/*
 * Checks how lists of prices and rewards behave in a running game: whether they can be paid, what
 * is left afterwards, how often they can be applied and what their texts show. A typical test puts
 * gold or rubies into a Purse, builds a DealingList with the small factory functions, and asks it
 * before or after applying it. Effects go to one fixed destination, from which their sum is read
 * back. The last test does the same for bulk prices, which pay for several levels at once.
 */
#include "game/dealings/Dealing.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <limits>
#include <random>

#include "game/equipment/DrawUniqueEquipment.h"
#include "game/equipment/UniqueEquipmentDealings.h"
#include "game/notices/Highlights.h"
#include "game/numbers/CalculateMethod.h"
#include "game/resources/BulkResourceDealings.h"
#include "game/resources/ResourceDealings.h"
#include "game/resources/Resources.h"
#include "game/Rewards.h"
#include "game/stats/EffectDealings.h"
#include "game/stats/EffectDealingSummary.h"
#include "kinds/generated/AllyKind.h"
#include "kinds/generated/DungeonKind.h"
#include "kinds/generated/EffectDealingSummaryKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/PermanentResourceKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/RubyItemKind.h"
#include "kinds/generated/SingleEffectKind.h"
#include "kinds/generated/VarnelKind.h"
#include "support/Game.h"

using ResourceKind::gold;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

constexpr double Infinity = std::numeric_limits<double>::infinity();
// Comparisons such as owned < price are false for NaN, so a check written that way would let it
// pass as paid. The cases below expect a refusal.
constexpr double NotANumber = std::numeric_limits<double>::quiet_NaN();

DealingPtr Gold(double amount) { return std::make_shared<CurrentResource_Dealing>(gold, amount); }
DealingPtr Ruby(double amount) {
  return std::make_shared<PermanentRsc_Dealing>(PermanentResourceKind::premiumCurrency, amount, false);
}
// The factor doesn't change this amount, but the iterations do: 3 gold with factor 7 and 3
// iterations cost 9.
DealingPtr Once(double amount) {
  const auto dealing = std::make_shared<CurrentResource_Dealing>(gold, amount);
  dealing->MultiplierWorks = false;
  return dealing;
}

struct Purse : Game {
  void Fill(double amount) { (*main->resources)[gold].SetValue(amount); }
  double Gold() const { return (*main->resources)[gold].GetValue(); }
  double& Rubies() { return main->S.value_PermanentResource_act[PermanentResourceKind::premiumCurrency]; }
  IEffectDealingSummary& Destination() {
    return (*main->effectDealings)[EffectDealingSummaryKind::instantAction];
  }
  // Applies the list without asking CanPurchase, so a test that depends on the answer has to ask
  // first.
  void Apply(const DealingList& list, double factor = 1, double iteration = 1) {
    list.Calculate(*main, Destination(), factor, iteration);
  }
};

}  // namespace

TEST(Dealings, APriceIsPaidCompletelyOrNotAtAll) {
  Purse game;
  struct Case {
    double owned;
    std::vector<DealingPtr> price;
    double factor, iteration;
    std::optional<double> left;  // nothing: it can't be paid
  };
  // With 15 gold, two prices of 10 are refused because together they need 20. Factor 0.001 turns a
  // price of 1 into 0.001 and leaves 9.999 of 10, while Once(-3) ignores it and leaves 7. Four
  // iterations of Once(-3) need 12, more than the 10 owned.
  for (const Case& each :
       std::vector<Case>{{10, {Gold(-10)}, 1, 1, 0},
                         {9.99, {Gold(-10)}, 1, 1, {}},
                         {15, {Gold(-10), Gold(-10)}, 1, 1, {}},  // either alone could be paid
                         {20, {Gold(-10), Ruby(0), Gold(-10)}, 1, 1, 0},
                         {5, {Gold(10), Gold(-10)}, 1, 1, {}},  // the reward can't be used to pay the price
                         {10, {Gold(-1)}, 0.001, 1, 9.999},
                         {0, {Gold(-1)}, 0.001, 1, {}},
                         {10, {Once(-3)}, 0.001, 1, 7},
                         {10, {Once(-3)}, 7, 3, 1},
                         {10, {Once(-3)}, 7, 4, {}},
                         {10, {Gold(-Infinity)}, 1, 1, {}},
                         {10, {Gold(NotANumber)}, 1, 1, {}},
                         {10, {Gold(-1), Gold(NotANumber)}, 1, 1, {}},
                         {10, {}, 1, 1, 10}}) {
    const DealingList price(each.price);
    game.Fill(each.owned);
    ASSERT_EQ(price.CanPurchase(*game, each.factor, each.iteration), each.left.has_value())
        << each.owned << ", " << price.ProgressDetail(*game, each.factor, " and ");
    if (!each.left) continue;
    game.Apply(price, each.factor, each.iteration);
    EXPECT_DOUBLE_EQ(game.Gold(), *each.left);
  }
}

// 5000 payments of 0.001 make 5. The tolerance allows for rounding errors that add up, but not for
// payments that are lost because they are small.
TEST(Dealings, ManySmallPaymentsAddUpToThePrice) {
  Purse game;
  const DealingList price({Gold(-1)});
  game.Fill(10);
  for (int i = 0; i < 5000; ++i) game.Apply(price, 0.001);
  EXPECT_NEAR(game.Gold(), 5, 1e-9);
}

// With random numbers: exactly as many as HowManyCanPurchase_Min says can be paid.
TEST(Dealings, ThePurchasableNumberIsExact) {
  Purse game;
  std::mt19937 random(7);
  std::uniform_real_distribution<double> exponent(-6, 18);
  // Gives numbers from 0.1 to about 1e18. A tiny power is rounded to 0, and the added 0.1 keeps it
  // from becoming a price of nothing.
  const auto number = [&] { return std::round(std::pow(10, exponent(random)) * 10) / 10 + 0.1; };
  for (int i = 0; i < 2000; ++i) {
    const double price = number();
    std::vector<DealingPtr> prices{Ruby(-price)};
    if (i % 2) prices.push_back(Ruby(-price / 3));
    const DealingList list(prices);
    // Every third round owns exactly 0 to 6 times the first price, where a rounding error can tip
    // the result. Odd rounds add a second price of a third: round 9 owns 2 prices and needs 4/3
    // each time, which makes 1.5, so it can pay once.
    game.Rubies() = i % 3 ? number() : price * (i % 7);
    const double times = std::floor(list.HowManyCanPurchase_Min(*game, 1));
    EXPECT_TRUE(times < 1 || list.CanPurchase(*game, 1, times)) << game.Rubies() << " / " << price;
    // Asks for two more, so a count that is one too low still passes. From 1e9 on, this side isn't
    // checked.
    EXPECT_FALSE(times < 1e9 && list.CanPurchase(*game, 1, times + 2)) << game.Rubies() << " / " << price;
  }
}

TEST(Dealings, HowOftenAListCanBeApplied) {
  Purse game;
  game.Fill(10);  // of 15
  // An empty list has no limit, which is expressed by the largest 32-bit int.
  EXPECT_EQ(DealingList().HowManyCanPurchase_Min(*game, 1), 2147483647);
  EXPECT_EQ(DealingList({Gold(-3), Ruby(0)}).HowManyCanPurchase_Min(*game, 1), 10. / 3);
  EXPECT_EQ(DealingList({Gold(-3), Gold(-2)}).HowManyCanPurchase_Min(*game, 1), 2);
  // Counts with a full stock: 15 / 5 = 3, against 10 / 5 = 2 for the gold at hand. For a gain, as
  // in the next line, the free room decides: (15 - 10) / 2 = 2.5.
  EXPECT_EQ(DealingList({Gold(-3), Gold(-2)}).HowManyCanPurchaseIfMax(*game, 1), 3);
  EXPECT_EQ(DealingList({Gold(2)}).HowManyCanPurchase_Min(*game, 1), 2.5);
  EXPECT_EQ(DealingList({Gold(NotANumber), Gold(-1)}).HowManyCanPurchase_Min(*game, 1), 0);
}

TEST(Dealings, ARewardIsCompletedWhenNothingIsLeftToGain) {
  Purse game;
  const auto isCompleted = [&](DealingPtr reward) {
    return DealingList({std::move(reward)}).EffectIsCompleted(*game);
  };
  game.Fill(15);
  EXPECT_TRUE(isCompleted(Gold(1)));
  // With false as the last argument, a full stock doesn't complete the same gain.
  EXPECT_FALSE(isCompleted(std::make_shared<CurrentResource_Dealing>(gold, 1, true, true, false)));
  EXPECT_TRUE(isCompleted(std::make_shared<Exp_Dealing>(1)));
  EXPECT_FALSE(isCompleted(std::make_shared<ExpNotStopDealing>(1)));
  game.Fill(14);
  EXPECT_FALSE(isCompleted(Gold(1)));
  // One unfinished part keeps the whole list open, here the gold, which has room for 1 more.
  EXPECT_FALSE(DealingList({Gold(1), std::make_shared<Exp_Dealing>(1)}).EffectIsCompleted(*game));
}

TEST(Dealings, EffectsAreAppliedAgainAfterALoadAsLongAsTheyLast) {
  Purse game;
  // Permanent effects add 1 and the others 100, so the sum tells how often each sort was applied.
  const auto luck = [](bool permanent) {
    return std::make_shared<LevelEffect_Dealing>(SingleEffectKind::luck, StatsType::Additive,
                                                 permanent ? 1 : 100, permanent);
  };
  const DealingList reward({luck(true), luck(false), Gold(5)});
  const auto granted = [&] {
    return game.Destination().GetValue(EffectKind::Single(SingleEffectKind::luck), StatsType::Additive);
  };
  game.Fill(0);
  using Replay = Normal_Dealing::Replay;
  // ThePast repeats only the permanent effect: 3 * 1 = 3. ThisRun repeats only the other one: 2 *
  // 100 more make 203. Without this argument both are repeated, 203 + 101 = 304. The gold is not
  // given again by any of them.
  reward.CalculateInThePast(*game, game.Destination(), 3, Replay::ThePast);
  EXPECT_EQ(granted(), 3);
  reward.CalculateInThePast(*game, game.Destination(), 2, Replay::ThisRun);
  EXPECT_EQ(granted(), 203);
  reward.CalculateInThePast(*game, game.Destination(), 1);
  EXPECT_EQ(granted(), 304);
  EXPECT_EQ(game.Gold(), 0);
  // The counterpart of the calls above: it gives the gold and leaves the effects as they are.
  reward.CalculateOnlyMemoryThings(*game, game.Destination(), 1);
  EXPECT_EQ(granted(), 304);
  EXPECT_EQ(game.Gold(), 5);
}

TEST(Dealings, ARewardThatCannotBeGivenCostsNothing) {
  Purse game;
  game->S.purchasedNum_RubyItem[RubyItemKind::uniqueEquipmentInventory] = -100;  // no place for any
  const DealingPtr rewards[] = {KillATitanAll_Dealing(EnemyId(1)),
                                UniqueEquipmentGetDealing(UniqueEquipmentDraw::Rare, true),
                                UniqueEquipmentCustomGetDealing(UniqueEquipmentNameId(1))};
  for (const DealingPtr& reward : rewards) EXPECT_FALSE(reward->CanPurchase(*game, 1));

  const DealingPtr summoning = Summon_Dealing(AllyKind::mimic);
  ASSERT_TRUE(summoning->CanPurchase(*game, 1));
  game.Apply(DealingList({summoning}));
  EXPECT_TRUE(game->S.obtained_ally[AllyKind::mimic]);
  EXPECT_TRUE(game->S.releasedLvUp_ally[AllyKind::mimic]);
}

TEST(Dealings, AlliesCanJoinAndLeave) {
  Purse game;
  const DealingList joins({Accompany_Dealing(true, AllyKind::mimic)});
  const DealingList leaves({Accompany_Dealing(false, AllyKind::mimic)});
  // Each answer depends on what the lines before have done: only an ally who is there can leave,
  // and only one who isn't can join.
  EXPECT_FALSE(leaves.CanPurchase(*game, 1));
  game.Apply(joins);
  EXPECT_TRUE(game->S.obtained_ally[AllyKind::mimic]);
  EXPECT_FALSE(joins.CanPurchase(*game, 1));
  game.Apply(leaves);
  EXPECT_FALSE(game->S.obtained_ally[AllyKind::mimic]);
}

TEST(Dealings, ResearchCanBePaidAndGained) {
  Purse game;
  double& known = game->S.research_ally[AllyKind::mimic];
  const auto research = [](double value) {
    return DealingList({std::make_shared<Research_Dealing>(AllyKind::mimic, value, true, true)});
  };
  // A gain of 0.5 isn't counted as a drop. The next one is 0.5 * 2 = 1 and counts as one drop with
  // an amount of 1, while the known research reaches 1.5.
  game.Apply(research(0.5));
  EXPECT_EQ(game->S.research_drop_count[AllyKind::mimic], 0);
  game.Apply(research(0.5), 2);
  EXPECT_EQ(known, 1.5);
  EXPECT_EQ(game->S.research_drop_count[AllyKind::mimic], 1);
  EXPECT_EQ(game->S.total_research_drop_amount[AllyKind::mimic], 1);
  EXPECT_FALSE(research(-2).CanPurchase(*game, 1));
  EXPECT_TRUE(research(-1.5).CanPurchase(*game, 1));
}

TEST(Dealings, AScenariosFirstClearAlsoCountsAsANewScenario) {
  Purse game;
  const DealingList clear({ClearVarnel_Dealing(VarnelKind::varnelA)});
  game.Apply(clear);
  game.Apply(clear);
  EXPECT_EQ(game->S.clearNum_varnel[VarnelKind::varnelA], 2);
  EXPECT_EQ(game->S.cleared_varnel_kind_num, 1);
  EXPECT_TRUE(game->S.cleared_varnel_in_this_run);
}

TEST(Dealings, TextsShowThePriceAndWhatIsOwned) {
  Purse game;
  game.Fill(7.9);
  // The last argument keeps this price out of the texts, but not out of the highlights, which is
  // why gold is expected three times there.
  const auto hidden = std::make_shared<CurrentResource_Dealing>(gold, -1, true, false);
  const DealingList price({hidden, Gold(-5), Gold(-1500)});
  // The 7.9 gold appear as 7: rounded up, the text would promise more than is owned.
  EXPECT_EQ(price.ProgressDetail(*game, 1, ", "), "Gold : -5 (7 / 15), Gold : -1.5K (7 / 15)");
  // CostDetail colours the lines that can't be paid and takes the lines before them into account.
  // In the second list, the first 5 of 7.9 gold leave too little for the other 5.
  EXPECT_THAT(
      price.CostDetail(*game, 1, "\n"),
      testing::MatchesRegex("Gold : -5 \\(7 / 15\\)\n<color=[^>]*>Gold : -1.5K \\(7 / 15\\)</color>"));
  // Each alone could be paid, but not both.
  EXPECT_THAT(DealingList({Gold(-5), Gold(-5)}).CostDetail(*game, 1, "\n"),
              testing::MatchesRegex("Gold : -5 .*\n<color=.*Gold : -5 .*</color>"));
  const DealingPtr silent = AnnouncementDealing(AnnouncementId(1));
  EXPECT_EQ(DealingList({Gold(1), silent}).ProgressDetail(*game, 1, "\n"), "Gold : 1 (7 / 15)");

  Highlights highlights;
  price.Highlight(*game, highlights, false);
  EXPECT_THAT(highlights.costs, ElementsAre(gold, gold, gold));

  game.Rubies() = 1234;
  const PermanentRsc_Dealing shown(PermanentResourceKind::premiumCurrency, 1500, true,
                                   PermanentRsc_Dealing::Format::Signed);
  EXPECT_THAT(shown.Detail(*game, 1), HasSubstr(" : +1,500"));
  EXPECT_THAT(shown.Detail(*game, 1), HasSubstr("1,234"));
}

TEST(BulkDealings, PayForSeveralLevelsAtOnce) {
  Purse game;
  game.Fill(10);
  const auto costs = [](double price) {
    return std::vector<BulkDealingPtr>{
        std::make_shared<CurrentResource_BulkDealing>(gold, price, true, true)};
  };
  EXPECT_EQ(GetMaxLevel(*game, costs(-3)), 3);
  // No prices mean 0 levels here, unlike an empty DealingList, which can be applied without limit.
  EXPECT_EQ(GetMaxLevel(*game, std::vector<BulkDealingPtr>{}), 0);
  const LinearMethod grows(0, 0, 1);  // 1, 2, 3, 4 ...
  // 1 + 2 + 3 + 4 = 10 uses up the gold after four levels. With 2 as the last argument the prices
  // double: 2 + 4 = 6 leaves 4, too little for the third price of 6.
  EXPECT_EQ(GetMaxLevel(*game, costs(-1), grows, 0, 1), 4);
  EXPECT_EQ(GetMaxLevel(*game, costs(-1), grows, 0, 2), 2);
  EXPECT_FALSE(CurrentResource_BulkDealing(gold, 50, true, true).CanPurchase(*game, 1));  // no room for it
  // Gold has one decimal. An amount that it would round to 0 shows its digits.
  for (const auto& [amount, text] :
       {std::pair(-0.0005, "-0.0005"), {0.01, "0.01"}, {-0.25, "-0.3"}, {2.0, "2"}})
    EXPECT_EQ(CurrentResource_BulkDealing(gold, amount, true, true).Detail(*game, 1),
              "Gold : " + std::string(text) + " (10 / 15)");

  auto& research = game->S.research_ally;
  // The research of the listed allies is added up: 10 + 3 is less than 15, but 10 + 10 is enough.
  // Payment follows the order of the list, so mimic gives its 10 first and You only the remaining
  // 5.
  const AnyResearchCost_BulkDealing any({AllyKind::mimic, AllyKind::You});
  research[AllyKind::mimic] = 10;
  research[AllyKind::You] = 3;
  EXPECT_FALSE(any.CanPurchase(*game, 15));
  research[AllyKind::You] = 10;
  ASSERT_TRUE(any.CanPurchase(*game, 15));
  any.Calculate(*game, game.Destination(), 15);
  EXPECT_EQ(research[AllyKind::mimic], 0);
  EXPECT_EQ(research[AllyKind::You], 5);
  EXPECT_THAT(any.Detail(*game, 1), HasSubstr("???"));
}
