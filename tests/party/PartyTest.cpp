/*
 * Checks who may be in the party, in which order, and what follows from it for stats, page modes
 * and skills in battle. The tests mark allies as obtained in the save, change the party with Add,
 * Move, RemoveAt or Override, and compare the member list, which holds You from the start. Some
 * listen to the swapped and changed signals to see what others are told. Limits and totals that
 * depend on purchases need a run of the effect calculator before they are read.
 */
#include "game/party/Party.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "game/allies/Allies.h"
#include "game/battle/BattleUnitContainer.h"
#include "game/party/PartyScreenInfo.h"
#include "game/Rewards.h"
#include "game/stats/EffectDealingSummary.h"
#include "game/stats/LevelEffectCalculator.h"
#include "kinds/generated/AllyKind.h"
#include "kinds/generated/EffectDealingSummaryKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/RubyItemKind.h"
#include "kinds/generated/SkillKind.h"
#include "kinds/generated/StatusKind.h"
#include "support/Game.h"

using testing::ElementsAre;
using enum AllyKind;

namespace {

class PartyTest : public testing::Test {
 protected:
  PartyTest() {
    for (const AllyKind friendOfHis : {slime, bird, goblin, npcA, infinity1, infinity2})
      game->S.obtained_ally[friendOfHis] = true;
  }

  void Fill(std::initializer_list<AllyKind> members) {
    for (const AllyKind member : members) party->Add(member);
  }

  Game game;
  // Declared after game, from which it is initialized. It belongs to the game that was there at
  // that moment, so after a Reload go through game->party.
  Party* party = game->party.get();
};

}  // namespace

TEST_F(PartyTest, OnlyObtainedAndFreeAlliesCanJoinWhileThereIsRoom) {
  game->S.obtained_ally[bird] = false;
  // The second slime is refused as a duplicate and bird as not obtained. Add just ignores them.
  Fill({slime, slime, bird});
  EXPECT_THAT(party->Members(), ElementsAre(You, slime));

  game->party->squadOf = [](AllyId ally) {
    return ally == goblin ? std::optional<std::string>("the third squad") : std::nullopt;
  };
  Fill({goblin, npcA, infinity1, infinity2});
  EXPECT_THAT(party->Members(), ElementsAre(You, slime, npcA, infinity1, infinity2));
  EXPECT_THAT((*game->allies)[goblin]->ConditionDetail(), testing::HasSubstr("the third squad"));

  game->party->squadOf = {};
  EXPECT_FALSE(party->CanAdd(goblin));  // five
  game->S.purchasedNum_RubyItem[RubyItemKind::partySlot] = 1;
  // The bought slot raises the limit from five to six only with this recalculation. The sixth ally
  // then joins, but Fighters() still returns five.
  game->effectCalculator->Calculate();
  Fill({goblin});
  EXPECT_EQ(party->Members().size(), 6u);
  EXPECT_EQ(party->Fighters().size(), 5u);
}

TEST_F(PartyTest, MembersCanSwapPlacesWithTheirEquipment) {
  Fill({slime, bird});
  std::vector<std::pair<int, int>> swaps;
  party->swapped.ConnectForever([&](int from, int to) { swaps.emplace_back(from, to); });
  party->Move(2, -1);
  EXPECT_THAT(party->Members(), ElementsAre(You, bird, slime));
  // Without the fix_equipment_order option a move sends no swap. With it on, the signal carries
  // both places, here 0 and 1.
  EXPECT_TRUE(swaps.empty());
  game->S.options_isOn[static_cast<size_t>(OptionKind::fix_equipment_order)] = true;
  party->Move(0, +1);
  EXPECT_THAT(party->Members(), ElementsAre(bird, You, slime));
  EXPECT_THAT(swaps, ElementsAre(std::pair(0, 1)));
  // These moves would leave the list at the front, at the end, or start outside of it. They must
  // change nothing.
  party->Move(0, -1);
  party->Move(2, +1);
  party->Move(7, -1);
  EXPECT_THAT(party->Members(), ElementsAre(bird, You, slime));
}

TEST_F(PartyTest, TheHeroCannotLeave) {
  Fill({slime});
  // Place 0 is the hero and place 5 doesn't exist. Both calls are ignored.
  party->RemoveAt(0);
  party->RemoveAt(5);
  EXPECT_THAT(party->Members(), ElementsAre(You, slime));
  party->RemoveAt(1);
  EXPECT_THAT(party->Members(), ElementsAre(You));

  game->S.obtained_ally[bird] = false;
  party->Override(std::vector<AllyId>{bird});  // nobody is left
  EXPECT_THAT(party->Members(), ElementsAre(You));
}

TEST_F(PartyTest, OverrideSkipsMembersWhoAreAway) {
  game->S.obtained_ally[bird] = false;
  party->Override(std::vector<AllyId>{slime, bird, You, slime, goblin});
  // The given order is kept, the hero needn't come first, bird is left out and the second slime is
  // dropped.
  EXPECT_THAT(party->Members(), ElementsAre(slime, You, goblin));
}

TEST_F(PartyTest, AnAllyWhoLeavesInTheStoryLeavesTheParty) {
  Fill({npcA});
  int changes = 0;
  party->changed.ConnectForever([&] { changes++; });
  Accompany_Dealing(false, npcA)
      ->Calculate(*game, (*game->effectDealings)[EffectDealingSummaryKind::saved], 1);
  EXPECT_THAT(party->Members(), ElementsAre(You));
  // Exactly one signal for one departure, so listeners don't do their work twice.
  EXPECT_EQ(changes, 1);

  Fill({slime});
  // Changes only the save, not the member list. Loading has to drop members who are no longer
  // obtained.
  game->S.obtained_ally[slime] = false;
  game.Reload();
  EXPECT_THAT(game->party->Members(), ElementsAre(You));
}

TEST_F(PartyTest, SomeAlliesHaveThePartysAverageStats) {
  game->S.obtained_ally[npcD2] = true;
  Fill({npcA, npcD2});  // npcA has 0.9 times the hero's life, npcD2 the average's
  const AverageStatus& average = game->allies->averageStatus;
  const double hero = game->allies->heroStatus.Get(StatusKind::maxHp);
  // The hero's 1 and npcA's 0.9 average to 0.95. npcD2 stands at the average itself, so he doesn't
  // shift it.
  EXPECT_DOUBLE_EQ(average.Get(StatusKind::maxHp), hero * 0.95);
  EXPECT_DOUBLE_EQ((*game->allies)[npcD2]->GetStats(StatusKind::maxHp), hero * 0.95);
  // From the back to the front: removing place 1 first would move npcD2 there, and place 2 would
  // be empty.
  party->RemoveAt(2);
  party->RemoveAt(1);
  EXPECT_DOUBLE_EQ(average.Get(StatusKind::maxHp), hero);
}

TEST_F(PartyTest, ThePageShowsOnlyReleasedModes) {
  using enum PartyScreenInfo;
  const auto modes = [&] { return AvailableModes(*game); };
  EXPECT_THAT(modes(), ElementsAre(normal, skill));
  // The modes form a ring, so the one after the last is the first. A newly released mode takes its
  // place in it.
  EXPECT_EQ(NextMode(*game, skill), normal);
  game->SR.released_element[ElementKind::uniqueEquipment] = true;
  EXPECT_THAT(modes(), ElementsAre(normal, skill, uniqueEquipment));
  EXPECT_EQ(NextMode(*game, skill), uniqueEquipment);
  EXPECT_EQ(NextMode(*game, uniqueEquipment), normal);
}

TEST_F(PartyTest, AlliesUseTheirAssignedSkill) {
  Ally& ally = *(*game->allies)[slime];
  BattleUnitContainer battle(*game);
  battle.fighter = [&](AllyId kind) { return (*game->allies)[kind]->Fighter(); };
  const auto firstSkill = [&] {
    // Clearing the old units makes the new one number 0 again, and summoning afresh lets it pick
    // up the ally's current setting.
    battle.EraseAllUnits();
    battle.SummonAllAlly(std::vector<AllyId>{slime}, Neutral_MagStats::GetInstance());
    // The comma calls GetSecondsToCastSkill first and drops its result. NextSkill is read only
    // after that call.
    return battle.Allies().at(0)->GetSecondsToCastSkill(), battle.Allies().at(0)->NextSkill()->Name();
  };
  EXPECT_EQ(firstSkill(), ally.defaultSkill->Name());
  ally.SetPreferredSkill(SkillKind::tackle);
  EXPECT_EQ(firstSkill(), "Tackle");

  ally.SetPreferredSkill(SkillKind::guard);
  EXPECT_EQ(firstSkill(), "Guard");
  // Valid until the next firstSkill() call, which erases all units.
  BattleUnit& unit = *battle.Allies().at(0);
  const double defense = unit.Defense();
  unit.NextSkill()->Cast(unit);
  unit.ApplyBattleEffects();
  EXPECT_DOUBLE_EQ(unit.Defense(), defense * 1.2);
  EXPECT_THAT(unit.defense_battleEffects.Detail(*game), testing::HasSubstr("20% (3) ... Guard"));

  game->S.options_isOn[static_cast<size_t>(OptionKind::disablePreferredSkill)] = true;
  // Guard is still assigned, but the option makes the ally fall back to his default skill.
  EXPECT_EQ(firstSkill(), ally.defaultSkill->Name());
}
