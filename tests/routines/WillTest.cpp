/*
 * Plays whole simulated games to check two families of routines: those that live on the levels of
 * main_separate, and those that turn the will resource into levels. The fixtures raise the rank,
 * call ApplyRemain and play 0.2 seconds before a test begins. Tests then write save fields
 * directly and play a little over a second where a result comes from periodic updates, because
 * dealt levels and stat multipliers don't change at the moment of writing. Will goes from the
 * resource into a routine through Devote or AutoDevote, one cooldown shared by the will routines
 * separates the rounds, and a dark ritual moves their levels into a lasting sum.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "game/clock/OfflineBonus.h"
#include "game/notices/PopUp.h"
#include "game/pages/ReadElement.h"
#include "game/resources/Resources.h"
#include "game/routines/DarkRitual.h"
#include "game/routines/HabitRoutine.h"
#include "game/routines/Habits.h"
#include "game/routines/Routines.h"
#include "game/routines/SeparateRoutines.h"
#include "game/routines/WillRoutines.h"
#include "game/settings/Options.h"
#include "game/stats/Stats.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/ReadKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/RoutineKind.h"
#include "kinds/generated/RubyItemKind.h"
#include "kinds/generated/SingleEffectKind.h"
#include "kinds/generated/StatusKind.h"
#include "support/Game.h"

namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;
using enum RoutineKind;

// Flattens the whole pop-up into one string, so that tests can look for a fragment without knowing
// which part of the pop-up holds it.
std::string Tooltip(const Routine& routine) {
  PopUp popUp;
  routine.Info()->ApplyPopUp(popUp);
  return AllTexts(popUp);
}

// ---- Company

struct Company : testing::Test {
  Company() {
    game->SR.rank = 10;
    game->habits->ApplyRemain();
    game.Play(0.2);
  }
  // What the first three that are switched on have, once the cat has so many levels.
  std::vector<int64_t> Share(int64_t levels) {
    // The level is written straight into the save; 1.1 seconds is enough for an update that runs
    // once a second to deal it out.
    game->SR.levels_ability[main_separate] = levels;
    game.Play(1.1);
    std::vector<int64_t> shares;
    for (const RoutineKind kind : {separateSpeed_separate, statusAdd_separate, destinyRegen_separate})
      shares.push_back(Of(kind).Level());
    return shares;
  }
  // Looks the routine up at each call instead of keeping a reference, because a test may call
  // Reload in between.
  Routine& Of(RoutineId kind) { return *(*game->routines)[kind]; }

  Game game;
};

TEST_F(Company, TheMainRoutinesLevelsAreDealtOutInTurn) {
  // None is switched on yet, so the ten levels go to nobody.
  EXPECT_THAT(Share(10), ElementsAre(0, 0, 0));
  for (const RoutineKind kind : {separateSpeed_separate, statusAdd_separate, destinyRegen_separate})
    Of(kind).SetIsOn(true);
  // 10 levels among 3 make 3 each, and the one left over goes to the first in order.
  EXPECT_THAT(Share(10), ElementsAre(4, 3, 3));
  game.Play(1);  // what they do follows within another second
  // The 4 levels of separateSpeed_separate raise the speed of main_separate itself by 1% each,
  // hence 1.04.
  EXPECT_NEAR(game->stats->MulValue(MultipleEffectKind::m_ability_speed, RoutineId(main_separate).Order),
              1.04, 1e-9);

  Of(separateSpeed_separate).SetIsOn(false);
  // A routine that is switched off loses its levels to the others: 10 / 2 = 5.
  EXPECT_THAT(Share(10), ElementsAre(0, 5, 5));
  // An even split would give 1000 each, but a routine takes 500 at most and the rest stays
  // undealt.
  EXPECT_THAT(Share(2000), ElementsAre(0, 500, 500));
  // This doesn't change the permanent level.
  EXPECT_EQ(Of(statusAdd_separate).PermanentLevel(), 0);

  // The player's choice outlasts a life and a dark ritual; the cat's levels don't.
  game->S.timeFromLastAscend = 3600;
  game->darkRitual->DoShallowAscend();
  EXPECT_EQ(Of(statusAdd_separate).Level(), 0);
  EXPECT_EQ(Of(main_separate).Level(), 0);
  // Reloading shows that the switch is part of the save and not just of the running game.
  game.Reload();
  EXPECT_TRUE(Of(statusAdd_separate).IsOn());
}

TEST_F(Company, HabitsWorkOnTheMainRoutine) {
  game->habits->Plus(Of(main_separate), 10);
  // With 10 allocated, 590 seconds make 5,900 of the 6,000 needed; the 20 seconds after that bring
  // it to 6,100.
  game.Play(590, 0.1);  // 6,000 for the first level
  EXPECT_EQ(Of(main_separate).Level(), 0);
  game.Play(20, 0.1);
  EXPECT_EQ(Of(main_separate).Level(), 1);

  game->SR.rank = 3;
  EXPECT_FALSE(Of(main_separate).CanAllocateAgent());
  game->SR.rank = 4;
  EXPECT_TRUE(Of(main_separate).CanAllocateAgent());
}

TEST(MainSeparateRoutine, GainsTheSameLevelsDuringAnAbsenceLong) {
  // Each call builds its own game, so the two runs share nothing but the setup. The levels of
  // main_separate speed up their own growth through separateSpeed_separate, so an absence counted
  // as one big step at the starting speed would end with fewer levels than play does.
  const auto levelsAfterTwoHours = [](bool isAway) {
    Game game;
    game->SR.rank = 40;
    game->habits->ApplyRemain();
    game.Play(0.2);
    game->habits->Plus(*(*game->routines)[main_separate], 40);
    (*game->routines)[separateSpeed_separate]->SetIsOn(true);
    // A twentyfold effect makes that feedback strong, so that a difference between the two ways of
    // counting would show in whole levels.
    game->stats->Register(MultipleEffectKind::m_ability_effect, RoutineId(separateSpeed_separate).Order,
                          {"a fast cat", StatsType::Multiplicative, [](const Main&) { return 20.0; }});
    if (isAway) {
      GrantOfflineBonus(*game, 7200);
    } else {
      game.Play(7200, 0.5);
    }
    return (*game->routines)[main_separate]->Level();
  };
  EXPECT_EQ(levelsAfterTwoHours(true), levelsAfterTwoHours(false));
}

// ---- Will

// A game with rank 50 and some will.
struct Wills : testing::Test {
  Wills() {
    game->SR.rank = 50;
    game->habits->ApplyRemain();
    game.Play(0.2);
    (*game->resources)[ResourceKind::will].SetValue(0);
  }
  // The cast to a reference throws std::bad_cast for a routine of another class, which fails the
  // test at once.
  Will_Routine& Of(RoutineId kind) { return dynamic_cast<Will_Routine&>(*(*game->routines)[kind]); }
  // Refers to the amount in the save itself, so tests can set it freely, even above the maximum,
  // and read what a devotion leaves.
  double& Will() { return game->S.current_resource[ResourceKind::will]; }
  // Ends the cooldown without playing, so that no update runs in between.
  void Rest() { game->SR.will_remainCooltime = 0; }

  Game game;
};

TEST_F(Wills, AllWholeUnitsAreDevotedAndACooldownFollows) {
  WillRoutines& wills = *game->willRoutines;
  Will() = 0.9;
  // Less than one whole unit buys nothing, and such an attempt must not start the cooldown either.
  wills.Devote(Of(willCap));
  EXPECT_EQ(Of(willCap).Level(), 0);
  EXPECT_LE(game->SR.will_remainCooltime, 0);
  EXPECT_EQ(wills.WaitsFor(), "Waiting for Will");

  Will() = 5.7;
  EXPECT_FALSE(Of(willResearchMul).CanClick());  // wants 30
  // WaitsFor is empty as soon as there is a whole unit to devote, even though this routine needs
  // more.
  EXPECT_EQ(wills.WaitsFor(), "");
  // 5.7 gives 5 levels and the fraction of 0.7 stays.
  wills.Devote(Of(willCap));
  EXPECT_EQ(Of(willCap).Level(), 5);
  EXPECT_NEAR(Will(), 0.7, 1e-9);

  Will() = 5;
  // Half of the 60 seconds of cooldown: the next Devote is refused and must leave both the level
  // and the will alone.
  game.Play(30, 0.1);
  wills.Devote(Of(willCap));
  EXPECT_EQ(Of(willCap).Level(), 5);
  EXPECT_THAT(Tooltip(Of(willCap)), HasSubstr("Ready in : "));
  EXPECT_THAT(wills.CooltimeText(), HasSubstr("Time left"));
  // 30 + 31 seconds pass the cooldown. The 5 units that were refused before are still there for
  // the next routine.
  game.Play(31, 0.1);
  EXPECT_THAT(Tooltip(Of(willCap)), Not(HasSubstr("Ready in : ")));
  EXPECT_EQ(wills.CooltimeText(), "Ready");
  wills.Devote(Of(willSacredRitual));
  EXPECT_EQ(Of(willSacredRitual).Level(), 5);
  game.Play(1.1);
  // The base is 10 and each level of willCap adds 1.
  EXPECT_EQ((*game->resources)[ResourceKind::will].Max(), 10 + 5);
}

TEST_F(Wills, TheTooltipShowsAtLeastTheEffectOfWhatItNeeds) {
  struct Case {
    RoutineKind routine;
    double will;
    std::string effect;
  };
  // The preview counts with the will in hand or the least the routine accepts, whichever is more.
  // So 0 and 1 look the same for willSacredRitual, and willResearchMul shows with 2 units what its
  // 30 would give.
  for (const Case& each : std::initializer_list<Case>{{willSacredRitual, 0, "0% => +491.7%"},
                                                      {willSacredRitual, 1, "0% => +491.7%"},
                                                      {willSacredRitual, 5, "0% => +753.0%"},
                                                      {willCap, 0, "0 => +1.0"},
                                                      {willResearchMul, 2, "0% => +10.0%"}}) {
    Will() = each.will;
    EXPECT_THAT(Tooltip(Of(each.routine)), HasSubstr(each.effect)) << each.will;
  }
}

TEST_F(Wills, TheirEffectsGrowAlongTheirCurves) {
  const auto statusAt = [this](int64_t level) {
    game->SR.levels_ability[willStatusMul] = level;
    game.Play(1.1);
    return game->stats->MulValue(MultipleEffectKind::m_status, StatusId(StatusKind::attack).Order);
  };
  // Dividing by the value at level 0 takes out whatever else multiplies attack.
  const double before = statusAt(0);
  EXPECT_NEAR(statusAt(100) / before, 1.1, 1e-9);
  // The first 100 levels give 0.1 together, or 0.001 each on average; level 101 adds only about
  // 0.00043, so the curve is flatter there.
  EXPECT_NEAR(statusAt(101) / before, 1.10043, 1e-5);
}

TEST_F(Wills, WillIsProducedSlowly) {
  Habit_Routine& gain = dynamic_cast<Habit_Routine&>(*(*game->routines)[willGain]);
  game->habits->Plus(gain, 50);
  const double perSecond = gain.Power(50).GetValue();
  // One unit takes 68,400 of progress. The extra 1% keeps rounding from falling just short, and
  // the result is still 1 because will arrives in whole units.
  GrantOfflineBonus(*game, static_cast<float>(1.01 * 68'400 / perSecond));
  EXPECT_NEAR(Will(), 1, 1e-6);
  game->SR.rank = 27;
  EXPECT_FALSE(gain.CanAllocateAgent());
}

TEST_F(Wills, AutomaticDevotionServesWhatIsSwitchedOn) {
  WillRoutines& wills = *game->willRoutines;
  // Without activated_autoDevote the switch has no effect.
  wills.Switch(Of(willCap), true);
  EXPECT_FALSE(Of(willCap).IsOn());

  game->S.activated_autoDevote = true;
  wills.Switch(Of(willCap), true);
  wills.Switch(Of(willSpeed), true);
  EXPECT_FALSE(Of(willCap).IsOn());  // one at a time
  Will() = 7;
  game.Play(1.1);
  EXPECT_EQ(Of(willSpeed).Level(), 7);

  // All together, in equal shares, but not while they rest.
  game->S.purchasedNum_RubyItem[RubyItemKind::improvedAutoDevote] = 1;
  // With the improved item a second routine can be on beside willSpeed, which stays on.
  wills.Switch(Of(willCap), true);
  Will() = 7;
  // The cooldown from the last devotion still runs, so 10 seconds of updates must not touch the
  // will.
  game.Play(10, 0.1);
  EXPECT_EQ(Will(), 7);
  Rest();
  // 7 units for 2 routines make 3 each with 1 left; willSpeed goes from 7 to 10.
  wills.AutoDevote();
  EXPECT_EQ(Of(willCap).Level(), 3);
  EXPECT_EQ(Of(willSpeed).Level(), 10);
  EXPECT_EQ(Will(), 1);

  // Nothing to share is a turn too.
  Will() = 1.5;
  Rest();
  // 1.5 units can't give two routines a whole one each, so nothing is spent, yet the cooldown
  // starts again at its full 60.
  wills.AutoDevote();
  EXPECT_EQ(Will(), 1.5);
  EXPECT_EQ(game->SR.will_remainCooltime, 60);
}

TEST_F(Wills, NoShareIsMoreThanTheWillLeft) {
  game->S.activated_autoDevote = true;
  game->S.purchasedNum_RubyItem[RubyItemKind::improvedAutoDevote] = 1;
  // The first wants 30 and takes half of it; then it can't be counted any more, and the whole was 40.
  for (const RoutineKind kind : {willResearchMul, willDropChance}) game->willRoutines->Switch(Of(kind), true);
  (*game->resources)[ResourceKind::will].SetValue(40);
  // The first takes 40 / 2 = 20, which leaves 20 and puts it below its 30. With one routine left
  // to count, the next share would be 40 / 1 = 40; it has to stop at the 20 that remain, or the
  // will would become negative.
  game->willRoutines->AutoDevote();
  EXPECT_EQ(Of(willResearchMul).Level(), 20);
  EXPECT_EQ(Of(willDropChance).Level(), 20);
  EXPECT_EQ(Will(), 0);
}

TEST_F(Wills, GoOnWhileTheGameIsClosed) {
  game->S.activated_autoDevote = true;
  game->willRoutines->Switch(Of(willCap), true);
  Will() = 25;  // more than fits
  game->SR.will_remainCooltime = 60;
  // An absence shortens the cooldown too: 30 of 60 seconds aren't enough, 31 more are.
  GrantOfflineBonus(*game, 30);
  EXPECT_EQ(Of(willCap).Level(), 0);
  Will() = 25;
  GrantOfflineBonus(*game, 31);
  // Only 10 of the 25 are devoted, as many as the maximum allows.
  EXPECT_EQ(Of(willCap).Level(), 10);
}

TEST_F(Wills, ADarkRitualAddsTheirLevelsToASum) {
  game->SR.levels_ability[willCap] = 10;
  game->SR.levels_ability[willSpeed] = 6;
  game->S.activated_autoDevote = true;
  game->willRoutines->Switch(Of(willCap), true);
  // Gives each ritual the same hour of life before it, since the second one follows directly on
  // the first.
  const auto kneel = [this] {
    game->S.timeFromLastAscend = 3600;
    game->darkRitual->DoShallowAscend();
  };
  kneel();
  EXPECT_THAT(game.LogText(), HasSubstr("Initial will : 0 => 3, Additive max will : 0 => 4"));
  // The 10 + 6 levels become a sum of 16, from which the starting will and the extra maximum are
  // derived.
  EXPECT_EQ(game->S.will_ability_sum_level, 16);
  EXPECT_NEAR(Will(), 3.03, 0.01);
  EXPECT_EQ(Of(willCap).Level(), 0);
  EXPECT_TRUE(Of(willCap).IsOn());

  // The next time there is nothing to bank, but the start is the same. The option stops them.
  SwitchOption(*game, OptionKind::resetAutoDevote, true);
  // Will and log are emptied so that what is found afterwards can only come from the second
  // ritual.
  Will() = 0;
  game->log->ResetText();
  kneel();
  EXPECT_THAT(game.LogText(), Not(HasSubstr("Initial will")));
  EXPECT_NEAR(Will(), 3.03, 0.01);
  EXPECT_FALSE(Of(willCap).IsOn());
  // Switched on again because the ritual has just switched it off; otherwise the next check would
  // prove nothing.
  game->willRoutines->Switch(Of(willCap), true);
  game->beforeReincarnation.DoAll();
  EXPECT_FALSE(Of(willCap).IsOn());
}

TEST_F(Wills, ADotShowsWhenWillCanBeDevoted) {
  const auto isMarked = [this] { return game->readContainer->ToShow(ElementKind::will_routine); };
  // Lifts the cooldown of the previous round, devotes, and plays past the new one. The dot must be
  // gone right after the devotion, whatever the option says.
  const auto devote = [&] {
    Will() = 5;
    Rest();
    game->willRoutines->Devote(Of(willCap));
    EXPECT_FALSE(isMarked());
    game.Play(61, 0.1);
  };
  devote();
  EXPECT_FALSE(isMarked());  // the option is off
  SwitchOption(*game, OptionKind::willNotification, true);
  devote();
  EXPECT_TRUE(isMarked());
  // The rank alone hides the dot, with the option still on and the cooldown over.
  game->SR.rank = 27;
  EXPECT_FALSE(isMarked());
}

}  // namespace
