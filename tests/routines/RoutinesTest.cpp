/*
 * Checks the rules of routines and habits without a window, by letting game time pass in Play or
 * in an absence and comparing levels, stocks and texts. The fixture's Begin makes a game with free
 * habits and released energy routines; Practise assigns habits, and Of and Stock reach a routine
 * or a resource. Expected numbers follow from the order in which things happen: a level is paid
 * for, then progresses, then gives its effect. The later tests compare play with absence, and the
 * last one covers the amounts per click.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "game/clock/OfflineBonus.h"
#include "game/notices/PopUp.h"
#include "game/numbers/BuyAmount.h"
#include "game/resources/Resources.h"
#include "game/routines/HabitRoutine.h"
#include "game/routines/Habits.h"
#include "game/routines/Routines.h"
#include "game/stats/EffectDealingSummary.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/stats/Stats.h"
#include "kinds/generated/EffectDealingSummaryKind.h"
#include "kinds/generated/LevelEffectSummaryKind.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/RoutineKind.h"
#include "kinds/generated/SingleEffectKind.h"
#include "kinds/generated/UpgradeKind.h"
#include "support/Game.h"

namespace {

using testing::HasSubstr;
using enum RoutineKind;

// A game with rank 40, 40 habits and all energy routines.
struct Routines_ : testing::Test {
  Routines_() { Begin(game); }

  // Static, so that tests with games of their own can use it. The habits are counted anew after
  // the rank has changed, because Plus hands out no more than are free.
  static void Begin(Game& of) {
    of->SR.rank = 40;
    for (const UpgradeKind book : {UpgradeKind::read_fire_spellbook, UpgradeKind::read_water_spellbook,
                                   UpgradeKind::read_wind_spellbook, UpgradeKind::read_earth_spellbook})
      of->S.clearNum_upgrade[book] = 1;
    of->habits->ApplyRemain();
    of->effectCalculator->Calculate();
    of.Play(0.2);
  }
  // Fails if fewer habits were free than asked for. The assertion leaves this function alone, and
  // the calling test goes on.
  static void Practise(Game& of, RoutineId kind, int64_t habits = 1) {
    of->habits->Plus(Of(of, kind), habits);
    ASSERT_EQ(Of(of, kind).AgentNum(), habits);
  }
  // The routine has to exist, as the pointer is dereferenced unchecked, and it has to be a
  // Habit_Routine, or the cast throws std::bad_cast.
  static Habit_Routine& Of(Game& of, RoutineId kind) {
    return dynamic_cast<Habit_Routine&>(*(*of->routines)[kind]);
  }
  Habit_Routine& Of(RoutineId kind) { return Of(game, kind); }
  int64_t Level(RoutineId kind) { return Of(kind).Level(); }
  double& Stock(ResourceKind kind) { return game->S.current_resource[kind]; }

  Game game;
};

TEST_F(Routines_, ProgressWithoutAScreen) {
  Practise(game, basicSacredRitual1);
  Practise(game, staminaCap);
  Practise(game, staminaRegen);
  Stock(ResourceKind::stamina) = 10;
  const double room = (*game->resources)[ResourceKind::stamina].Max();

  // One habit needs 50 seconds for a level of staminaCap: 31.5 + 18.4 = 49.9 is just too early,
  // and another 0.3 is enough. The 71 after that bring the total to 121.2, past the two minutes of
  // basicSacredRitual1.
  game.Play(31.5);
  EXPECT_EQ(Level(staminaRegen), 10);
  game.Play(18.4);
  EXPECT_EQ(Level(staminaCap), 0);
  game.Play(0.3);
  EXPECT_EQ(Level(staminaCap), 1);
  game.Play(71);  // two minutes
  EXPECT_EQ(Level(basicSacredRitual1), 1);
  EXPECT_EQ(Of(basicSacredRitual1).PermanentLevel(), 1);

  // Their effects are recalculated within a second.
  EXPECT_EQ((*game->resources)[ResourceKind::stamina].Max(), room + 1);
  const EffectId count{EffectKind::Single(SingleEffectKind::sacred_ritual), StatsType::Multiplicative};
  EXPECT_EQ(game->effectCalculator->Get(LevelEffectSummaryKind::sacredRitual_routine).Value(count), 0.1);
}

TEST_F(Routines_, ANewHabitIsFreeWithinASecond) {
  // Raises the cap through an effect and doesn't call ApplyRemain, so the game has to notice the
  // new habit by itself.
  const int64_t before = game->habits->RemainNum();
  (*game->effectDealings)[EffectDealingSummaryKind::upgradeAction].ApplyEffect(
      EffectKind::Single(SingleEffectKind::habit_cap), StatsType::Additive, true, 1);
  game.Play(1.1);
  EXPECT_EQ(game->habits->RemainNum(), before + 1);
  // No habit is assigned here, and the stock of the habit resource has to agree with the number of
  // free ones.
  EXPECT_EQ(Stock(ResourceKind::habit), before + 1);
}

TEST_F(Routines_, TheHighestHabitEfficiencyIsKept) {
  // Raises the efficiency for a while and then takes it back. The current power has to fall again
  // while the recorded maximum stays.
  game->S.talentFactor = 9901;
  game.Play(2.1);
  const double best = game->habits->Power();
  game->S.talentFactor = 1;
  game.Play(2.1);
  EXPECT_LT(game->habits->Power(), best);
  EXPECT_EQ(game->S.max_habit_efficiency, best);
}

TEST_F(Routines_, ALevelIsPaidForBeforeItProgresses) {
  Practise(game, advSacredRitual1);
  // The first level costs 10, so with 9.99 nothing is taken and nothing progresses.
  Stock(ResourceKind::gold) = 9.99;
  game.Play(1);
  EXPECT_EQ(Stock(ResourceKind::gold), 9.99);
  EXPECT_EQ(Of(advSacredRitual1).CurrentProgress(), 0);

  // Of 14 gold, 10 are taken at once and 4 remain. Five seconds then make half a level, so a full
  // one takes about ten.
  Stock(ResourceKind::gold) = 14;
  game.Play(5);
  EXPECT_EQ(Stock(ResourceKind::gold), 4);
  EXPECT_NEAR(Of(advSacredRitual1).CurrentProgress(), 0.5, 0.01);

  // A paid level stays paid, also after a load without any resources.
  Stock(ResourceKind::gold) = 0;
  game.Reload();
  // The 5 seconds before the load and these 5.1 complete the paid level. The next one can't be
  // paid, so the level is still 1 after another 20 seconds.
  game.Play(5.1);
  EXPECT_EQ(Level(advSacredRitual1), 1);
  EXPECT_THAT(game.LogText(), HasSubstr("uses gold"));
  game.Play(20);
  EXPECT_EQ(Level(advSacredRitual1), 1);

  // The tenth level costs 10 times 1.9, as a float.
  game->SR.levels_ability[advSacredRitual1] = 9;
  // 15 would pay for the first level but not for the tenth at 19, so it must stay untouched.
  Stock(ResourceKind::gold) = 15;
  game.Play(0.1);
  EXPECT_EQ(Stock(ResourceKind::gold), 15);
}

TEST_F(Routines_, WaitUnpaidWhileTheirGainIsFull) {
  Resource& fire = (*game->resources)[ResourceKind::fire];
  // One level of fireCap makes room for exactly 1 fire, once the effects are calculated and a
  // moment has passed.
  game->SR.levels_ability[fireCap] = 1;
  game->effectCalculator->Calculate();
  game.Play(0.1);
  ASSERT_EQ(fire.Max(), 1);
  // Leaves room for 0.05. Five levels fill it and take 0.05 of the other stock, 0.01 each, and
  // with the fire full a sixth is neither paid nor made.
  fire.SetValue(0.95);
  Stock(ResourceKind::mp) = 1;
  Practise(game, fireConversion, 5);
  game.Play(4);
  EXPECT_EQ(fire.GetValue(), 1);
  EXPECT_EQ(Level(fireConversion), 5);
  EXPECT_NEAR(Stock(ResourceKind::mp), 0.95, 1e-9);
}

TEST_F(Routines_, TheirTooltipsTellWhatALevelTakesAndGives) {
  game->SR.levels_ability[advSacredRitual1] = 9;
  const auto texts = [this] {
    // A new pop-up for each call, so that texts of an earlier state can't satisfy a later check.
    PopUp popUp;
    Of(advSacredRitual1).Info()->ApplyPopUp(popUp);
    return AllTexts(popUp);
  };
  // Without habits, the tooltip shows the time that all free ones would take.
  EXPECT_THAT(texts(), testing::AllOf(HasSubstr("Gold : -19"), HasSubstr("2s ( 40 Habits.)"),
                                      HasSubstr("+9.0%"), HasSubstr("+10.0%")));
  // Ten habits take 10 seconds, about 100 seconds of work for one. The 40 free ones would need
  // about 2.5, which the tooltip above gives as "2s".
  Practise(game, advSacredRitual1, 10);
  EXPECT_THAT(texts(), HasSubstr("\n10s\n"));
  // Below the rank it needs, the routine names that rank in its tooltip.
  game->SR.rank = 3;
  EXPECT_THAT(texts(), HasSubstr("Rank : 4"));
}

TEST_F(Routines_, GainOneLevelATickAtMost) {
  Practise(game, regularRoutine, 40);
  // The efficiency is made so high that a level would take less than a tick, and the limit of
  // action so high that a full stock doesn't stop the routine.
  game->stats->Register(SingleEffectKind::habit_effi,
                        {"a late game", StatsType::Multiplicative, [](const Main&) { return 1000.0; }});
  game->stats->Register(MultipleEffectKind::m_resource_max, ResourceId(ResourceKind::action).Order,
                        {"a late game", StatsType::Additive, [](const Main&) { return 1e6; }});
  game->effectCalculator->Calculate();
  EXPECT_TRUE(Of(regularRoutine).IsCapped());
  const int64_t before = Level(regularRoutine);
  game.Play(10);
  // One level a tick makes 300 in ten seconds, so thirty a second; the tolerance allows for a tick
  // at either end.
  EXPECT_NEAR(static_cast<double>(Level(regularRoutine) - before), 300, 1);

  // An absence brings fewer.
  const int64_t played = Level(regularRoutine);
  game->whileAway.routines.GetProgress(10);
  // An absence is counted at 20 levels a second, so ten seconds bring 200.
  EXPECT_EQ(Level(regularRoutine) - played, 200);
  for (const float seconds : {100.f, 3600.f, 100'000.f}) {
    // Emptied before each absence, so that what the previous one brought can't fill the stock and
    // hold levels back.
    Stock(ResourceKind::action) = 0;
    const int64_t left = Level(regularRoutine);
    GrantOfflineBonus(*game, seconds);
    // The tolerance grows with the time: 0.2 levels for 100 seconds, which means exactly 2000, and
    // 200 levels of the two million for the longest.
    EXPECT_NEAR(static_cast<double>(Level(regularRoutine) - left), 20 * seconds, 1e-4 * 20 * seconds);
  }
}

TEST_F(Routines_, HabitsAreAssignedAndTakenBack) {
  Habits& habits = *game->habits;
  EXPECT_EQ(habits.Cap(), 40);
  // Asking for more than are free assigns those that are, here 40 of 100.
  habits.Plus(Of(staminaCap), 100);
  EXPECT_EQ(Of(staminaCap).AgentNum(), 40);
  EXPECT_EQ(habits.RemainNum(), 0);
  habits.Minus(Of(staminaCap), 38);

  // Automatically allocated habits can't be removed by hand.
  habits.PlusAutomatically(Of(staminaCap), 3);
  // Two habits by hand and three automatic ones are assigned. Taking back five removes the two and
  // leaves the three.
  habits.Minus(Of(staminaCap), 5);
  EXPECT_EQ(Of(staminaCap).AgentNum(), 3);
  // Despite the name, it moves all three at once.
  habits.AssignAutomaticallyOneToManual(Of(staminaCap));
  EXPECT_EQ(Of(staminaCap).AgentNumManually(), 3);

  // If there are fewer habits than assigned, none is removed, and none can be added.
  game->SR.rank = 1;
  habits.ApplyRemain();
  EXPECT_EQ(habits.RemainNum(), -2);
  habits.Plus(Of(magicCap), 1);
  EXPECT_EQ(Of(magicCap).AgentNum(), 0);
  habits.ResetAll();
  EXPECT_EQ(habits.RemainNum(), 1);
}

// Compares an hour of play, an hour of absence, and half of each.
// In play the gold would never be enough for the other one.
TEST_F(Routines_, WhileAwayTheCheapestIsPaidFirst) {
  // The high level makes advSacredRitual1 the dearer of the two. The gold is exactly one of its
  // levels, so if it were paid first, nothing would be left for the other.
  game->SR.levels_ability[RoutineId(advSacredRitual1)] = 1000;
  Practise(game, advSacredRitual1, 10);
  Practise(game, advSacredRitual2, 10);
  Stock(ResourceKind::gold) = Of(advSacredRitual1).Price();
  game->whileAway.routines.GetProgress(600);
  EXPECT_GT(Level(advSacredRitual2), 0);
}

TEST(Routines, GainTheSameLevelsDuringAnAbsenceLong) {
  // Production routines stop at the resource's limit, and their levels have no effect.
  constexpr std::pair<RoutineKind, int> makers[] = {
      {energyRecovery, 6}, {concentration, 7}, {fireConversion, 3}};
  constexpr RoutineKind kinds[] = {basicSacredRitual1, advSacredRitual1, staminaCap, staminaRegen,
                                   magicCap,           magicRegen,       fireCap,    fireRegen};
  // Starts a new game for each schedule of seconds and whether they are spent away, and returns
  // the levels in the order of kinds, so that results can be compared by index.
  const auto levelsAfter = [&](std::initializer_list<std::pair<double, bool>> times) {
    Game game;
    Routines_::Begin(game);
    game->S.current_resource[ResourceKind::stamina] = game->S.current_resource[ResourceKind::mp] = 5;
    game->S.current_resource[ResourceKind::gold] = 1e4;
    // The makers take 6 + 7 + 3 = 16 habits and the eight others 3 each, together the 40 that
    // there are. One more routine would make Practise fail.
    for (const auto& [kind, habits] : makers) Routines_::Practise(game, kind, habits);
    for (const RoutineKind kind : kinds) Routines_::Practise(game, kind, 3);
    for (const auto& [seconds, isAway] : times) {
      if (isAway)
        GrantOfflineBonus(*game, static_cast<float>(seconds));
      else
        game.Play(seconds, 0.1);
    }
    std::vector<int64_t> levels;
    for (const RoutineKind kind : kinds) levels.push_back((*game->routines)[kind]->Level());
    return levels;
  };
  const std::vector<int64_t> played = levelsAfter({{3600, false}});
  // During an absence, resources regenerate only for half of the time, so routines that use them may be a
  // level behind.
  const std::vector<int64_t> away = levelsAfter({{3600, true}});
  for (size_t i = 0; i < played.size(); ++i) {
    // The two fire routines live on what fireConversion makes, so they may be one level behind;
    // the others must match exactly.
    const bool livesOnFire = kinds[i] == fireCap || kinds[i] == fireRegen;
    EXPECT_LE(away[i], played[i]) << i;
    EXPECT_GE(away[i], played[i] - (livesOnFire ? 1 : 0)) << i;
  }
  // The parts add up to the same 3600 seconds, with absences in a row and very short ones. With
  // half the hour played, not even the fire routines may differ.
  EXPECT_EQ(levelsAfter({{1000, false}, {7, true}, {13, true}, {1600, true}, {980, false}}), played);
}

TEST(Routines, AreReleasedByStepsAndRewards) {
  Game game;
  // Plays for a moment first, because a changed condition shows once the game has run.
  const auto isReleased = [&](RoutineId kind) {
    game.Play(0.2);
    return (*game->routines)[kind]->IsReleased();
  };
  EXPECT_TRUE(isReleased(staminaCap));
  EXPECT_FALSE((*game->routines)[staminaCap]->CanAllocateAgent());  // habits don't choose it yet
  EXPECT_EQ(game.LogText().find("Habits"), std::string::npos);      // and they aren't announced
  EXPECT_FALSE(isReleased(fireCap));
  game->S.clearNum_upgrade[UpgradeKind::read_fire_spellbook] = 1;
  EXPECT_TRUE(isReleased(fireConversion));
  EXPECT_FALSE(isReleased(IceCap));
  // IceCap is not released by the fire book; its own unlocked flag does it.
  game->S.unlocked_ability[IceCap] = true;
  EXPECT_TRUE(isReleased(IceCap));
  // A kind without a routine gives null, so a lookup has to be checked unless the kind is known to
  // have one.
  EXPECT_EQ((*game->routines)[basicSacredRitual3], nullptr);
}

TEST(BuyAmount, GoesInStepsOfTen) {
  Game game;
  // Twenty steps up from 1 would be 10^20, too much for 64 bits; the amount stops at 10^13.
  // Equipment stops at 1000 already.
  for (int i = 0; i < 20; ++i) IncreaseBy10Times(*game, BuyAmountEnum::habit);
  EXPECT_EQ(game->S.habit_amount_inRoutine, 10'000'000'000'000);
  for (int i = 0; i < 20; ++i) IncreaseBy10Times(*game, BuyAmountEnum::equipment);
  EXPECT_EQ(BuyAmountToString(*game, BuyAmountEnum::equipment), "1.00K");
  game->S.summon_amount = 0;  // of a damaged save
  // Zero times ten would stay zero forever, so it is treated like 1 and the step gives 10. On the
  // way down the amount stops at 1.
  IncreaseBy10Times(*game, BuyAmountEnum::allySummon);
  EXPECT_EQ(game->S.summon_amount, 10);
  for (int i = 0; i < 20; ++i) DecreaseBy10Times(*game, BuyAmountEnum::allySummon);
  EXPECT_EQ(game->S.summon_amount, 1);
}

}  // namespace
