/*
 * Runs loop and instant actions in a whole game, with time fed in by Play, or on single actions
 * built from hand-made rows. Loop tests usually release the work through Worker, set resources
 * through Has, click, and then compare clear counts, costs and the processor's state. There,
 * Selected is what the player wants and Executing what is done at the moment, which can be rest.
 * Instant tests cover how often an action may be used at once and whether its rewards outlast a
 * reload. Many expected numbers, such as farmwork's eight seconds, come from the game's content
 * and not from the tests.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <cmath>

#include "game/actions/Doppelganger.h"
#include "game/actions/InstantActions.h"
#include "game/actions/LoopActions.h"
#include "game/content/rows/InstantActionMasterData.h"
#include "game/content/rows/LoopActionMasterData.h"
#include "game/notices/PopUp.h"
#include "game/resources/ResourceDealings.h"
#include "game/resources/Resources.h"
#include "game/sloth/Sloth.h"
#include "game/stats/EffectDealings.h"
#include "game/stats/EffectDealingSummary.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/stats/Stats.h"
#include "game/texts/Texts.h"
#include "kinds/generated/DungeonKind.h"
#include "kinds/generated/InstantKind.h"
#include "kinds/generated/LoopKind.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/SingleEffectKind.h"
#include "kinds/generated/ValueOptionKind.h"
#include "support/Game.h"

namespace {

// One builder for costs and rewards: a negative amount takes the resource away, as in Gives(weed,
// -3).
DealingPtr Gives(ResourceKind resource, double amount) {
  return std::make_shared<CurrentResource_Dealing>(resource, amount);
}

// Ignores the game and gives the same answer each time, which forces a restriction or a completion
// on or off.
ConditionPtr Always(bool answer) {
  return std::make_shared<DelegateCondition>([=](const Main&) { return answer; });
}

// Applies a bonus of this life immediately.
void Grant(Main& main, const EffectKind& effect, double value) {
  (*main.effectDealings)[EffectDealingSummaryKind::saved].ApplyEffect(effect, StatsType::Multiplicative,
                                                                      false, value);
  // Puts the new bonus into the stats at once, so that the next step of the action already uses
  // it.
  main.effectCalculator->Calculate();
}

// A game in which all loop actions of the first chapter are released.
struct Worker : Game {
  // Rest is released along with the work, so a tired hero in these tests has something to fall
  // back on.
  Worker() {
    for (LoopAction& action : (*this)->loopActions->List()) (*this)->SR.released_loop[action.kind] = true;
  }
  // Looks the amount up on each call, so it can be read or set before and after a reload alike.
  double& Has(ResourceKind resource) { return (*this)->S.current_resource[resource]; }
  LoopAction& Work(LoopKind kind) { return *(*(*this)->loopActions)[kind]; }
  LoopActionProcessor& Processor() { return (*this)->loopActions->processor; }
};

}  // namespace

// ---- Loop actions

TEST(LoopActions, PayTheirRewardWhenTheGaugeIsFull) {
  Worker game;
  game.Has(ResourceKind::stamina) = 10;
  game.Work(LoopKind::farmwork).ExecuteClick();
  // Just short of the eight-second gauge. Stamina has been paid steadily, 7.9 * 0.4 = 3.16, while
  // gold and exp wait for the end.
  game.Play(7.9);
  EXPECT_EQ(game.Has(ResourceKind::gold), 0);
  EXPECT_NEAR(game.Has(ResourceKind::stamina), 10 - 7.9 * 0.4, 0.02);
  EXPECT_NEAR(game.Work(LoopKind::farmwork).CurrentProgress(), 7.9 / 8, 0.01);
  // 8.1 s in all: one full gauge pays 7 gold and 4 exp together.
  game.Play(0.2);
  EXPECT_EQ(game.Has(ResourceKind::gold), 7);
  EXPECT_EQ(game.Has(ResourceKind::exp), 4);
  EXPECT_EQ(game->S.clearNum_loop[LoopKind::farmwork], 1);
}

// 65 s at speed 1.37 are 89.05 s of work: eight gauges of ten seconds with 9.05 left over, at a
// cost of 0.3 * 89.05 stamina. The result must be the same however the time is cut up, so any
// remainder dropped at a boundary would show here.
TEST(LoopActions, LoseNoTimeAtFrameStepAndGaugeBoundaries) {
  constexpr double speed = 1.37, seconds = 65;
  const auto play = [](const std::function<void(Game&)>& pass) {
    Worker game;
    game.Has(ResourceKind::stamina) = 1000;
    // The bonus comes on top of a base of 1, so 0.37 is granted to reach 1.37.
    Grant(*game, EffectKind::Single(SingleEffectKind::loop_speed), speed - 1);
    game.Work(LoopKind::pray).ExecuteClick();
    pass(game);
    // The gauge takes ten seconds at normal speed.
    EXPECT_EQ(game->S.clearNum_loop[LoopKind::pray], std::floor(seconds * speed / 10));
    EXPECT_NEAR(game->SR.currentValue_loop[LoopKind::pray], std::fmod(seconds * speed, 10), 1e-3);
    EXPECT_NEAR(game.Has(ResourceKind::stamina), 1000 - 0.3 * seconds * speed, 1e-3);
  };
  for (const double frame : {1.0 / 144, 1.0 / 60, 0.25}) {
    SCOPED_TRACE("frames of " + std::to_string(frame));
    play([&](Game& game) { game.Play(seconds, frame); });
  }
  // These steps bypass the frame loop and go straight to the sloth. A step of 10 s is a whole
  // gauge at normal speed and more than one at this speed, so a reward can fall in the middle of
  // it.
  for (const float step : {0.02f, 0.07f, 10.f}) {
    SCOPED_TRACE("steps of " + std::to_string(step));
    play([&](Game& game) {
      // The last step is cut to what is left, 5 s after six steps of 10, so the total stays 65 s.
      // The small bound keeps rounding from adding one more step.
      for (double left = seconds; left > 1e-4; left -= step)
        game->sloth->GetProgress(std::min(step, static_cast<float>(left)));
    });
  }
}

TEST(LoopActions, WithoutStaminaTheHeroRestsAndThenContinues) {
  Worker game;
  // One stamina lasts 1 / 0.4 = 2.5 s, so after three seconds the hero is already resting while
  // farmwork stays selected.
  game.Has(ResourceKind::stamina) = 1;
  LoopAction& field = game.Work(LoopKind::farmwork);
  field.ExecuteClick();
  game.Play(3);
  EXPECT_EQ(game.Processor().Selected(), &field);
  EXPECT_EQ(game.Processor().Executing(), &game.Work(LoopKind::rest));
  field.ExecuteClick();  // selecting it again doesn't end the rest
  EXPECT_EQ(game.Processor().Executing(), &game.Work(LoopKind::rest));
  game.Play(20);
  EXPECT_EQ(game.Processor().Executing(), &field);
  EXPECT_EQ(game->S.clearNum_loop[LoopKind::farmwork], 0);
  // At least 2.5 s were on the gauge before the rest, and 2.5 + 5.5 = 8 completes it. A gauge
  // emptied by the rest would fall short.
  game.Play(5.5);  // the gauge continued where it was
  EXPECT_EQ(game->S.clearNum_loop[LoopKind::farmwork], 1);
}

TEST(LoopActions, CanBeChosenByATiredHeroWhoRestsFirst) {
  Worker game;
  LoopAction& field = game.Work(LoopKind::farmwork);
  game.Has(ResourceKind::stamina) = 0;
  // With no stamina, a click is allowed only if resting is released, as the work has to start with
  // a rest.
  EXPECT_EQ(field.CanClick(), game->SR.released_loop[LoopKind::rest]);
  game->SR.released_loop[LoopKind::rest] = true;
  field.ExecuteClick();
  EXPECT_EQ(game.Processor().Selected(), &field);
  game.Play(1);
  EXPECT_EQ(game.Processor().Executing(), &game.Work(LoopKind::rest));
}

TEST(LoopActions, StopWhileTheRewardIsAtItsLimit) {
  Worker game;
  game.Has(ResourceKind::stamina) = 10;
  LoopAction& field = game.Work(LoopKind::farmwork);
  field.ExecuteClick();
  game.Play(1);
  // Fills the purse to its limit. The work stays selected but earns no clear in 30 s, and it can't
  // be clicked meanwhile.
  game.Has(ResourceKind::gold) = 15;
  game.Play(30);
  EXPECT_FALSE(field.CanClick());
  EXPECT_EQ(game.Processor().Selected(), &field);
  EXPECT_EQ(game->S.clearNum_loop[LoopKind::farmwork], 0);
  game.Has(ResourceKind::gold) = 0;
  // Goes on by itself once there is room: with the first second kept, nine seconds make one gauge
  // and not two.
  game.Play(8);
  EXPECT_EQ(game->S.clearNum_loop[LoopKind::farmwork], 1);

  game->SR.completed_loop[LoopKind::farmwork] = true;  // the work is completed
  // A full purse merely pauses the work, while completion takes it out of the selection at the
  // next update.
  game.Play(0.1);
  EXPECT_EQ(game.Processor().Selected(), nullptr);
}

TEST(LoopActions, PayTheirInitialCostOnceForEachGauge) {
  Worker game;
  LoopActionMasterData data;
  data.kind = LoopKind::placeholder70;
  data.maxValue = 0.15;
  data.initCost.Add(Gives(ResourceKind::weed, -3));
  data.progressCost.Add(Gives(ResourceKind::stamina, -1));
  data.completeEffect.Add(Gives(ResourceKind::herb, 1));
  // The action reads this row and not a copy, as the restriction added at the end takes effect.
  // The row therefore has to outlive the action.
  LoopAction sorting(*game, data);
  using enum LoopAction::ExecuteResultKind;

  EXPECT_EQ(sorting.ExecuteOnce(1).ResultKind, stopByInitCost);
  game.Has(ResourceKind::weed) = 7;
  game.Has(ResourceKind::stamina) = 0.12;
  // Three weeds are paid before the gauge moves. The 0.12 stamina carries it 0.1 s at 1 per
  // second, so 0.9 s of the step come back unused.
  auto result = sorting.ExecuteOnce(1);
  EXPECT_EQ(result.ResultKind, stopByProgressCost);
  EXPECT_FLOAT_EQ(result.RemainingTime, 0.9f);
  EXPECT_EQ(game.Has(ResourceKind::weed), 4);
  game.Has(ResourceKind::stamina) = 10;
  // The gauge is still the one already paid for: 0.05 s finish it for 0.05 stamina, the weeds stay
  // at 4 and the other 0.2 s are handed back.
  result = sorting.ExecuteOnce(0.25f);
  EXPECT_EQ(result.ResultKind, completed);
  EXPECT_NEAR(result.RemainingTime, 0.2, 1e-6);  // 0.05 s were missing
  EXPECT_EQ(game.Has(ResourceKind::weed), 4);
  EXPECT_EQ(game.Has(ResourceKind::herb), 1);
  EXPECT_NEAR(game.Has(ResourceKind::stamina), 9.95, 1e-6);
  // A new gauge begins and charges its three weeds again, 4 - 3 = 1.
  EXPECT_EQ(sorting.ExecuteOnce(0.1f).ResultKind, stopByTime);
  EXPECT_EQ(game.Has(ResourceKind::weed), 1);
  game.Has(ResourceKind::herb) = 5;
  EXPECT_EQ(sorting.ExecuteOnce(1).ResultKind, stopByEffectIsMax);
  data.restrictions.Add(Always(false));
  // The herb limit still holds here, but a failed restriction is reported ahead of it.
  EXPECT_EQ(sorting.ExecuteOnce(1).ResultKind, stopByRestriction);
}

TEST(LoopActions, ContinueAfterALoadWithTheSameProgress) {
  Worker game;
  game.Has(ResourceKind::stamina) = 10;
  game.Work(LoopKind::farmwork).ExecuteClick();
  game.Play(5);
  game.Reload();
  ASSERT_EQ(game.Processor().Selected(), &game.Work(LoopKind::farmwork));
  // 5 + 3.1 = 8.1 s fill the gauge once, which works only if the five seconds before the reload
  // were saved.
  game.Play(3.1);
  EXPECT_EQ(game->S.clearNum_loop[LoopKind::farmwork], 1);

  game.Has(ResourceKind::stamina) = 0;
  game.Play(1);
  game.Reload();  // while he rests
  // The work the player chose is what comes back, not the rest that was running when the game was
  // saved.
  EXPECT_EQ(game.Processor().Selected(), &game.Work(LoopKind::farmwork));
  game.Play(60);
  EXPECT_GT(game->S.clearNum_loop[LoopKind::farmwork], 2);

  game->doppelganger->StopLoopAction();
  game.Reload();
  EXPECT_FALSE(game.Processor().Selected()) << "the player has stopped it";
}

TEST(LoopActions, CompletedOnesAreNotAnnounced) {
  Game game;
  // Both are unlocked, but pray is completed as well, so the log must name farmwork alone.
  game->SR.unlocked_loop[LoopKind::farmwork] = game->SR.unlocked_loop[LoopKind::pray] = true;
  game->SR.completed_loop[LoopKind::pray] = true;
  game.Play(0.2);
  EXPECT_THAT(game.LogText(), testing::HasSubstr(Name(LoopId(LoopKind::farmwork))));
  EXPECT_THAT(game.LogText(), testing::Not(testing::HasSubstr(Name(LoopId(LoopKind::pray)))));
}

TEST(LoopActions, WorkThatTheStoryEndsDoesntGoOnOffline) {
  Game game;
  game->SR.lastPlayedLoopAction = LoopKind::farmwork;
  // Pray comes first, to show that completing some other work leaves the last played one alone.
  // The check at the top of the second round proves it; then farmwork's own completion clears it.
  for (const LoopKind kind : {LoopKind::pray, LoopKind::farmwork}) {
    EXPECT_EQ(game->SR.lastPlayedLoopAction, LoopKind::farmwork);
    LoopActionMasterData data;
    data.kind = kind;
    data.completeConditions.Add(Always(true));
    LoopAction work(*game, data);
    ApplyReleaseComplete(*game, work);
  }
  EXPECT_EQ(game->SR.lastPlayedLoopAction, LoopKind::nothing);

  // Nor if an earlier version has kept it.
  game->SR.lastPlayedLoopAction = LoopKind::farmwork;
  game->SR.completed_loop[LoopKind::farmwork] = true;
  // No release check has run since the flag was set by hand, so opening the game has to drop the
  // kept work.
  game.CloseAndOpen(0);
  EXPECT_EQ(game->SR.lastPlayedLoopAction, LoopKind::nothing);
}

TEST(LoopActions, WorkAndDungeonsExcludeEachOther) {
  // A minimal dungeon processor that merely remembers where the hero is, so that the switching can
  // be watched without any fights.
  struct Fights : IDungeonProcessor {
    DungeonId current;
    DungeonId CurrentDungeon() const override { return current; }
    void Enter(DungeonId dungeon) override { current = dungeon; }
    void Exit() override { current = {}; }
    void Resume(DungeonId dungeon) override { current = dungeon; }
    Result ExecuteOnceAutoRestart(float) override { return {false, 0}; }
  } dungeons;
  Worker game;
  Doppelganger_Click& doppelganger = *game->doppelganger;
  doppelganger.dungeonProcessor = &dungeons;
  game.Has(ResourceKind::stamina) = 10;
  LoopAction& field = game.Work(LoopKind::farmwork);
  const DungeonId forest = DungeonKind::edge_of_town;

  field.ExecuteClick();
  // Entering a dungeon ends the work and also forgets it as last played. The click on the field
  // then does the reverse and leaves the dungeon.
  doppelganger.SelectDungeon(forest);
  EXPECT_EQ(dungeons.current, forest);
  EXPECT_EQ(game.Processor().Selected(), nullptr);
  EXPECT_EQ(game->SR.lastPlayedLoopAction, LoopKind::nothing);
  field.ExecuteClick();
  EXPECT_EQ(dungeons.current, DungeonKind::nothing);
  EXPECT_EQ(game.Processor().Selected(), &field);

  // With this option neither side ends the other: the hero stays in the forest while the field is
  // selected.
  game->S.enableIndependentLoopAction = true;
  doppelganger.SelectDungeon(forest);
  field.ExecuteClick();
  EXPECT_EQ(dungeons.current, forest);
  EXPECT_EQ(game.Processor().Selected(), &field);
  doppelganger.dungeonProcessor = nullptr;
}

TEST(LoopActions, TheTooltipShowsCostAndReward) {
  Worker game;
  PopUp popUp;
  game.Work(LoopKind::farmwork).Info()->ApplyPopUp(popUp);
  EXPECT_THAT(popUp.title, testing::HasSubstr("Total: 8"));
  ASSERT_EQ(popUp.sections.size(), 2);
  EXPECT_EQ(popUp.sections[0].label, "Cost per second");
  EXPECT_THAT(popUp.sections[0].text, testing::HasSubstr("Stamina : -0.4"));
  EXPECT_THAT(popUp.sections[0].text, testing::HasSubstr("<color=#FF4646>"));  // red: there is none
  EXPECT_EQ(popUp.sections[1].label, "When finished");
  EXPECT_THAT(popUp.sections[1].text, testing::HasSubstr("Gold : 7"));
  EXPECT_EQ(game.Work(LoopKind::rest).HowManySecondsToComplete(), 0);

  // Added to the base of 1, this makes the speed 3. The cost is still given per second of normal
  // speed, and the text has to say so.
  Grant(*game, EffectKind::Single(SingleEffectKind::loop_speed), 2);
  PopUp faster;
  game.Work(LoopKind::farmwork).Info()->ApplyPopUp(faster);
  EXPECT_THAT(faster.sections[0].text, testing::EndsWith("(at normal speed)"));
}

// ---- Instant actions

TEST(InstantActions, TheFirstOnePaysPluckAndGivesExperience) {
  Game game;
  // Gives the game a moment to release and show its first action before it is looked up.
  game.Play(0.2);
  InstantAction& getUp = *(*game->instantActions)[InstantKind::get_motivated];
  ASSERT_TRUE(getUp.IsShown());
  ASSERT_TRUE(getUp.CanClick());
  getUp.ExecuteClick();
  EXPECT_EQ(game->S.current_resource[ResourceKind::exp], 1);
  EXPECT_FALSE(getUp.CanClick());  // no pluck left
  EXPECT_EQ(game->S.clearNum_instant[InstantKind::get_motivated], 1);
  EXPECT_THAT(game.LogText(), testing::HasSubstr("[ Unlock ] Get up (Main page)"));
}

// The count is the smallest of what can be paid, what fits and what the option allows. One sale
// takes 3 weeds for 2 gold, and the purse holds 15: 11.1 weeds pay for 3.7 sales, so 3 happen;
// with 10 gold there is room for 5 / 2 = 2.5, so 2 happen, or 3 if the last may overflow. An
// option below 1 counts as 1, and a full purse allows none at all.
TEST(InstantActions, UseAllIsLimitedByCostRoomAndOption) {
  struct Case {
    const char* why;
    double weeds, gold, option;
    bool everything;
    int times;
  };
  for (const Case& c :
       {Case{"3.7 prices", 3.7 * 3, 0, 4000, false, 3}, Case{"room for 2.5", 300, 10, 4000, false, 2},
        Case{"the last one may be cut", 300, 10, 4000, true, 3}, Case{"the option", 300, 0, 5, false, 5},
        Case{"no option below 1", 300, 0, -7, false, 1}, Case{"a full purse", 300, 15, 4000, true, 0},
        Case{"nothing to sell", 2, 0, 4000, false, 0}}) {
    SCOPED_TRACE(c.why);
    Game game;
    game->SR.released_instant[InstantKind::sellWeed] = true;
    game->S.current_resource[ResourceKind::weed] = c.weeds;
    game->S.current_resource[ResourceKind::gold] = c.gold;
    // Both option lists are reset to their full length first, so that just the two options under
    // test can have an effect.
    game->S.valueOptions_value.assign(ValueOptionId::Length, 0);
    game->S.valueOptions_value[static_cast<int>(ValueOptionKind::useAllInstantAction)] = c.option;
    game->S.options_isOn.assign(OptionId::Length, false);
    game->S.options_isOn[static_cast<int>(OptionKind::useAllUsesEverything)] = c.everything;
    (*game->instantActions)[InstantKind::sellWeed]->UseAll();
    EXPECT_EQ(game->S.clearNum_instant[InstantKind::sellWeed], c.times);
    EXPECT_NEAR(game->S.current_resource[ResourceKind::weed], c.weeds - 3 * c.times, 1e-9);
  }
}

TEST(InstantActions, UseAllStopsAtTheFirstFullResource) {
  Game game;
  using enum ResourceKind;
  InstantAction& tea = *(*game->instantActions)[InstantKind::drink_herb_tea];
  game->SR.released_instant[tea.kind] = true;
  double& pluck = game->S.current_resource[action];
  pluck = (*game->resources)[action].Max();
  // A single click needs room for just one of the rewards, but using all is refused as soon as one
  // of them is full, so both herbs must remain.
  game->S.current_resource[herb] = 2;
  EXPECT_TRUE(tea.CanClick()) << "it gives Stamina too";
  EXPECT_EQ(tea.WhyNotAll().kind, Obstacle::Full);
  tea.UseAll();
  EXPECT_EQ(game->S.current_resource[herb], 2);

  pluck = 0;
  // An empty obstacle converts to false, which means nothing stands in the way. Once both herbs
  // are used, the obstacle becomes Lack.
  EXPECT_FALSE(tea.WhyNotAll());
  tea.UseAll();
  EXPECT_EQ(game->S.current_resource[herb], 0);
  EXPECT_EQ(tea.WhyNotAll().kind, Obstacle::Lack);
}

TEST(InstantActions, PermanentRewardsAreTheSameAfterALoad) {
  const auto bonus = [](ResourceKind resource, double amount, bool permanent) {
    return std::make_shared<LevelEffect_Dealing>(MultipleEffectKind::m_resource_max,
                                                 ResourceId(resource).Order, StatsType::Additive, amount,
                                                 permanent);
  };
  // The reward is kept in two different places in turn, and the limits must come out the same
  // after a load in either case.
  for (const EffectDealingSummaryId destination :
       {EffectDealingSummaryKind::instantAction, EffectDealingSummaryKind::saved}) {
    InstantActionMasterData data;
    data.kind = InstantKind::placeholder200;
    data.Destination = destination;
    data.effect = DealingList({bonus(ResourceKind::gold, 10, true), bonus(ResourceKind::weed, 5, false)});
    Game game;
    const auto room = [&](ResourceKind resource) {
      // Recalculates before reading, as the limit would otherwise lack the bonuses just given.
      game->effectCalculator->Calculate();
      return game->stats->Value(MultipleEffectKind::m_resource_max, ResourceId(resource).Order);
    };
    double gold, weed;
    {
      InstantAction sewing(*game, data);
      game->SR.released_instant[data.kind] = true;
      sewing.ExecuteClick();
      // Doubles the effect between the clicks, so that a reload which merely multiplied the clear
      // count by today's strength would give another sum.
      Grant(*game, EffectKind::Single(SingleEffectKind::instant_effect), 1);
      sewing.ExecuteClick();
      gold = room(ResourceKind::gold);
      weed = room(ResourceKind::weed);
      EXPECT_GE(gold, 15 + 20);
      // Base 10, then 5 from the first click and 5 * 2 = 10 from the second.
      EXPECT_EQ(weed, 10 + 5 + 10);
    }
    game.Reload();
    // Built again from the same row after the load, so its rewards are in place before the limits
    // are compared.
    InstantAction sewing(*game, data);
    EXPECT_EQ(room(ResourceKind::gold), gold);
    EXPECT_EQ(room(ResourceKind::weed), weed);
  }
}
