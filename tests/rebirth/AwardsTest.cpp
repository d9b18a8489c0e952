// Titles and awards.

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "game/content/MasterData.h"
#include "game/pages/ReadElement.h"
#include "game/rebirth/Achievements.h"
#include "game/rebirth/Titles.h"
#include "game/stats/EffectDealings.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/stats/Stats.h"
#include "kinds/generated/AchievementKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/PermanentResourceKind.h"
#include "kinds/generated/SingleEffectKind.h"
#include "kinds/generated/TitleKind.h"
#include "support/Game.h"

using testing::HasSubstr;
using testing::Not;

namespace {

// A game with short ways to the numbers that these tests read again and again.
struct Life : Game {
  // Calculates before it reads, so a change made to the save just before is already in the result.
  double Value(SingleEffectKind number) {
    main->effectCalculator->Calculate();
    return main->stats->Value(number);
  }
  HeroTitle& Title(TitleKind kind) { return (*main->titles)[kind]; }
  Achievement& Award(AchievementKind kind) { return (*main->achievements)[kind]; }
  // A reference into the save: read it into a variable to keep an amount for a later comparison.
  double& Rubies() { return main->S.value_PermanentResource_act[PermanentResourceKind::premiumCurrency]; }
};

}  // namespace

TEST(Titles, TheFirstIsChosenAutomaticallyAndOnlyTheCurrentOneHasEffects) {
  using enum TitleKind;
  Life game;
  // Measured before there is a title, so that each later check is a ratio to a life without one.
  const double habits = game.Value(SingleEffectKind::habit_effi),
               rite = game.Value(SingleEffectKind::dark_ritual);
  EXPECT_FALSE(game->titles->Current());  // no title yet

  game->S.unlocked_title[villager] = true;
  // The running game chooses a title only while there is none, and announces the unlock in the
  // log.
  game.Play(0.2);
  EXPECT_TRUE(game.Title(villager).IsCurrent());
  EXPECT_THAT(game.LogText(), HasSubstr("[ Unlock ] Villager (Title)"));
  EXPECT_DOUBLE_EQ(game.Value(SingleEffectKind::habit_effi), habits * 1.1);

  game.Title(lordOfTheCave).SetTitle();  // not earned yet
  EXPECT_TRUE(game.Title(villager).IsCurrent());
  game->S.unlocked_title[lordOfTheCave] = true;
  game.Play(0.2);
  // The second title is unlocked but not chosen automatically, so its effect must still be
  // missing.
  EXPECT_DOUBLE_EQ(game.Value(SingleEffectKind::dark_ritual), rite);
  game.Title(lordOfTheCave).SetTitle();
  // The bonus of 10 % moves from one number to the other. Titles replace each other; their effects
  // don't add up.
  EXPECT_DOUBLE_EQ(game.Value(SingleEffectKind::dark_ritual), rite * 1.1);
  EXPECT_DOUBLE_EQ(game.Value(SingleEffectKind::habit_effi), habits);

  game.Reload();
  EXPECT_TRUE(game.Title(lordOfTheCave).IsCurrent());
  // The effect is applied once after loading: a second time would give rite * 1.21.
  EXPECT_DOUBLE_EQ(game.Value(SingleEffectKind::dark_ritual), rite * 1.1);
  // The log is emptied first, so a title found in it could only have been announced after the
  // reload.
  game->log->ResetText();
  game.Play(0.2);
  EXPECT_THAT(game.LogText(), Not(HasSubstr("(Title)")));  // only announced once
}

TEST(Achievements, AreClaimedOnceAndReleaseTheNext) {
  using enum AchievementKind;
  Life game;
  game.Play(0.2);
  EXPECT_FALSE(game.Award(rank10).IsShown());  // the page hasn't been opened yet
  // Releasing shows rank10, while rank20 stays hidden until the award before it has been claimed.
  game->achievements->Release();
  EXPECT_TRUE(game.Award(rank10).IsShown());
  EXPECT_FALSE(game.Award(rank20).IsShown());
  game->S.max_rank = 9;
  EXPECT_EQ(game.Award(rank10).Detail(), "Reach rank 10 (so far: 9)");
  // The button of an unfinished award shows how far it is: 9 of 10 ranks are 90 %.
  EXPECT_EQ(game.Award(rank10).ClaimButtonText(), "90.0 %");
  game.Award(luckMaxNum95).Claim();  // the tables call it rank3: that rank is reached
  // Does nothing at rank 9. With the other award claimed above, nothing is left to claim and the
  // page needs no mark.
  game.Award(rank10).Claim();
  EXPECT_FALSE(game->readContainer->ToShow(ElementKind::achievement));

  game->S.max_rank = 25;  // beyond the next award
  EXPECT_TRUE(game->readContainer->ToShow(ElementKind::achievement));
  // The amount of the reward comes from the content, so the test measures it and only requires
  // that the second claim adds nothing.
  const double rubies = game.Rubies();
  game.Award(rank10).Claim();
  const double reward = game.Rubies() - rubies;
  EXPECT_GT(reward, 0);
  game.Award(rank10).Claim();
  EXPECT_EQ(game.Rubies(), rubies + reward);
  EXPECT_THAT(game.LogText(), HasSubstr("You got: "));
  EXPECT_EQ(game.Award(rank10).Detail(), "Reach rank 10");
  EXPECT_EQ(game.Award(rank10).ClaimButtonText(), "Done");

  // Rank 25 is enough for rank20 too, but claiming rank10 doesn't show it yet. It can be claimed,
  // and marks the page, only after the next Release.
  EXPECT_FALSE(game->readContainer->ToShow(ElementKind::achievement));
  game->achievements->Release();
  EXPECT_TRUE(game.Award(rank20).CanClaim());
  EXPECT_TRUE(game->readContainer->ToShow(ElementKind::achievement));
  game.Reload();
  EXPECT_TRUE(game.Award(rank10).Cleared());
  // Loading remembers that the award was claimed and doesn't pay its rubies again.
  EXPECT_EQ(game.Rubies(), rubies + reward);
}

TEST(Achievements, LastingRewardsWorkAgainAfterAReload) {
  Life game;
  // Unlocked by hand, so the test doesn't have to claim the awards that come before it.
  game->S.unlocked_achievement[AchievementKind::habitEfficiency10] = true;
  game->achievements->Release();
  const double before = game.Value(SingleEffectKind::habit_effi);
  game->S.max_habit_efficiency = 10;
  game.Award(AchievementKind::habitEfficiency10).Claim();
  const double after = game.Value(SingleEffectKind::habit_effi);
  EXPECT_GT(after, before);
  // Two reloads, because a bonus that was saved and then added again would grow with each of them,
  // while one that was never given again would be missing after the first.
  for (int i = 0; i < 2; ++i) {
    game.Reload();
    EXPECT_DOUBLE_EQ(game.Value(SingleEffectKind::habit_effi), after);
  }
}

TEST(Achievements, EachCountsWhatItsTextSays) {
  using enum AchievementKind;
  // One award, a change to the counter it should read, and the text expected then. The count is 7
  // in each case, so a text that read another counter would show a different number.
  struct Case {
    AchievementKind award;
    std::function<void(Save&)> count;
    const char* text;
  };
  const Case cases[] = {
      {rankUpNum50, [](Save& S) { S.rankup_sum = 7; }, "Gain 50 ranks in total (so far: 7)"},
      {darkRitualNum1, [](Save& S) { S.darkritual_num = 7; }, "Dark Rituals done: 1 (so far: 7)"},
      {bronzeNum1, [](Save& S) { S.bronze_chest_opened_num = 7; }, "Open Bronze chest x1 (so far: 7)"},
      {silverNum1, [](Save& S) { S.silver_chest_opened_num = 7; }, "Open Silver chest x1 (so far: 7)"},
      {goldNum1, [](Save& S) { S.gold_chest_opened_num = 7; }, "Open Gold chest x1 (so far: 7)"},
      {luckMaxNum1, [](Save& S) { S.luck_maxed_num = 7; }, "Allies at full luck: 1 (so far: 7)"},
      {reincarnationNum1, [](Save& S) { S.reincarnation_num = 7; }, "Reincarnations: 1 (so far: 7)"},
      {talent100, [](Save& S) { S.max_talent = 7; }, "Reach 100 talent (so far: 7)"},
      {quest1, [](Save& S) { S.quest_clear_num = 7; }, "Quests finished: 1 (so far: 7)"},
      {quest_update_10, [](Save& S) { S.quest_update_num = 7; }, "Quest refreshes: 10 (so far: 7)"},
      {alchemyTransmutation1, [](Save& S) { S.alchemySave.transmutatedNum = 7; },
       "Orbs transmuted: 1 (so far: 7)"},
  };
  for (const Case& c : cases) {
    // A new life for each case, so a counter set for one award can't make another one pass. The
    // count isn't capped by the goal: an award for 1 still says 7.
    Life game;
    c.count(game->S);
    EXPECT_EQ(game.Award(c.award).Detail(), c.text);
  }
}
