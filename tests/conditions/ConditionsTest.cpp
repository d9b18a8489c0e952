/*
 * Checks when conditions count as met and what text they show, by writing state straight into a
 * Game and asking them again. A table drives most kinds through three stages on one Game: fresh,
 * nearly there, and done. Shorter tests then cover the upgrade condition without a number,
 * conditions tied to one Varnel, and the lists and operators that combine conditions. Where only
 * the combining matters, stub conditions with a fixed answer and text stand in for the game's own.
 */
#include "game/conditions/Condition.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "game/conditions/ConditionalList.h"
#include "game/content/MasterData.h"
#include "game/resources/Resources.h"
#include "game/stats/Stats.h"
#include "game/story/ContentConditions.h"
#include "game/story/UpgradeName.h"
#include "game/texts/Texts.h"
#include "kinds/generated/AllyKind.h"
#include "kinds/generated/DungeonKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/EquipmentKind.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/RoutineKind.h"
#include "kinds/generated/RubyItemKind.h"
#include "kinds/generated/SlotKind.h"
#include "kinds/generated/StatusKind.h"
#include "kinds/generated/UpgradeKind.h"
#include "kinds/generated/VarnelKind.h"
#include "support/Game.h"

using testing::HasSubstr;

namespace {

// These ids are shared by many cases. The loop makes a new Game for each case, so progress stored
// under an id in one case can't reach the next.
constexpr UpgradeId Talk = UpgradeKind::talk_fatherA;
constexpr DungeonId Cave = DungeonKind::A1Dungeon3;
constexpr AllyId Friend = AllyKind::mimic;
constexpr RoutineId Routine{5};

template <class Condition>
ConditionPtr Make(Condition condition) {
  // The type is deduced from the argument, so callers get a shared pointer to the concrete
  // condition without naming its type.
  return std::make_shared<Condition>(std::move(condition));
}

// A stub that ignores the game. The text is moved into the second lambda, which then owns it, so
// the condition can be kept after this call has returned.
ConditionPtr Says(bool isMet, std::string words) {
  return Make(DelegateCondition([isMet](const Main&) { return isMet; },
                                [words = std::move(words)](const Main&) { return words; }));
}

}  // namespace

// Each condition is unmet in a new game, and met after what it requires.
TEST(Conditions, EachIsMetByWhatItDescribes) {
  // Stays alive while the table is built, because UpgradeName and Name are called there before the
  // loop makes its first Game.
  const Game texts;
  struct Case {
    ConditionPtr condition;
    // The first function brings the game to a state that must still fail, either just short of the
    // requirement or with the value in the wrong place. The second runs afterwards on the same
    // game, so the changes of both add up.
    std::function<void(Main&)> almost, done;
    std::string words;
  };
  // Fills the first step where a case has no near miss; the second unmet check then simply repeats
  // the first.
  const auto nothing = [](Main&) {};
  // The near misses pin down how each value is compared. UpgradeCondition with 2 fails at 1 and
  // passes at 3, so it is a minimum, while UpgradeActionClearNumberCondition with 2 fails at 3 and
  // wants the exact count. Gold fails at 9.99 and passes at 10, but research for 100 fails at
  // exactly 100 and passes at 100.1. The variants for the past read S, so 9 clears in SR don't
  // help them.
  const std::vector<Case> cases = {
      {UpgradeCondition(Talk, 2), [](Main& main) { main.SR.clearNum_upgrade[Talk] = 1; },
       [](Main& main) { main.SR.clearNum_upgrade[Talk] = 3; }, UpgradeName(Talk, 1)},
      {UpgradeConditionInThePast(Talk, 2), [](Main& main) { main.SR.clearNum_upgrade[Talk] = 9; },
       [](Main& main) { main.S.clearNum_upgrade[Talk] = 2; }, UpgradeName(Talk, 1)},
      {UpgradeActionClearNumberCondition(Talk, 2), [](Main& main) { main.SR.clearNum_upgrade[Talk] = 3; },
       [](Main& main) { main.SR.clearNum_upgrade[Talk] = 2; }, UpgradeName(Talk, 1)},
      {UpgradeActionClearNumberInThePastCondition(Talk, 2),
       [](Main& main) { main.S.clearNum_upgrade[Talk] = 3; },
       [](Main& main) { main.S.clearNum_upgrade[Talk] = 2; }, UpgradeName(Talk, 1)},
      {UpgradeReleasedCondition(Talk), nothing, [](Main& main) { main.SR.released_upgrade[Talk] = true; },
       UpgradeName(Talk, 0)},
      {SinRestriction(), [](Main& main) { main.SR.clearNum_upgrade[UpgradeKind::awakenGreed_sin] = 1; },
       [](Main& main) { main.SR.clearNum_upgrade[UpgradeKind::awakenSloth_sin] = 1; },
       UpgradeName(UpgradeKind::awakenSloth_sin, 0)},
      {DungeonCondition(Cave, 3), [](Main& main) { main.S.clearNum_dungeon[Cave] = 3; },
       [](Main& main) { main.SR.clearNum_Dungeon[Cave] = 3; }, Name(Cave)},
      {DungeonConditionInThePast(Cave, 3), [](Main& main) { main.SR.clearNum_Dungeon[Cave] = 3; },
       [](Main& main) { main.S.clearNum_dungeon[Cave] = 3; }, Name(Cave)},
      {DungeonClearNumberCondition(Cave, 1), [](Main& main) { main.SR.clearNum_Dungeon[Cave] = 2; },
       [](Main& main) { main.SR.clearNum_Dungeon[Cave] = 1; }, Name(Cave)},
      {DungeonRemovedObstacleCondition(Cave), nothing,
       [](Main& main) { main.SR.removedObstacle_Dungeon[Cave] = true; }, ""},
      {ResourceCondition(ResourceKind::gold, 10),
       [](Main& main) { main.S.current_resource[ResourceKind::gold] = 9.99; },
       [](Main& main) { main.S.current_resource[ResourceKind::gold] = 10; }, "Gold : 10"},
      {MaxResource_Restriction(ResourceKind::gold, 16), nothing,
       [](Main& main) {
         // The purse adds 1 to the maximum of gold. The case relies on a new game lying below 16
         // by no more than that, so a changed starting maximum needs a new number here.
         main.stats->Register(MultipleEffectKind::m_resource_max, ResourceId(ResourceKind::gold).Order,
                              {"a purse", StatsType::Additive, [](const Main&) { return 1.0; }});
         main.resources->GetProgress(0);
       },
       " : 16"},
      {Rank_Restriction(3), [](Main& main) { main.SR.rank = 2; }, [](Main& main) { main.SR.rank = 3; },
       " : 3"},
      {Status_Restriction(StatusKind::attack, 11), nothing,
       [](Main& main) {
         // Works like the purse: a requirement of 11 attack is unmet at the start and met with one
         // additive point.
         main.stats->Register(MultipleEffectKind::m_status, StatusId(StatusKind::attack).Order,
                              {"a sword", StatsType::Additive, [](const Main&) { return 1.0; }});
       },
       "11"},
      {RoutineLevel_Restriction(Routine, 4), [](Main& main) { main.SR.levels_ability[Routine] = 3; },
       [](Main& main) { main.SR.levels_ability[Routine] = 4; }, "4"},
      {ClassRoutine_Restriction(Routine, 4), [](Main& main) { main.SR.levels_ability[Routine] = 3; },
       [](Main& main) { main.S.unlockClassRoutineFaster = true; }, "<s>"},
      {EquipmentForgedCondition(EquipmentId(3)), nothing,
       [](Main& main) { main.S.made_equipment[EquipmentId(3)] = true; }, Name(EquipmentId(3))},
      {SlotCondition(SlotKind::questSlot, 3), nothing,
       [](Main& main) { main.S.purchasedNum_RubyItem[RubyItemKind::questSlot] = 20; }, ""},
      {Element_Restriction(ElementKind::alchemy), nothing,
       [](Main& main) { main.SR.released_element[ElementKind::alchemy] = true; },
       Name(DomainElement::alchemy)},
      {AllyMember_Restriction({Friend, AllyId(7)}), nothing,
       [](Main& main) { main.S.currentPartyAllyKinds.push_back(AllyId(7)); }, Name(Friend)},
      {ResearchCondition(Friend, 100), [](Main& main) { main.S.research_ally[Friend] = 100; },
       [](Main& main) { main.S.research_ally[Friend] = 100.1; }, " : 100"},
      {ReincarnationNumCondition(1), nothing, [](Main& main) { main.S.reincarnation_num = 1; }, " : 1"},
      {DarkRitualNumCondition(2), [](Main& main) { main.S.darkritual_num = 1; },
       [](Main& main) { main.S.darkritual_num = 2; }, " : 2"},
      {VarnelClearNumberRestriction(VarnelKind::varnelA, 1), nothing,
       [](Main& main) { main.S.clearNum_varnel[VarnelKind::varnelA] = 1; },
       Name(VarnelId(VarnelKind::varnelA))},
      {SelectedVarnelCondition(VarnelKind::varnelB), nothing,
       [](Main& main) { main.S.currentVarnel = VarnelKind::varnelB; }, "is selected."},
      {TimeFromLastLoaded_Restriction(), [](Main& main) { main.secondsSinceStart = 99; },
       [](Main& main) { main.secondsSinceStart = 100; }, ""},
  };
  for (size_t i = 0; i < cases.size(); ++i) {
    // The cases have no names, so a failure shows the index in the table, counted from 0.
    SCOPED_TRACE(i);
    Game game;
    EXPECT_FALSE(cases[i].condition->IsMet(*game));
    cases[i].almost(*game);
    EXPECT_FALSE(cases[i].condition->IsMet(*game));
    cases[i].done(*game);
    // Time passes between the change and the last check, so the requirement has to hold while the
    // game runs, not just at the moment it is set.
    game.Play(1.1);
    EXPECT_TRUE(cases[i].condition->IsMet(*game));
    EXPECT_THAT(cases[i].condition->Detail(*game), HasSubstr(cases[i].words));
  }
}

TEST(Conditions, AnUpgradeConditionWithoutANumberRequiresAllClears) {
  Game game;
  const auto& upgrades = game->process.masterData->upgrades;
  // More than one clear is needed to tell all clears from a single one. With a maximum of 3, for
  // example, 2 clears must fail and 3 must pass.
  const auto several = std::ranges::find_if(upgrades, [](const auto& row) { return row.MaxClearNum > 1; });
  // Stops the test if no such upgrade exists, since the end iterator must not be dereferenced
  // below.
  ASSERT_NE(several, upgrades.end());
  const ConditionPtr all = UpgradeCondition(several->kind, 0);
  game->SR.clearNum_upgrade[several->kind] = several->MaxClearNum - 1;
  EXPECT_FALSE(all->IsMet(*game));
  game->SR.clearNum_upgrade[several->kind] = several->MaxClearNum;
  EXPECT_TRUE(all->IsMet(*game));
}

TEST(Conditions, ScenarioGuidesRestrictOnlyTheirScenario) {
  Game game;
  // The condition made below captures both variables by reference, so later changes to them take
  // effect without building it again.
  bool locksOut = true;
  std::string steps;
  const ConditionPtr until = VarnelGuideUntil_Restriction(
      VarnelKind::varnelB, [&](const Main&) { return locksOut; }, [&](const Main&) { return steps; });
  const ConditionPtr always = VarnelGuideAlways_Restriction(VarnelKind::varnelB);
  const ConditionPtr limited = VarnelLimited(VarnelKind::varnelB, Says(false, "not here"));
  // Under another Varnel each of the three is met and hides its detail; under its own it is unmet
  // and shows it. VarnelLimited thus passes on the failing stub only there.
  for (const ConditionPtr& each : {until, always, limited}) {
    game->S.currentVarnel = VarnelKind::varnelA;
    EXPECT_TRUE(each->IsMet(*game));
    EXPECT_FALSE(each->ToShowDetail(*game));
    game->S.currentVarnel = VarnelKind::varnelB;
    EXPECT_FALSE(each->IsMet(*game));
    EXPECT_TRUE(each->ToShowDetail(*game));
  }
  // The text is kept for comparison, as Detail calls the second function anew each time and must
  // change once the steps do.
  const std::string vague = until->Detail(*game);
  steps = "Sharpen the axe";
  EXPECT_THAT(until->Detail(*game), HasSubstr(steps));
  EXPECT_NE(until->Detail(*game), vague);
  // The Varnel is still varnelB here, so only the first function lifts the restriction.
  locksOut = false;
  EXPECT_TRUE(until->IsMet(*game));
}

TEST(Conditions, ListsCombineAndDescribeTheirConditions) {
  Game game;
  const ConditionPtr yes = Says(true, "A"), no = Says(false, "B"), silent = Says(true, "");
  const auto all = [&](std::vector<ConditionPtr> list, bool empty) {
    return ConditionList(std::move(list)).AllAreTrue(*game, empty);
  };
  const auto any = [&](std::vector<ConditionPtr> list, bool empty) {
    return ConditionList(std::move(list)).AnyAreTrue(*game, empty);
  };
  // For an empty list, both methods return the flag they were given.
  EXPECT_TRUE(all({}, true) && !all({}, false) && any({}, true) && !any({}, false));
  // A null entry can't make the one fail or the other succeed. The flags are the opposite of the
  // expected results, which shows that such a list doesn't count as empty.
  EXPECT_TRUE(all({nullptr}, false) && !any({nullptr}, true));
  EXPECT_TRUE(all({yes, yes}, false) && !all({yes, no}, true) && any({no, yes}, false) && !any({no}, true));

  const ConditionList list({yes, silent, Make(TrueCondition()), no});
  // Only the unmet entry is coloured. The four entries give two parts here, but three in the
  // version without colour.
  EXPECT_EQ(list.Detail(*game, "<color=red>", "|"), "A|<color=red>B</color>");
  EXPECT_EQ(list.DetailWithoutColor(*game, "|"), "A||B");
  EXPECT_EQ(OrCondition({yes, no}).Detail(*game), "\"A or B\"");
  EXPECT_EQ(NotCondition(yes).Detail(*game), "Not A");
  // With no conditions, And is met and Or is not; Nand is the opposite of And and so is unmet too.
  EXPECT_TRUE(AndCondition({}).IsMet(*game) && !OrCondition({}).IsMet(*game) &&
              !NandCondition({}).IsMet(*game));
  EXPECT_TRUE(NandCondition({yes, no}).IsMet(*game) && !AndCondition({yes, no}).IsMet(*game));
}

TEST(Conditions, TheFirstValidAlternativeCounts) {
  Game game;
  bool isAwake = false;
  ConditionalList<int> list;
  EXPECT_TRUE(list.AllAreValid(*game));
  // The lambda holds a reference to isAwake, so the same entry turns valid when the variable
  // changes.
  list.Add(1, Make(DelegateCondition([&](const Main&) { return isAwake; })));
  list.Add(2, Make(TrueCondition()));
  // The first entry is invalid at this point, so the search goes on to the second.
  EXPECT_EQ(list.GetFirstOrDefault(*game), 2);
  EXPECT_EQ(list.Count(), 2u);
  isAwake = true;
  // Assigning by index replaces the value and leaves the condition in place: 3 is valid because
  // isAwake is now true. The valid values come in the order in which they were added.
  list[0] = 3;
  EXPECT_THAT(list.GetValidList(*game), testing::ElementsAre(3, 2));
}
