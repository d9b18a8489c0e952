/*
 * Checks the rules of equipment beneath the screen, from paying a recipe through levels and random
 * effects to what worn pieces give the party, and the exchange of gold for crystals. Tests set up
 * a state by writing to the save, call the object concerned or let time pass with Play, and then
 * compare the save with sums worked out by hand. Reload and Leave put the game through its save,
 * so pieces are fetched anew with Get afterwards instead of through older references. A running
 * lottery blocks further levels and rerolls, which is why several tests first tick it to its end.
 */
#include "game/equipment/Equipment.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <set>

#include "game/content/rows/EquipmentMasterData.h"
#include "game/dungeons/DungeonProcessor.h"
#include "game/equipment/EquipmentFilter.h"
#include "game/equipment/EquipmentPopUp.h"
#include "game/equipment/Equipments.h"
#include "game/notices/PopUp.h"
#include "game/numbers/CalculateMethod.h"
#include "game/party/Party.h"
#include "game/resources/Resources.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/stats/Stats.h"
#include "game/texts/Texts.h"
#include "kinds/generated/AdditionalEffectKind.h"
#include "kinds/generated/AllyKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/EquipmentFilterKind.h"
#include "kinds/generated/EquipmentKind.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/RubyItemKind.h"
#include "kinds/generated/StatusKind.h"
#include "kinds/generated/UpgradeKind.h"
#include "support/Game.h"

using testing::ElementsAre;
using testing::HasSubstr;
using enum EquipmentKind;

namespace {

// A new fixture, and with it a new Game, is made for each test, so nothing written to the save
// carries over.
class EquipmentTest : public testing::Test {
 protected:
  Equipment& Get(EquipmentKind kind) { return *(*game->equipments)[kind]; }
  PartyUnitSet& Worn() { return game->equipments->party; }
  double& Owned(ResourceKind kind) { return game->S.current_resource[kind]; }
  // Recalculates first, because levels and places written to the save do not reach the stats by
  // themselves.
  double Defense() {
    game->effectCalculator->Calculate();
    return game->stats->AddValue(MultipleEffectKind::m_status, StatusId(StatusKind::defense).Order);
  }
  // A piece has to be made before it is worn. Add puts it in the first free place, so the order of
  // the list decides the places.
  void Wear(std::initializer_list<EquipmentKind> pieces) {
    for (const EquipmentKind piece : pieces) {
      game->S.made_equipment[piece] = true;
      Worn().Add(EquipmentId(piece).Order);
    }
  }
  std::vector<int> Places() { return game->S.currentPartyEquipments; }
  static int Order(EquipmentKind kind) { return EquipmentId(kind).Order; }

  Game game;
};

}  // namespace

// ---- The forge

TEST_F(EquipmentTest, ARecipeIsReleasedPaidAndForged) {
  Equipment& shield = Get(leatherShield);
  game.Play(0.2);
  EXPECT_FALSE(shield.IsShown());
  game->S.unlocked_equipment[leatherShield] = true;
  game.Play(0.2);
  EXPECT_TRUE(shield.IsShown());
  EXPECT_THAT(game.LogText(), HasSubstr(Name(EquipmentId(leatherShield))));

  const auto& costs = shield.data.initResourceCost;
  const auto& research = shield.data.initResearchCost;
  // Guards the fixed indexes used below; the test stops here if the recipe has another shape.
  ASSERT_TRUE(costs.size() == 2 && research.size() == 1);
  // One short of the first resource, 5 over on the second and 2 over on the research.
  // AddIngredients takes no more than is missing, so 0, 5 and 2 are left, and Make fails for the
  // one unit.
  game->S.current_resource[costs[0].resource] = costs[0].RequiredValue - 1;
  game->S.current_resource[costs[1].resource] = costs[1].RequiredValue + 5;
  game->S.research_ally[research[0].ally] = research[0].RequiredValue + 2;
  shield.AddExp(50);  // ignored before it is forged
  shield.AddIngredients();
  EXPECT_EQ(game->S.current_resource[costs[0].resource], 0);
  EXPECT_EQ(game->S.current_resource[costs[1].resource], 5);
  EXPECT_EQ(game->S.research_ally[research[0].ally], 2);
  shield.Make();
  EXPECT_FALSE(shield.IsMade());

  // One unit is still missing, so 3 - 1 = 2 remain and the recipe is complete.
  game->S.current_resource[costs[0].resource] = 3;
  shield.AddIngredients();
  EXPECT_EQ(game->S.current_resource[costs[0].resource], 2);
  shield.Make();
  EXPECT_TRUE(shield.IsMade());
  EXPECT_EQ(shield.CurrentExp(), 0);
  // A made piece takes no more ingredients, and the reload does not pay back what the recipe
  // really used: the 2 stay 2.
  shield.AddIngredients();
  EXPECT_EQ(game->S.current_resource[costs[0].resource], 2);
  game.Reload();
  EXPECT_TRUE(Get(leatherShield).IsMade());
  EXPECT_EQ(game->S.current_resource[costs[0].resource], 2);
}

TEST_F(EquipmentTest, DepositsThatARecipeNoLongerNeedsAreReturned) {
  const auto cost = Get(leatherShield).data.initResourceCost[0];
  // Deposits as a save might hold them after a recipe has changed: 7 too many of one resource, and
  // 30 bread and 4 bird research that the recipe does not ask for. The surplus comes back on
  // loading, while the required part stays in.
  game->S.initCost_equipment[leatherShield].list = {{cost.RequiredValue + 7, cost.resource},
                                                    {30, ResourceKind::bread}};
  game->S.initCost_equipment[leatherShield].researchList = {{4, AllyKind::bird}};
  const double before = game->S.current_resource[cost.resource], bread = Owned(ResourceKind::bread),
               birds = game->S.research_ally[AllyKind::bird];
  game.Reload();
  EXPECT_EQ(game->S.current_resource[cost.resource], before + 7);
  EXPECT_EQ(Owned(ResourceKind::bread), bread + 30);
  EXPECT_EQ(game->S.research_ally[AllyKind::bird], birds + 4);
  game.Reload();  // once
  EXPECT_EQ(Owned(ResourceKind::bread), bread + 30);
}

// ---- Levels

TEST_F(EquipmentTest, GainsExperienceInFightsAndByAutoTraining) {
  Wear({leatherShield});
  game->S.made_equipment[woodenSword] = true;
  Equipment &shield = Get(leatherShield), &sword = Get(woodenSword);
  game->S.exp_equipment[leatherShield] = 99;
  // A defeated enemy gives 1 experience to worn pieces: the shield goes from 99 to 100, and the
  // sword, made but not worn, gets nothing.
  game->dungeonProcessor->unitsContainer.defeated.Emit(EnemyId(1), 1);
  EXPECT_EQ(shield.CurrentExp(), 100);
  EXPECT_EQ(sword.CurrentExp(), 0);
  // Reaching 100 does not raise the level at once; that happens as the game runs, and the 100 are
  // spent on it.
  EXPECT_EQ(shield.PassiveSkillLevel(), 0);
  game.Play(10.1);
  EXPECT_EQ(shield.PassiveSkillLevel(), 1);
  EXPECT_EQ(shield.CurrentExp(), 0);

  Equipments& all = *game->equipments;
  all.training.Switch(woodenSword, true);  // there is no place for it
  EXPECT_FALSE(all.training.IsOn(woodenSword));
  game->S.purchasedNum_RubyItem[RubyItemKind::autoEquipSlot] = 1;
  game->S.purchasedNum_RubyItem[RubyItemKind::autoEquipExpPlus] = 2;
  // Brings the effects up to date with the purchases just written, before the training uses them.
  game->effectCalculator->Calculate();
  // The one place goes to the sword, which leaves none for the shield. The slot text counts free
  // places, hence 0 / 1.
  all.training.Switch(woodenSword, true);
  all.training.Switch(leatherShield, true);
  EXPECT_TRUE(all.training.IsOn(woodenSword) && !all.training.IsOn(leatherShield));
  EXPECT_THAT(all.training.SlotText(), HasSubstr("0 / 1"));
  // Training pays per full 10 seconds: 25 seconds hold 2 steps of 3 experience. The 5 seconds over
  // are not kept, or the following 9.9 would complete another step.
  sword.GetOfflineBonus(25);
  EXPECT_EQ(sword.CurrentExp(), 2 * 3);
  sword.GetOfflineBonus(9.9f);
  EXPECT_EQ(sword.CurrentExp(), 2 * 3);
  game.Leave(1000);
  game.Play(1);
  // 1000 seconds are 100 steps, so 300 are added to the 6. Level 1 costs 100 and level 2 costs
  // 200, which leaves 6 again.
  EXPECT_EQ(Get(woodenSword).PassiveSkillLevel(), 2);
  EXPECT_EQ(Get(woodenSword).CurrentExp(), 6 + 300 - 100 - 200);

  game->S.exp_equipment[leatherShield] = 1e9;
  // One call gains at most 100 levels, here from 1 to 101, however much experience there is.
  Get(leatherShield).PerformEquipAutomationSlot(1);
  EXPECT_EQ(Get(leatherShield).PassiveSkillLevel(), 101);  // the rest waits
}

TEST_F(EquipmentTest, CrystalsRaiseTheBonusLevelUpToItsLimit) {
  Equipment& shield = Get(leatherShield);
  game->S.made_equipment[leatherShield] = true;
  // The limit is 50, or 200 once unlocked. Buying many at once also stops at 50, where the price
  // list changes: 49 with 100 more gives 50 even when higher levels are open, while 120 with 1000
  // more gives 200.
  const struct {
    int64_t level, atOnce;
    bool pastTheEnd;
    int64_t after;
  } cases[] = {
      {0, 1, false, 1},       {49, 100, false, 50}, {50, 1, false, 50},     {50, 10, true, 60},
      {120, 1000, true, 200}, {49, 100, true, 50},  {200, 1000, true, 200},
  };
  // The lottery of the previous case has to end first, since no level can be bought while it
  // turns.
  for (const auto& each : cases) {
    SCOPED_TRACE(testing::Message() << each.level << " by " << each.atOnce);
    while (shield.Lottery.Animating()) shield.Lottery.Tick();
    Owned(ResourceKind::ePoint1) = Owned(ResourceKind::ePoint2) = 1e6;
    game->S.bonusLevel_equipment[leatherShield] = each.level;
    game->S.level_up_amount_equipment = each.atOnce;
    game->S.unlockEquipmentLevelTo200 = each.pastTheEnd;
    shield.AdditionalLevelUp();
    EXPECT_EQ(shield.BonusLevel(), each.after);
    // Counts the levels really gained, so a purchase cut short at a limit pays for no more than it
    // got. From 120 to 200 that is 80.
    const double steps = double(each.after - each.level);
    const bool isSecondList = each.level >= 50;
    const auto& costs =
        isSecondList ? shield.data.bonusAdditionalLevel_costs : shield.data.additionalLevel_costs;
    // Costs are stored as negative values, so they are added. The second resource is charged only
    // from level 50 on.
    EXPECT_EQ(Owned(ResourceKind::ePoint1), 1e6 + steps * costs[0]->Value);
    EXPECT_EQ(Owned(ResourceKind::ePoint2), 1e6 + (isSecondList ? steps * costs[1]->Value : 0));
  }
  while (shield.Lottery.Animating()) shield.Lottery.Tick();
  game->S.bonusLevel_equipment[leatherShield] = 3;
  // Without crystals the call changes nothing.
  Owned(ResourceKind::ePoint1) = 0;
  shield.AdditionalLevelUp();
  EXPECT_EQ(shield.BonusLevel(), 3);
}

TEST_F(EquipmentTest, ListsWhatEachBonusLevelUnlocks) {
  Equipment& shield = Get(leatherShield);
  game->S.bonusLevel_equipment[leatherShield] = 10;
  const std::string text = shield.UnlockDetail();
  EXPECT_THAT(text, HasSubstr("Lv.10 ... New passive effect [Released!]"));
  // Levels not yet reached are greyed out, and those above 50 are not listed until they are
  // unlocked.
  EXPECT_THAT(text, HasSubstr("<color=#707070ff>Lv.20 ... New random effect</color>"));
  EXPECT_THAT(text, testing::Not(HasSubstr("Lv.0 ")));
  EXPECT_THAT(text, testing::Not(HasSubstr("Lv.100")));
  game->S.unlockEquipmentLevelTo200 = true;
  EXPECT_THAT(shield.UnlockDetail(), HasSubstr("Lv.100 ... Passive effect: +10"));
}

// ---- Random effects

TEST_F(EquipmentTest, RandomEffectsAreDecidedBeforeTheirAnimation) {
  const auto levelUp = [&] {
    game->S.made_equipment[leatherShield] = true;
    game->S.bonusLevel_equipment[leatherShield] = 39;
    Owned(ResourceKind::ePoint1) = 100;
    Get(leatherShield).AdditionalLevelUp();  // opens both places
  };
  levelUp();
  Equipment& shield = Get(leatherShield);
  // A copy of the result, which is in the save as soon as the level is bought. What the piece
  // shows stays empty until the animation ends, so closing the game early cannot change the draw.
  const auto drawn = game->S.lottery_equipment[leatherShield]._additionalEffects;
  EXPECT_THAT(drawn, testing::Each(testing::Ne(AdditionalEffectId())));
  EXPECT_TRUE(shield.Lottery.Animating());
  EXPECT_THAT(shield.Lottery.CurrentEffects(), testing::Each(AdditionalEffectId()));
  EXPECT_FALSE(shield.CanAdditionalLevelUp());
  // The animation ends between 2.5 and 3.2 seconds.
  game.Play(2.5);
  EXPECT_TRUE(shield.Lottery.Animating());
  game.Play(0.7);
  EXPECT_FALSE(shield.Lottery.Animating());
  EXPECT_EQ(shield.Lottery.CurrentEffects(), drawn);
  EXPECT_THAT(game.LogText(), HasSubstr("Rerolled"));
  // Two effects that the piece has from the start and the two drawn.
  EXPECT_EQ(shield.WholeAdditionalEffect().size(), 4u);

  // An older save brings out the same, also when it is closed before the end.
  game->S.lottery_equipment[leatherShield] = {};
  game.Reload();
  // Seeding again just before the level-up makes the draw repeat the first one, which the
  // comparison with drawn needs.
  game->process.random.Seed(5);
  levelUp();
  // Stops in the middle of the animation; after the reload the effects are there without it.
  game.Play(1);
  game.Reload();
  EXPECT_EQ(Get(leatherShield).Lottery.CurrentEffects(), drawn);
}

TEST_F(EquipmentTest, RandomEffectsCanBeRerolledWhenAllAreUnlocked) {
  Equipment& shield = Get(leatherShield);
  game->S.made_equipment[leatherShield] = true;
  game->S.bonusLevel_equipment[leatherShield] = 39;
  Owned(ResourceKind::ePoint2) = 1000;
  // At 39 not everything is open yet, so the reroll is refused and costs nothing.
  shield.ReLottery();
  EXPECT_EQ(Owned(ResourceKind::ePoint2), 1000);
  game->S.bonusLevel_equipment[leatherShield] = 40;
  std::set<std::vector<AdditionalEffectId>> results;
  for (int i = 0; i < 10; ++i) {
    const double before = Owned(ResourceKind::ePoint2);
    shield.ReLottery();
    // The second call falls into the animation of the first, so a round costs 2 and not 4.
    shield.ReLottery();  // it still turns
    EXPECT_EQ(Owned(ResourceKind::ePoint2), before - 2);
    EXPECT_EQ(shield.WholeAdditionalEffect().size(), 2u);  // those that it always has
    while (shield.Lottery.Animating()) shield.Lottery.Tick();
    results.insert(shield.Lottery.CurrentEffects());
  }
  // Ten rerolls must bring more than three different results, or the draw would hardly be random.
  EXPECT_GT(results.size(), 3u);
}

// ---- Worn by the party

TEST_F(EquipmentTest, OnlyWornEquipmentHasEffects) {
  const double before = Defense();
  game->S.made_equipment[leatherShield] = true;
  EXPECT_EQ(Defense(), before);
  // The sword takes the first place, so the shield lands in the second, and its effect counts
  // although nobody stands there.
  Wear({woodenSword, leatherShield});  // at a place without a member
  const double start = Get(leatherShield).data.passiveSkill[0].value.method->Value(0, 1);
  EXPECT_EQ(Defense(), before + start);
  // Both kinds of level add up: 70 + 30 = 100, which doubles the starting value.
  game->S.passiveSkillLevel_equipment[leatherShield] = 70;
  game->S.bonusLevel_equipment[leatherShield] = 30;
  EXPECT_DOUBLE_EQ(Defense(), before + 2 * start);
  game->S.unlockEquipmentLevelTo200 = true;
  game->S.bonusLevel_equipment[leatherShield] = 150;
  // The sum is 150 - 50 = 100 again, so the extra factor of 1.25 comes from the high bonus level
  // alone.
  game->S.passiveSkillLevel_equipment[leatherShield] = -50;
  EXPECT_NEAR(Defense(), before + 2 * start * 1.25, 1e-5);
  Worn().Remove(Order(leatherShield));
  EXPECT_EQ(Defense(), before);
}

TEST_F(EquipmentTest, BelongsToAPlaceInTheParty) {
  game->S.obtained_ally[AllyKind::npcA] = true;
  game->party->Add(AllyKind::npcA);
  Wear({leatherShield, woodenSword, magicWand});
  const int shield = Order(leatherShield), sword = Order(woodenSword), wand = Order(magicWand);
  // The ally stands in the second place and so has the sword, the second piece put on.
  EXPECT_THAT(Places(), ElementsAre(shield, sword, wand, 0, 0));
  EXPECT_FALSE(Worn().CanAdd(sword));
  EXPECT_EQ(Worn().WornBy(AllyKind::npcA), sword);

  // Equipment belongs to the place: the ally moves to the first one and finds the shield there.
  game->party->Move(0, +1);
  EXPECT_EQ(Worn().WornBy(AllyKind::npcA), shield);
  // With this option the pieces travel with the members, so the shield follows the ally back to
  // place 1 and the sword moves to 0.
  game->S.options_isOn[OptionId(OptionKind::fix_equipment_order).Order] = true;
  game->party->Move(0, +1);  // with the equipment
  EXPECT_EQ(Worn().WornBy(AllyKind::npcA), shield);
  EXPECT_THAT(Places(), ElementsAre(sword, shield, wand, 0, 0));

  Worn().Move(2, -1);
  // There is nothing above the first place, so this move does nothing.
  Worn().Move(0, -1);
  Worn().Remove(sword);
  EXPECT_THAT(Places(), ElementsAre(0, wand, shield, 0, 0));
  // Fills the gap at the front rather than the places at the end.
  Worn().Add(sword);
  EXPECT_THAT(Places(), ElementsAre(sword, wand, shield, 0, 0));
  // The ally has left the party, so nothing counts as worn by it.
  game->party->RemoveAt(1);
  EXPECT_EQ(Worn().WornBy(AllyKind::npcA), 0);
  Worn().Clear();
  EXPECT_THAT(Places(), testing::Each(0));
}

TEST_F(EquipmentTest, ALargePartyKeepsItsEquipmentAfterALoad) {
  // Two purchased slots make 5 + 2 = 7 places. They appear while the game runs, so Play has to
  // come before Wear.
  game->S.purchasedNum_RubyItem[RubyItemKind::partySlot] = 2;
  game.Play(1.2);
  Wear({leatherShield, woodenSword, magicWand, itemPouch, stoneSpear, steelSword, spiritOrb});
  EXPECT_EQ(Places().size(), 7u);
  game.Reload();
  game.Play(1.2);
  EXPECT_EQ(Places().size(), 7u);
  EXPECT_TRUE(Worn().Contains(Order(spiritOrb)));
  // Without the purchases the list shrinks back to 5 places.
  game->S.purchasedNum_RubyItem[RubyItemKind::partySlot] = 0;
  game.Play(2.2);
  EXPECT_EQ(Places().size(), 5u);
}

TEST_F(EquipmentTest, CanBeFilteredByNameAndEffects) {
  const std::vector<std::string> skills{"Defense", "HP"};
  const std::vector<AdditionalEffectId> effects{AdditionalEffectKind::luck_f};
  // Builds a new filter per call, so no search text is left over from the one before.
  const auto finds = [&](EquipmentFilterKind id, const char* letters) {
    EquipmentFilter filter{id, {letters}};
    return filter.ToBeActive("Leather shield", skills, effects);
  };
  using enum EquipmentFilterKind;
  // An empty text matches, case does not matter, and the filter for everything looks at the name,
  // the skills and the effects.
  EXPECT_TRUE(finds(all, "") && finds(all, "SHIELD") && finds(all, "def") && finds(all, "lucky"));
  EXPECT_TRUE(finds(name, "Shield") && finds(passiveSkill, "hp") && finds(additinalEffect, "luck"));
  // A narrower filter must not find what stands in the other two parts.
  EXPECT_FALSE(finds(name, "def") || finds(passiveSkill, "shield") || finds(additinalEffect, "hp"));
}

TEST_F(EquipmentTest, TheTooltipShowsTheCostOfThePointedButton) {
  using enum EquipmentCostKind;
  const auto texts = [&](EquipmentCostKind cost) {
    PopUp popUp;
    ForgeInfo(*game, Get(leatherShield), cost)->ApplyPopUp(popUp);
    return AllTexts(popUp);
  };
  EXPECT_THAT(texts(EquipmentCostKind::nothing), Not(HasSubstr("Forging cost")));
  // An unforged piece shows its recipe on the button that later raises its level.
  EXPECT_THAT(texts(levelup), HasSubstr("Forging cost\nLeather : 0 / 120"));
  game->S.made_equipment[leatherShield] = true;
  const auto isLevelUp = HasSubstr("<< Bonus level cost (+1) >>\nSmall crystals : -1");
  const auto isLottery = HasSubstr("Lottery\nLarge crystals : -2");
  EXPECT_THAT(texts(levelup), AllOf(isLevelUp, Not(isLottery)));
  game->S.bonusLevel_equipment[leatherShield] = 40;
  EXPECT_THAT(texts(lottery), AllOf(Not(HasSubstr("Bonus level cost")), isLottery));
  // 50 is the limit while higher levels are locked, so there is no next level to price.
  game->S.bonusLevel_equipment[leatherShield] = 50;
  EXPECT_THAT(texts(levelup), Not(HasSubstr("Bonus level cost")));
}

// ---- Gold into crystals

TEST_F(EquipmentTest, ARitualConvertsGoldIntoCrystals) {
  ePointConvertor& convertor = game->equipments->convertor;
  game->S.goldBank_equipment.value = 5e6;
  // Before the release the action must leave the deposited gold alone.
  convertor.AscendedAction();  // not released yet
  EXPECT_EQ(convertor.Gold(), 5e6);
  game->SR.released_element[ElementKind::party_equipment] = true;

  // Fixed is gold / 100,000 with its fraction; draws is one per full million. So 9.999e9 gives
  // 99,990 and 9,999, while 999,999 gives no draw. The last row would make 1e11 draws but stops at
  // the largest 32-bit int.
  const struct {
    double gold, fixed, draws;
  } cases[] = {{0, 0, 0},        {999'999, 9.99999, 0},      {1e6, 10, 1}, {9.999e9, 99'990, 9'999},
               {1e10, 1e5, 1e4}, {1e17, 1e12, 2'147'483'647}};
  for (const auto& each : cases) {
    SCOPED_TRACE(each.gold);
    Owned(ResourceKind::ePoint1) = Owned(ResourceKind::ePoint2) = 0;
    game->S.goldBank_equipment.value = each.gold;
    convertor.AscendedAction();
    EXPECT_EQ(convertor.Gold(), 0);
    const double large = Owned(ResourceKind::ePoint2);
    // A draw gives one crystal, small or large, so the sum is fixed whatever the luck. The margin
    // grows with the gold because of rounding; at 1e17 it is 1e8, still far less than the draws.
    EXPECT_NEAR(Owned(ResourceKind::ePoint1) + large, each.fixed + each.draws, 1e-9 * each.gold);
    if (each.draws == 9'999) {
      // About one draw in ten gives a large crystal; 200 either way leaves room for chance.
      EXPECT_NEAR(large, 1000, 200);
    }
  }
}

TEST_F(EquipmentTest, ADepositCanLeaveAnAmountOfGold) {
  ePointConvertor& convertor = game->equipments->convertor;
  Owned(ResourceKind::gold) = 12;
  convertor.Deposit();
  EXPECT_EQ(convertor.Gold(), 12);
  EXPECT_EQ(Owned(ResourceKind::gold), 0);

  game->S.options_isOn[OptionId(OptionKind::equipmentAutoConvert).Order] = true;
  Owned(ResourceKind::gold) = 3;
  // The automatic deposit acts within 10 seconds and adds the 3 to the 12.
  game.Play(10.1);
  EXPECT_EQ(convertor.Gold(), 15);

  game->S.purchasedNum_RubyItem[RubyItemKind::improvedPutIn] = 1;
  convertor.TypeAmountToKeep("1,000");
  // Text that is not a number is ignored and the last valid amount stays; the comma in the one
  // before is accepted.
  convertor.TypeAmountToKeep("plenty");
  EXPECT_EQ(convertor.AmountToKeep(), "1000");
  Owned(ResourceKind::gold) = 5000;
  convertor.Deposit();
  // 5000 - 1000 = 4000 are moved on top of the 15. With 800, below the amount to keep, nothing
  // moves.
  EXPECT_EQ(convertor.Gold(), 4015);
  Owned(ResourceKind::gold) = 800;
  convertor.Deposit();
  EXPECT_EQ(convertor.Gold(), 4015);
  convertor.TypeAmountToKeep("0");
  convertor.Deposit();
  EXPECT_EQ(convertor.Gold(), 4815);

  // The automatic deposit outlasts a reincarnation only while improvedPutIn is owned; without it
  // the option is switched off.
  game->beforeReincarnation.DoAll();
  EXPECT_TRUE(game->S.options_isOn[OptionId(OptionKind::equipmentAutoConvert).Order]);
  game->S.purchasedNum_RubyItem[RubyItemKind::improvedPutIn] = 0;
  convertor.ReincarnationAction();
  EXPECT_FALSE(game->S.options_isOn[OptionId(OptionKind::equipmentAutoConvert).Order]);
}
