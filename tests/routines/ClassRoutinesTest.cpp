/*
 * Checks the routines of the classes: how lessons become levels and points, which levels open
 * later routines, and what points and levels turn into at a dark ritual. The Classes fixture
 * starts at rank 10 with the warrior released. Tests write levels or points directly, and play a
 * little over a second where the stats have to follow.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "game/notices/PopUp.h"
#include "game/party/Formations.h"
#include "game/routines/ClassRoutines.h"
#include "game/routines/DarkRitual.h"
#include "game/routines/Habits.h"
#include "game/routines/Routines.h"
#include "game/stats/Stats.h"
#include "kinds/generated/ClassRoutineKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/FormationKind.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/RoutineKind.h"
#include "kinds/generated/SingleEffectKind.h"
#include "kinds/generated/StatusKind.h"
#include "support/Game.h"

namespace {

using testing::HasSubstr;
using testing::Not;
using enum RoutineKind;

struct Classes : testing::Test {
  Classes() {
    game->SR.rank = 10;
    game->SR.released_element[ElementKind::warrior_routine] = true;
    game->habits->ApplyRemain();
    game.Play(0.2);
  }
  // The cast to a reference throws for a routine that isn't a Class_Routine, so a wrong kind fails
  // at once.
  Class_Routine& Of(RoutineId kind) { return dynamic_cast<Class_Routine&>(*(*game->routines)[kind]); }
  const ClassRoutine& Warrior() { return (*game->classRoutines)[ClassRoutineKind::Warrior]; }
  double& Points() { return game->S.current_resource[ResourceKind::warriorPoint]; }
  void Kneel() {
    game->S.timeFromLastAscend = 3600;
    game->darkRitual->DoShallowAscend();
  }

  Game game;
};

TEST_F(Classes, EachLevelGivesAPoint) {
  game->habits->Plus(Of(warrior1), 10);
  // 10 agents make about 101 progress, enough for two lessons of 50.
  game.Play(10.1);  // 50 for a lesson
  EXPECT_EQ(Of(warrior1).Level(), 2);
  EXPECT_EQ(Points(), 2);
}

TEST_F(Classes, LaterRoutinesNeedLevelsOfTheFirst) {
  game->SR.levels_ability[warrior1] = 4999;
  EXPECT_FALSE(Of(warrior2).CanClick());
  EXPECT_THAT(Of(warrior2).Needs(), HasSubstr("5.00K"));
  game->SR.levels_ability[warrior1] = 5000;
  EXPECT_TRUE(Of(warrior2).CanClick());
  EXPECT_EQ(Of(warrior2).Needs(), "");
  EXPECT_FALSE(Of(warrior3).CanClick());
  // With this flag the levels of the first routine no longer matter, so even the fifth is open at
  // level 0.
  game->S.unlockClassRoutineFaster = true;
  game->SR.levels_ability[warrior1] = 0;
  EXPECT_TRUE(Of(warrior5).CanClick());
}

TEST_F(Classes, BeyondTheRankALevelAddsLess) {
  const auto statusAt = [this](int64_t level) {
    game->SR.levels_ability[warrior2] = level;
    game.Play(1.1);
    return game->stats->MulValue(MultipleEffectKind::m_status, StatusId(StatusKind::attack).Order);
  };
  // Up to the rank of 10 each level adds 0.001. Beyond it, the levels above the rank are raised to
  // the power 0.35: level 11 still adds 0.001, but the 32 levels up to 42 add only about 0.0034.
  EXPECT_NEAR(statusAt(10), 1.01, 1e-9);
  EXPECT_NEAR(statusAt(11), 1.011, 1e-9);
  EXPECT_NEAR(statusAt(42), 1.01 + 0.001 * std::pow(32, 0.35), 1e-9);
}

TEST_F(Classes, PointsBecomeTalent) {
  const auto ritual = [this] {
    game.Play(1.1);
    return game->stats->MulValue(SingleEffectKind::reincarnation);
  };
  const double before = ritual();
  EXPECT_EQ(Warrior().Talent(), 0);
  Points() = 100'000;
  EXPECT_EQ(Warrior().Talent(), 0.5);
  EXPECT_EQ(Warrior().TalentText(), "50.0%");
  EXPECT_NEAR(Warrior().FormationIntervalFactor(), 0.025, 1e-12);
  // Compared as a ratio, so other factors on the same stat cancel out.
  EXPECT_NEAR(ritual() / before, 1.0125, 1e-9);
  // A talent of 0.5 makes the interval 2.5% longer, 30.75 instead of 30, but just for the
  // formation of this class.
  EXPECT_NEAR(game->formations->NextDuration(FormationKind::physical), 30 * 1.025, 1e-4);
  EXPECT_EQ(game->formations->NextDuration(FormationKind::magical), 30);

  Kneel();
  EXPECT_EQ(Points(), 0);
  // The ritual takes all points and leaves a tenth of the talent they gave.
  EXPECT_NEAR(Warrior().Talent(), 0.05, 1e-12);
  game->SR.warrior_ability_sum = 70;
  EXPECT_NEAR(Warrior().FormationIntervalFactor(), 0.35, 1e-12);
  game->SR.warrior_ability_sum = 80;
  // The growth is slower here: about 0.369, where the step from 0.05 to 0.35 continued evenly
  // would give 0.4. The 18.4 in the explanation below is half of it.
  EXPECT_NEAR(Warrior().FormationIntervalFactor(), 0.145 * std::pow(8, 0.4492), 1e-12);

  // The reincarnation is only mentioned after it has been released.
  EXPECT_THAT(Warrior().Explanation(), Not(HasSubstr("Reincarnation")));
  game->SR.released_element[ElementKind::reincarnation] = true;
  EXPECT_THAT(Warrior().Explanation(), HasSubstr("Reincarnation : 18.4"));
}

TEST_F(Classes, ADarkRitualTurnsLevelsIntoProficiency) {
  EXPECT_EQ(Of(warrior1).Sub_Name(), "");
  const double power = Of(warrior1).Power(1).GetValue();
  game->SR.levels_ability[warrior1] = 5000;
  Kneel();
  EXPECT_EQ(Of(warrior1).Level(), 0);
  EXPECT_EQ(Of(warrior1).Sub_Name(), "Proficiency +5.0%");
  EXPECT_NEAR(Of(warrior1).Power(1).GetValue(), power * 1.05, power * 1e-3);

  // A second ritual builds on the first, so the proficiency rises from 1.05 to 1.15 instead of
  // starting over.
  game->SR.levels_ability[warrior1] = 25'000;
  Kneel();
  EXPECT_EQ(Of(warrior1).Proficiency(), 1.15);
  game->SR.subLevels_ability[warrior1] = 95'000;
  game->SR.levels_ability[warrior1] = 25'000;
  Kneel();
  EXPECT_EQ(Of(warrior1).Proficiency(), 2);
}

TEST_F(Classes, AutomaticHabitsOnlyUseReleasedClasses) {
  EXPECT_TRUE(Of(warrior1).CanAllocateAgent());
  EXPECT_FALSE(Of(tamer1).CanAllocateAgent());
  game->habits->Plus(Of(tamer1), 1);  // the player may
  EXPECT_EQ(Of(tamer1).AgentNum(), 1);
}

}  // namespace
