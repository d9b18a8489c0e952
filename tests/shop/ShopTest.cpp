/*
 * Checks what is bought, given and used up in the shop: ruby items, chests, boosts, gifts, monthly
 * points and the luck bonus. The tests set amounts and counts directly in the save, let the real
 * objects act on them and then compare the balances. Slots from purchases reach the game through
 * its stats, so these are recalculated before they are read. Many tests end with a reload, which
 * shows what is permanent and that a reward isn't paid twice.
 */
#include "game/shop/RubyShop.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <cmath>
#include <limits>

#include "game/alchemy/Alchemy.h"
#include "game/content/MasterData.h"
#include "game/equipment/Chests.h"
#include "game/party/PartyTemplates.h"
#include "game/quests/Quests.h"
#include "game/routines/HabitAllocation.h"
#include "game/settings/Shortcuts.h"
#include "game/settings/ShortcutTemplates.h"
#include "game/shop/ConsumeItems.h"
#include "game/shop/LuckBonus.h"
#include "game/sloth/SlothTemplates.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/stats/Stats.h"
#include "kinds/ContainerId.h"
#include "kinds/generated/AllyKind.h"
#include "kinds/generated/DungeonKind.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/PermanentResourceKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/RubyItemKind.h"
#include "kinds/generated/SingleEffectKind.h"
#include "kinds/generated/SlotKind.h"
#include "support/Game.h"

using testing::HasSubstr;

namespace {

// A game with short ways to the shop. The helpers go through main at each call, so they work after
// a Reload, whereas a reference taken from them belongs to the game it came from.
struct Shop : Game {
  // Returns a reference, so a test can set an amount as well as read it.
  double& Have(PermanentResourceId kind) { return main->S.value_PermanentResource_act[kind]; }
  double& Rubies() { return Have(PermanentResourceKind::premiumCurrency); }
  RubyItem& Item(RubyItemId id) { return *main->rubyShop->Get(id); }
  ConsumeItem& Thing(PermanentResourceId kind) { return (*main->consumeItems)[kind]; }
  // Recalculates first, or purchases made since the last calculation would be missing.
  double Slots(SlotId slot) {
    main->effectCalculator->Calculate();
    return main->stats->Value(MultipleEffectKind::m_slot_num, slot.Order);
  }
};

}  // namespace

TEST(RubyShop, APurchaseTakesRubiesAndGivesTheItem) {
  Shop game;
  RubyItem& tea = game.Item(RubyItemKind::habitPowerUp);  // 200
  game.Rubies() = 599;
  // Five attempts with 599 rubies at 200 each: two succeed and leave 199, and the other three must
  // change nothing.
  for (int i = 0; i < 5; ++i) tea.Purchase();
  EXPECT_EQ(game.Rubies(), 199);
  EXPECT_EQ(game.Have(PermanentResourceKind::habitPowerUp), 2);
  EXPECT_EQ(tea.PurchasedNum(), 2);
  EXPECT_EQ(tea.PurchaseNumText(), "");
  EXPECT_FALSE(tea.Interactable());

  // It can be bought with the last ruby, but not beyond its limit.
  RubyItem& places = game.Item(RubyItemKind::partySlot);  // 10,000, three times
  // The number of slots before buying, since the checks below are about the three that are added.
  const double slots = game.Slots(SlotKind::partySlot);
  game.Rubies() = 9999;
  places.Purchase();
  EXPECT_EQ(places.PurchasedNum(), 0);
  game.Rubies() = 30000;
  for (int i = 0; i < 3; ++i) places.Purchase();
  EXPECT_EQ(game.Rubies(), 0);
  // There is enough money for a fourth, so only the limit of three can refuse it.
  game.Rubies() = 50000;
  places.Purchase();
  EXPECT_EQ(game.Rubies(), 50000);
  EXPECT_EQ(places.PurchaseNumText(), "3 / 3");
  EXPECT_EQ(game.Slots(SlotKind::partySlot), slots + 3);

  game.Reload();
  EXPECT_EQ(game.Slots(SlotKind::partySlot), slots + 3);
  EXPECT_EQ(game.Have(PermanentResourceKind::habitPowerUp), 2);  // things are given once
  EXPECT_TRUE(game.Item(RubyItemKind::partySlot).IsShown());
  // Every option is turned off first, so that hiding purchased items is the one that makes the
  // difference.
  game->S.options_isOn.assign(OptionId::Length, false);
  game->S.options_isOn[OptionId(OptionKind::hidePurchasedItem).Order] = true;
  EXPECT_FALSE(game.Item(RubyItemKind::partySlot).IsShown());

  // This item has no limit to show and 50,000 rubies are left, so neither limit nor price closes
  // it. At the largest int a further purchase couldn't be counted.
  game->S.purchasedNum_RubyItem[RubyItemKind::habitPowerUp] = std::numeric_limits<int>::max();
  EXPECT_FALSE(game.Item(RubyItemKind::habitPowerUp).Interactable());
}

TEST(RubyShop, AReleasedItemStaysOnOffer) {
  Shop game;
  game.Play(11);
  EXPECT_FALSE(game.Item(RubyItemKind::squadSlot).IsShown());
  game->S.clearNum_dungeon[DungeonKind::A1Dungeon3] = 1;
  game.Play(10);
  EXPECT_TRUE(game.Item(RubyItemKind::squadSlot).IsShown());
  // The condition no longer holds, yet the item stays: its release is remembered in the save and
  // not worked out again from the clears.
  game->S.clearNum_dungeon[DungeonKind::A1Dungeon3] = 0;
  game.Reload();
  EXPECT_TRUE(game.Item(RubyItemKind::squadSlot).IsShown());
}

TEST(RubyShop, HasEveryRubyItem) {
  Shop game;
  ContainerId<RubyItem, RubyItemId> goods;
  for (RubyItem& item : game->rubyShop->List()) goods.Add(item.info.RubyItemId, &item);
  using enum RubyItemKind;
  // Validate returns its complaints as text, so an empty string means that the list is complete.
  // The kinds in braces are the exceptions that the shop doesn't sell.
  EXPECT_EQ(goods.Validate("RubyShop", {nothing, autoEatSlot, autoExamineSlot}), "");
}

// Steps, scenarios and gifts give the same kinds of slots as the shop. Together they must not give more than
// the game has room for, or somebody would pay for nothing.
TEST(RubyShop, EverySlotThatIsSoldCanBeUsed) {
  Shop game;
  // Brings each step to its maximum, in the save and in SR, with as many entries in the list of
  // completions as the count says.
  for (const UpgradeActionMasterData& step : game->process.masterData->upgrades) {
    game->S.clearNum_upgrade[step.kind] = game->SR.clearNum_upgrade[step.kind] = step.MaxClearNum;
    game->S.clearNumOrdinal_upgrade[step.kind].list.assign(static_cast<size_t>(step.MaxClearNum), 1);
  }
  for (const VarnelId scenario : VarnelId::All())
    game->S.clearNum_varnel[scenario] = game->S.gotRewardNum_varnel[scenario] = 100;
  // Buys each item up to its limit. Items without a limit stay at 0, as there is no largest number
  // for them.
  for (const RubyItem& item : game->rubyShop->List())
    game->S.purchasedNum_RubyItem[item.info.RubyItemId] = item.info.MaxPurchaseNum.value_or(0);
  game.Reload();
  game.Thing(PermanentResourceKind::thankForSteam).Use();
  game.Thing(PermanentResourceKind::thankForMobile).Use();

  using enum SlotKind;
  // Each feature must offer as many slots as the stats grant, or some would be lost to a cap.
  // Habits have one slot more than the stats say.
  EXPECT_EQ(game->habitAllocation->SlotNum(), game.Slots(ahaSlot) + 1);
  EXPECT_EQ(game->shortcuts->UsableSlots(), game.Slots(shortcutSlot));
  EXPECT_EQ(game->shortcutTemplates->UsableCount(), game.Slots(shortcutTemplate));
  EXPECT_EQ(game->slothTemplates->UsableCount(), 10);
  EXPECT_EQ(game->alchemy->templates.Max(), game.Slots(orbTemplate));
  EXPECT_EQ(game->quests->board.QuestSlotNum(), game.Slots(questSlot));
  EXPECT_EQ(game->quests->squads.SquadSlotNum(), game.Slots(squadSlot));
  // Here the room is a constant, so it has to be at least as large as what is granted.
  EXPECT_GE(PartyTemplates::MaxCount, game.Slots(partyTemplate));
}

TEST(Chests, HaveTheSameContentsAfterALoad) {
  Shop game;
  const PermanentResourceId kinds[] = {PermanentResourceKind::bronzeChest, PermanentResourceKind::silverChest,
                                       PermanentResourceKind::goldChest};
  for (PermanentResourceId kind : kinds) game.Have(kind) = 100;
  const Save before = game->S;
  // Opens forty chests of each kind from the same starting save and returns the rubies found in
  // each, with the final amounts. The extra draws shift the random numbers shared with the rest of
  // the game. If both runs still agree, the contents depend on what is saved and not on those
  // numbers.
  const auto open = [&](int others) {
    game->S = before;
    std::vector<double> rubies;
    for (int i = 0; i < 40; ++i) {
      for (int j = 0; j < others; ++j) game.process->random.Value();  // the rest of the game draws too
      for (PermanentResourceId kind : kinds) {
        const double had = game.Rubies();
        game.Thing(kind).Use();
        rubies.push_back(game.Rubies() - had);
      }
      // Reloads after every tenth round, so the sequence has to continue from the save.
      if (i % 10 == 9) game.Reload();
    }
    return std::pair(rubies, std::vector(game->S.value_PermanentResource_act.begin(),
                                         game->S.value_PermanentResource_act.end()));
  };
  const auto first = open(0);
  EXPECT_EQ(open(7), first);

  const auto& found = first.first;
  for (size_t i = 0; i < found.size(); ++i) {
    // The kinds are opened in the order bronze, silver, gold, so i % 3 gives the scale 1, 10 or
    // 100. Bronze holds 10 to 50 rubies, silver 100 to 500 and gold 1000 to 5000.
    const double scale = std::pow(10, i % 3);
    EXPECT_GE(found[i], 10 * scale);
    EXPECT_LE(found[i], 50 * scale);
  }
  EXPECT_EQ(game->S.gold_chest_opened_num, 40);
  EXPECT_EQ(game->S.bronze_chest_opened_num, 40);
  EXPECT_GT(game.Have(PermanentResourceKind::habitPowerUp), 10);
  // Chests come out of chests, but forty were opened of each.
  EXPECT_GE(game.Have(PermanentResourceKind::goldChest), 60);
  EXPECT_LT(game.Have(PermanentResourceKind::goldChest), 70);
}

TEST(ConsumeItems, ABoostLastsAnHourOfPlay) {
  Shop game;
  // Recalculates before reading, because a boost reaches the drop amount through the stats.
  const auto drops = [&] {
    game->effectCalculator->Calculate();
    return game->stats->MulValue(MultipleEffectKind::m_resource_drop_amount,
                                 ResourceId(ResourceKind::exp).Order);
  };
  ConsumeItem& pencil = game.Thing(PermanentResourceKind::expAmountUp);
  const double usual = drops();
  pencil.Use();
  EXPECT_EQ(pencil.GetFactor(), 1);  // there was none

  game.Have(PermanentResourceKind::expAmountUp) = 2;
  pencil.Use();
  pencil.Use();
  EXPECT_EQ(game.Have(PermanentResourceKind::expAmountUp), 0);
  // Two uses add their time, 2 * 3600 seconds, but not their strength: the drops are doubled, not
  // quadrupled.
  EXPECT_EQ(pencil.RemainTime(), 7200);
  EXPECT_DOUBLE_EQ(drops(), 2 * usual);
  // Until the offline bonus has been carried out, the boost doesn't count, although its time is
  // still there.
  game->executedOfflineBonus = false;
  EXPECT_DOUBLE_EQ(drops(), usual);

  game.Reload();
  ConsumeItem& same = game.Thing(PermanentResourceKind::expAmountUp);
  // Time is taken off in whole seconds: after 2.5 seconds 3 has become 1 and the boost still
  // holds. One more second brings it to 0 and the factor back to 1.
  game->S.remainTime_PemanentResource[PermanentResourceKind::expAmountUp] = 3;
  game.Play(2.5);
  EXPECT_EQ(same.RemainTime(), 1);
  EXPECT_EQ(same.GetFactor(), 2);
  game.Play(1);
  EXPECT_EQ(same.GetFactor(), 1);

  // A rewarded video has the same effect as the item.
  game.Thing(PermanentResourceKind::dropProbabilityUp).UseWithoutCost(3600);
  EXPECT_EQ(game.Thing(PermanentResourceKind::dropProbabilityUp).GetFactor(), 1.5);
  EXPECT_EQ(game.Have(PermanentResourceKind::dropProbabilityUp), 0);
}

TEST(ConsumeItems, GiftsCanBeUsedOnce) {
  Shop game;
  // The slots before the gifts, so that only what they add is checked.
  const double hooks = game.Slots(SlotKind::shortcutSlot);
  game.Have(PermanentResourceKind::thankForSteam) = 2;
  game.Have(PermanentResourceKind::thankyou1) = 3;
  for (int i = 0; i < 5; ++i) {
    game.Thing(PermanentResourceKind::thankForSteam).Use();
    game.Thing(PermanentResourceKind::thankyou1).Use();
  }
  // The 18,000 rubies and two slots are what one use of each gift gives together. The other
  // attempts add nothing, even though more of both gifts were held.
  EXPECT_EQ(game.Rubies(), 18000);
  EXPECT_TRUE(game.Thing(PermanentResourceKind::thankyou1).ToHide());
  EXPECT_EQ(game.Slots(SlotKind::shortcutSlot), hooks + 2);
  game.Reload();
  EXPECT_EQ(game.Slots(SlotKind::shortcutSlot), hooks + 2);
}

TEST(MonthlyReward, CountsTheDaysOfPlay) {
  constexpr double Day = 86400;
  Shop game;  // on the first of a month
  game->S.allTime = 3600;
  const double& points = game->S.value_PermanentResource_act[PermanentResourceKind::monthlyPoint];
  // Closes the game for the given time, opens it and plays a little, so that the day can be
  // noticed. The points are read through Have, since the reference above belongs to the first
  // game.
  const auto comeBack = [&](double seconds) {
    game.CloseAndOpen(seconds);
    game.Play(5);
    return game.Have(PermanentResourceKind::monthlyPoint);
  };
  game.Play(5);
  EXPECT_EQ(points, 0);
  EXPECT_EQ(comeBack(Day), 50);
  EXPECT_EQ(comeBack(Day / 4), 50);  // still the same day
  game.isOnline = false;
  EXPECT_EQ(comeBack(Day), 50);  // without a time server the day isn't known
  game.isOnline = true;
  EXPECT_EQ(game.Have(PermanentResourceKind::bronzeChest), 0);
  // A minute later the time server answers again and the day is counted after all. 100 points also
  // bring the three bronze chests.
  EXPECT_EQ(comeBack(60), 100);
  EXPECT_EQ(game.Have(PermanentResourceKind::bronzeChest), 3);
  EXPECT_THAT(game.LogText(), HasSubstr("You got: Bronze chest : 3.\nThe chest can be opened on the page"));
  EXPECT_EQ(game.Rubies(), 0);

  // The points start again with the 50 of this day instead of growing to 150, and the change of
  // month pays 10 rubies.
  EXPECT_EQ(comeBack(30 * Day), 50);  // in the next month
  EXPECT_EQ(game.Rubies(), 10);
}

TEST(LuckBonus, CountsAlliesWithTheHighestLuckLevel) {
  Shop game;
  ASSERT_EQ(game->luckBonus->LuckMaxNum(), 0);
  const AllyMasterData* friendly = nullptr;
  for (const AllyMasterData& ally : game->process.masterData->allies) {
    // Any ally that counts for the bonus will do. Its highest level must be above 0, or it would
    // already be at its maximum with no luck at all.
    if (ally.ToAddLuckBonus && ally.MaxLuckLevel > 0) friendly = &ally;
  }
  ASSERT_TRUE(friendly);
  int64_t& luck = game->S.luckLevels_ally[friendly->kind];
  // One level below the maximum gives nothing, so the bonus comes from the last level alone.
  luck = friendly->MaxLuckLevel - 1;
  game.Play(0.2);
  EXPECT_EQ(game.Have(PermanentResourceKind::silverChest), 0);
  luck = friendly->MaxLuckLevel;
  game.Play(0.2);
  EXPECT_EQ(game->luckBonus->LuckMaxNum(), 1);
  EXPECT_EQ(game.Have(PermanentResourceKind::silverChest), 1);
  EXPECT_THAT(game.LogText(), HasSubstr("Luck Bonus(1)"));
  // The current number falls back to 0, but luck_maxed_num keeps 1. That record is what stops a
  // second payment when the same level is reached again after the reload.
  luck = 0;
  game.Play(0.2);
  EXPECT_EQ(game->luckBonus->LuckMaxNum(), 0);
  EXPECT_EQ(game->S.luck_maxed_num, 1);

  game->S.luckLevels_ally[friendly->kind] = friendly->MaxLuckLevel;
  game.Reload();
  game.Play(0.2);
  EXPECT_EQ(game.Have(PermanentResourceKind::silverChest), 1);  // paid once for all lives

  // An effect of 1 means +100%, as the summary text shows. Negative numbers are treated as 0.
  EXPECT_EQ(LuckBonusCtrl::LuckEffectMethod(100), 1);
  EXPECT_EQ(LuckBonusCtrl::LuckEffectMethod(-5), 0);
  EXPECT_EQ(LuckBonusCtrl::SummaryText(*game, 100), "+100 (+100%)");
}
