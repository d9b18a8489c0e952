/*
 * Checks how a plan, an ordered list of lines with a routine and a number, hands out the habits of
 * a running game. The Allocation fixture starts with ten habits; Write fills a plan, ChangeSlot
 * switches it on, and At reads how many habits a routine then has from the plan and by hand. Where
 * a plan should react to a new rank or a ritual, the test lets the game play for a little over ten
 * seconds. The last test builds its own game, because its habit limit comes from changed master
 * data.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/Files.h"
#include "game/notices/Log.h"
#include "game/routines/DarkRitual.h"
#include "game/routines/HabitAllocation.h"
#include "game/routines/Habits.h"
#include "game/routines/Routine.h"
#include "game/routines/Routines.h"
#include "game/settings/Shortcuts.h"
#include "kinds/generated/AHA_Slot_Kind.h"
#include "kinds/generated/RoutineKind.h"
#include "kinds/generated/RubyItemKind.h"
#include "kinds/generated/ShortcutKind.h"
#include "kinds/generated/TitleKind.h"
#include "kinds/generated/UpgradeKind.h"
#include "support/Folders.h"
#include "support/Game.h"

namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using enum RoutineKind;

// Editing doesn't depend on purchases: a fresh game has one plan, yet slot2 takes lines and a name
// as well.
constexpr AHA_Slot_Id Plan(AHA_Slot_Kind::slot1), Other(AHA_Slot_Kind::slot2);

// A game with ten habits and an allocation plan.
struct Allocation : testing::Test {
  Allocation() {
    // The rank is written directly, without a ritual, so ApplyRemain has to turn it into free
    // habits: rank 10 gives 10.
    game->SR.rank = 10;
    game->habits->ApplyRemain();
    game.Play(0.2);
  }
  // Appends lines after those the plan already has. AddCell puts a default line at the end, and
  // the kind and number are then changed at that last index. The order matters, since earlier
  // lines are served first.
  void Write(AHA_Slot_Id slot, std::initializer_list<std::pair<RoutineKind, int>> lines) {
    for (const auto& [kind, number] : lines) {
      game->habitAllocation->AddCell(slot);
      const int last = static_cast<int>(game->habitAllocation->Slot(slot).cells.size()) - 1;
      game->habitAllocation->ChangeKind(slot, last, kind);
      game->habitAllocation->ChangeNumber(slot, last, number);
    }
  }
  // Dereferences the result at once, so it must be asked only for kinds that have a routine.
  Routine& Of(RoutineId kind) { return *(*game->routines)[kind]; }
  // The numbers of automatically and of manually assigned habits.
  std::pair<int64_t, int64_t> At(RoutineId kind) {
    return {Of(kind).AgentNumAutomatically(), Of(kind).AgentNumManually()};
  }
  // What the plan asks for, in its order. What the routines really got can be less, and is read
  // with At.
  std::vector<std::pair<RoutineKind, int>> Lines(AHA_Slot_Id slot) {
    std::vector<std::pair<RoutineKind, int>> lines;
    for (const AHA_Cell& cell : game->habitAllocation->Slot(slot).cells)
      lines.emplace_back(RoutineKind(cell.kind), cell.number);
    return lines;
  }
  using Both = std::pair<int64_t, int64_t>;

  // GoogleTest makes a new fixture for each test, so no plan or habit is carried over to the next
  // one.
  Game game;
};

TEST_F(Allocation, FollowsThePlanFromTheFirstLineOn) {
  game->habits->Plus(Of(magicRegen), 1);
  // One habit is at magicRegen by hand, which leaves nine. The lines get 3, 0, 0, 0, 2 and 4 in
  // turn: a line that can't be served is passed over without using up habits, two lines of the
  // same kind add up to 5, and nothing is left for the last line.
  Write(Plan, {{staminaCap, 3},
               {magicCap, 0},
               {basicSacredRitual3, 5},
               {warrior1, 5},
               {staminaCap, 2},
               {staminaRegen, 100},
               {magicCap, 1}});
  EXPECT_EQ(At(staminaCap), Both(0, 0));
  game->habitAllocation->ChangeSlot(Plan);
  // Some kinds have no routine, others aren't available in this life.
  EXPECT_EQ(At(warrior1), Both(0, 0));
  EXPECT_EQ(At(staminaCap), Both(5, 0));
  EXPECT_EQ(At(staminaRegen), Both(4, 0));
  EXPECT_EQ(At(magicCap), Both(0, 0));
  EXPECT_EQ(At(magicRegen), Both(0, 1));
  // Index 5 is the line that asks for 100 and got 4, hence 0.04.
  EXPECT_EQ(game->habitAllocation->Progress(Plan, 5), 0.04);

  // The allocation isn't saved, but repeated after a load.
  game.Reload();
  EXPECT_EQ(At(staminaCap), Both(5, 0));
  // A new habit is allocated within ten seconds.
  game->SR.rank = 11;
  game.Play(10.1);
  EXPECT_EQ(At(staminaRegen), Both(5, 0));

  // Choosing no plan takes back what the plan gave, and leaves the habit given by hand.
  game->habitAllocation->ChangeSlot(DomainAHA_Slot::nothing);
  EXPECT_EQ(At(staminaCap), Both(0, 0));
  EXPECT_EQ(At(magicRegen), Both(0, 1));
}

TEST_F(Allocation, CountsManuallyAssignedHabits) {
  Write(Plan, {{staminaCap, 5}});
  // The four given by hand count towards the line's five and become the plan's. One more is taken
  // from the six free ones, so five remain.
  game->habits->Plus(Of(staminaCap), 4);
  game->habitAllocation->ChangeSlot(Plan);
  EXPECT_EQ(At(staminaCap), Both(5, 0));
  EXPECT_EQ(game->habits->RemainNum(), 5);

  // Also when all are at work; the plan leaves what is beyond.
  game->habitAllocation->ChangeSlot(DomainAHA_Slot::nothing);
  // Switching the plan off freed its five, so ten can be given by hand. The plan then takes over
  // five of them and leaves five by hand.
  game->habits->Plus(Of(staminaCap), 10);
  game->habitAllocation->ChangeSlot(Plan);
  EXPECT_EQ(At(staminaCap), Both(5, 5));
}

TEST_F(Allocation, APlanThatWasSetToManualCanBeSwitchedOnAgain) {
  HabitAllocation& allocation = *game->habitAllocation;
  Write(Plan, {{staminaCap, 6}, {magicCap, 2}, {staminaRegen, 2}});
  allocation.ChangeSlot(Plan);
  // AssignManually turns the ten habits of the plan into habits by hand. Choosing the plan again
  // takes them back, so AssignAutomatically finds none by hand to add, and the line for staminaCap
  // stays at 6 instead of growing to 12.
  allocation.AssignManually();
  allocation.ChangeSlot(Plan);
  allocation.AssignAutomatically();
  EXPECT_THAT(Lines(Plan),
              ElementsAre(std::pair(staminaCap, 6), std::pair(magicCap, 2), std::pair(staminaRegen, 2)));
  EXPECT_EQ(At(staminaCap), Both(6, 0));
  EXPECT_EQ(At(staminaRegen), Both(2, 0));
}

TEST_F(Allocation, RestartsAfterADarkRitual) {
  Write(Plan, {{staminaCap, 4}});
  // Eight by hand leave two for a line that asks for four.
  game->habits->Plus(Of(magicCap), 8);
  game->habitAllocation->ChangeSlot(Plan);
  EXPECT_EQ(At(staminaCap), Both(2, 0));
  game->S.timeFromLastAscend = 3600;
  game->darkRitual->DoShallowAscend();
  EXPECT_EQ(game->habits->Cap(), 0);
  // The ritual also took the eight habits at magicCap, while the plan stayed chosen. With five new
  // habits it can now fill its line of four.
  game->SR.rank = 5;
  game.Play(10.1);
  EXPECT_EQ(At(staminaCap), Both(4, 0));
}

// After a ritual the energy routines wait until rank 3, and the cat until rank 4, but magic doesn't.
TEST_F(Allocation, SomeRoutinesWaitForTheirPage) {
  game->S.clearNum_upgrade[UpgradeKind::read_fire_spellbook] = 1;
  game.Play(1.1);
  Write(Plan, {{staminaCap, 1}, {main_separate, 1}, {fireCap, 1}, {basicSacredRitual1, 1}});
  // The rank gives exactly as many habits as there are lines to serve: two, three and then four.
  // If a waiting routine used up a habit, a later line would go without.
  for (const auto& [rank, stamina, cat] : {std::tuple{2, 0, 0}, {3, 1, 0}, {4, 1, 1}}) {
    game->SR.rank = rank;
    game->habits->ApplyRemain();
    game->habitAllocation->ChangeSlot(Plan);
    EXPECT_EQ(At(staminaCap), Both(stamina, 0)) << rank;
    EXPECT_EQ(At(fireCap), Both(1, 0)) << rank;
    EXPECT_EQ(At(main_separate), Both(cat, 0)) << rank;
    EXPECT_EQ(At(basicSacredRitual1), Both(1, 0)) << rank;
  }
}

TEST_F(Allocation, StaysOffAfterAllHabitsWereTakenBack) {
  Write(Plan, {{staminaCap, 4}});
  game->habitAllocation->ChangeSlot(Plan);
  game->habits->Plus(Of(magicCap), 1);
  game->habitAllocation->UnassignAll();
  // Longer than the ten seconds within which an active plan would deal again.
  game.Play(10.1);
  EXPECT_EQ(game->SR.HabitRemainNum, 10);
  EXPECT_THAT(game.LogText(), HasSubstr("\"slot1\" is switched off"));
}

TEST_F(Allocation, ConvertsBetweenManualAndAutomaticHabits) {
  HabitAllocation& allocation = *game->habitAllocation;
  game->habits->Plus(Of(staminaCap), 3);
  game->habits->Plus(Of(magicCap), 1);
  allocation.AssignAutomatically();  // no plan is chosen
  EXPECT_EQ(At(staminaCap), Both(0, 3));

  allocation.ChangeSlot(Plan);
  // The plan was chosen while it was empty, so the three and the one are still by hand.
  // AssignAutomatically adds them to the plan: 2 + 3 makes 5 for staminaCap, and magicCap gets a
  // new line with 1.
  Write(Plan, {{staminaCap, 2}});
  allocation.AssignAutomatically();
  EXPECT_THAT(Lines(Plan), ElementsAre(std::pair(staminaCap, 5), std::pair(magicCap, 1)));
  EXPECT_EQ(At(staminaCap), Both(5, 0));
  game->habits->Plus(Of(magicRegen), 1);
  // Of ten habits, six are the plan's and one is by hand, which leaves three. The 9 is the ten
  // without the one by hand.
  EXPECT_EQ(allocation.CountsText(),
            "Free habits <indent=65%> : 3/9</indent>\nAll habits <indent=65%> : 3/10</indent>\n"
            "Assigned by plan <indent=65%> : 6</indent>\nAssigned by hand <indent=65%> : 1</indent>");

  allocation.AssignManually();
  EXPECT_EQ(At(staminaCap), Both(0, 5));
  EXPECT_EQ(allocation.CurrentSlot(), DomainAHA_Slot::nothing);
  EXPECT_THAT(game.LogText(), HasSubstr("by hand"));
}

TEST_F(Allocation, PlansCanBeEdited) {
  HabitAllocation& allocation = *game->habitAllocation;
  allocation.AddCell(Other);
  EXPECT_THAT(Lines(Other), ElementsAre(std::pair(basicSacredRitual1, 1)));
  // A negative number becomes 0, and the line stays.
  Write(Other, {{staminaCap, -4}, {magicCap, 2}});
  EXPECT_THAT(Lines(Other), ElementsAre(std::pair(basicSacredRitual1, 1), std::pair(staminaCap, 0),
                                        std::pair(magicCap, 2)));
  // Moves beyond either end do nothing. The third move swaps the last two lines, and removing the
  // first leaves magicCap, staminaCap. The index 7, the index -1 and the slot 17 don't exist, and
  // calls with them change nothing.
  allocation.Move(Other, 0, -1);
  allocation.Move(Other, 2, +1);
  allocation.Move(Other, 2, -1);
  allocation.RemoveCell(Other, 0);
  allocation.RemoveCell(Other, 7);
  allocation.ChangeNumber(Other, -1, 5);
  allocation.AddCell(AHA_Slot_Id(17));
  EXPECT_THAT(Lines(Other), ElementsAre(std::pair(magicCap, 2), std::pair(staminaCap, 0)));
  allocation.ResetAllCell(Other);
  EXPECT_THAT(Lines(Other), ElementsAre());

  EXPECT_EQ(allocation.GetName(AHA_Slot_Kind::slot3), "slot3");
  allocation.ChangeName(AHA_Slot_Kind::slot3, "slot3");
  EXPECT_EQ(allocation.Slot(AHA_Slot_Kind::slot3).name, "");  // an accepted default name isn't kept
  // An empty name is ignored, so the earlier one stays.
  allocation.ChangeName(Other, "Mornings");
  allocation.ChangeName(Other, "");
  EXPECT_EQ(allocation.GetName(Other), "Mornings");
  EXPECT_EQ(allocation.GetName(DomainAHA_Slot::nothing), "");
}

TEST_F(Allocation, EachPurchaseAddsAPlan) {
  EXPECT_EQ(game->habitAllocation->SlotNum(), 1);
  // Two purchases add to the one plan that a game begins with. They count after the game has
  // played on.
  game->S.purchasedNum_RubyItem[RubyItemKind::autoHabitAllocationSlot] = 2;
  game.Play(1.1);
  EXPECT_EQ(game->habitAllocation->SlotNum(), 3);
}

TEST_F(Allocation, OnlyKnownRoutinesAreOffered) {
  EXPECT_THAT(game->habitAllocation->Contents(), ElementsAre(DomainRoutine::basicSacredRitual1));
  // A level reached makes a routine known, here without any habit at it.
  game->S.levels_ability[staminaCap] = 1;
  game->S.levels_ability[basicSacredRitual3] = 1;  // there is no such routine
  EXPECT_THAT(game->habitAllocation->Contents(),
              ElementsAre(DomainRoutine::basicSacredRitual1, RoutineId(staminaCap)));
}

TEST_F(Allocation, AShortcutSelectsAPlan) {
  Write(Other, {{staminaCap, 2}});
  game->habitAllocation->ChangeName(Other, "Evenings");
  game->S.purchasedNum_RubyItem[RubyItemKind::shortcutSlot] = 1;
  // The purchased shortcut has to be in effect before Set can use place 1.
  game.Play(1.1);
  game->shortcuts->Set(1, {ShortcutKind::ahaSlot, Other.Order});
  EXPECT_EQ(game->shortcuts->In(1)->Name(), "Evenings");
  game->shortcuts->Click(1);
  EXPECT_EQ(At(staminaCap), Both(2, 0));
}

}  // namespace

// Level effects are calculated after every feature is made; a plan dealt out before that has too few habits.
TEST(AllocationAtTheStart, CountsHabitsThatComeFromLevelEffects) {
  const TemporaryFolder content(ShippedContent());
  const std::filesystem::path titles = content.path / "Chapters/01_Eaves/MasterData/Title_Eaves.csv";
  std::string table = ReadFile(titles).value();
  // If the shipped table no longer has this effect, find returns npos and replace throws, so the
  // test can't pass by accident.
  table.replace(table.find("habit_effi:10%"), std::string_view("habit_effi:10%").size(), "habit_cap:20");
  WriteFile(titles, table);
  Game game(content.path);
  game->SR.rank = 5;
  game->S.released_title[TitleKind::villager] = true;
  // The plan is written straight into the save data. Its 25 are the 5 of rank 5 and the 20 of the
  // title; dealt too early, it would find no more than 5.
  game->S.aha_slots[Plan.Order].cells = {{staminaCap, 25}};
  game->S.aha_current_index = Plan;
  game.Play(0.2);
  game.Leave(8 * 3600);
  EXPECT_EQ((*game->routines)[staminaCap]->AgentNum(), 25);
}
