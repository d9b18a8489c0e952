// What the time away is worth, and how the player is told.

#include "game/clock/OfflineBonus.h"

#include <gmock/gmock.h>

#include "Game.h"
#include "game/clock/DiffRecorder.h"
#include "game/clock/OfflineReport.h"
#include "game/clock/QuitGame.h"
#include "game/resources/Resources.h"
#include "game/texts/Texts.h"
#include "kinds/AllyKind.h"
#include "kinds/DungeonKind.h"
#include "kinds/EnemyKind.h"
#include "kinds/LanguageKind.h"
#include "kinds/LoopKind.h"
#include "kinds/ResourceKind.h"
#include "kinds/SentenceKind.h"
#include "kinds/SlothKind.h"

using testing::HasSubstr;

namespace {

struct Work {
  double gold = 0;  // for each second
  bool toStop = false;
  int clears = 0;  // for each ten seconds
};

struct Hero : Game {
  Resource& gold = (*main->resources)[ResourceKind::gold];

  // Registers work that earns gold by the length of each step but adds its clears once per call,
  // so the count per ten seconds holds for steps of that length.
  void Does(Work work) {
    // The work is copied because the parameter is gone when the activity runs. The hero is held by
    // pointer and has to stay where it is.
    main->whileAway.activities.Add(TimePlace::sloth, [this, work](float seconds) {
      // Opens a new record before anything is earned, so that RecordDiff below finds just this
      // step's changes.
      main->diffRecorder->ResetOngoingDiff();
      gold.AddValue(work.gold * seconds);
      main->S.clearNum_loop[LoopId(LoopKind::rest)] += work.clears;
      main->diffRecorder->RecordDiff({SlothKind::loopAction, 1}, work.toStop);
    });
  }
};

}  // namespace

// The first day counts for 50%, the next three for 40, 30 and 20%, and the time after that for
// 10%. Two days thus give 43200 + 34560 = 77760 s. The row with 24 extra hours fits four bands of
// 30 h: 30 * 1.4 = 42 h, or 151200 s.
TEST(Offline, TimeAwayCountsLessTheLongerItLasts) {
  const struct {
    float seconds;
    double hours, factor;
    float nerfed;
  } cases[] = {
      {3600, 0, 1, 1800},     {86400, 0, 1, 43200},   {172800, 0, 1, 77760},     {259200, 0, 1, 103680},
      {345600, 0, 1, 120960}, {604800, 0, 1, 146880}, {63072000, 0, 1, 6393600}, {432000, 24, 1, 151200},
      {3600, 0, 0, 360},      {3600, 0, 1e300, 3420}, {3600, -1e9, 1, 360},
  };
  // The last three rows show the bounds: an hour is never worth less than 10% (360 s) nor more
  // than 95% (3420 s), however extreme the factor or the hours.
  for (const auto& [seconds, hours, factor, nerfed] : cases)
    EXPECT_NEAR(NerfedSeconds(seconds, hours, factor), nerfed, nerfed * 1e-5) << seconds;
}

TEST(Offline, TheRestGoesOnAsTheFirstMinutesDid) {
  Hero hero;
  hero->S.current_resource[ResourceKind::gold] = 0;
  const double room = hero.gold.Max();
  ASSERT_GT(room, 0);
  // Earns a ten-thousandth of the room each second, so 1000 counted seconds bring a tenth of it,
  // and 100 steps of ten seconds bring 100 clears.
  hero.Does({.gold = room / 10'000, .clears = 1});
  GrantOfflineBonus(*hero, 2 * 1000);  // half of it counts
  EXPECT_NEAR(hero.gold.GetValue(), room / 10, room * 1e-6);
  EXPECT_EQ(hero->S.clearNum_loop[LoopId(LoopKind::rest)], 100);
}

TEST(Offline, SomeWorkEndsWhenThePurseIsFull) {
  for (const bool toStop : {false, true}) {
    Hero hero;
    hero->S.current_resource[ResourceKind::gold] = 0;
    // The purse is full after 1000 of the 3000 counted seconds. Work marked toStop ends there with
    // about 100 clears; the other goes on to 300 while its gold is lost.
    hero.Does({.gold = hero.gold.Max() / 1000, .toStop = toStop, .clears = 1});
    GrantOfflineBonus(*hero, 2 * 3000);
    EXPECT_NEAR(hero.gold.GetValue(), hero.gold.Max(), 1e-6);
    EXPECT_NEAR(hero->S.clearNum_loop[LoopId(LoopKind::rest)], toStop ? 100 : 300, 5) << toStop;
  }
}

TEST(Offline, FightsBringInWhatRealOnesWould) {
  Hero hero;
  int clears = 0, victories = 0;
  hero->whileAway.dungeonsCleared = [&](DungeonId, int count) { clears += count; };
  hero->whileAway.enemiesDefeated = [&](EnemyId, int count) { victories += count; };
  hero->whileAway.activities.Add(TimePlace::sloth, [&](float) {
    hero->diffRecorder->ResetOngoingDiff();
    hero->S.clearNum_dungeon[DungeonId(1)]++;
    hero->S.defeated_enemy[EnemyId(1)] += 3;
    hero->S.current_resource[ResourceKind::gold] += 5;  // that was luck
    hero->diffRecorder->RecordDiff({SlothKind::dungeon, 1}, false);
  });
  // 900 s count. The numbers below fit 300 s of real steps and 600 s reckoned from their record:
  // the callbacks report 60 further clears and 60 * 3 = 180 victories.
  GrantOfflineBonus(*hero, 2 * 900);
  EXPECT_EQ(clears, 60);
  EXPECT_EQ(victories, 180);
  EXPECT_EQ(hero->SR.clearNum_Dungeon[DungeonId(1)], 60);  // real ones count there by themselves
  // 30 real steps of 5 gold each; the reckoned fights add none of it.
  EXPECT_NEAR(hero.gold.GetValue(), 150, 1);
}

// One part of the game that fails costs the player only what it would have brought.
TEST(Offline, AFailureFreezesNothing) {
  // The sloth's activity throws, yet the handler in atOnce still gets its time. It is told the
  // full 1000 s and not the 500 s that would count for activities.
  Hero hero;
  hero->whileAway.activities.Add(TimePlace::sloth, [](float) { throw std::runtime_error("stuck"); });
  float seconds = 0;
  hero->whileAway.atOnce.Add(TimePlace::squads, [&](float passed) { seconds = passed; });
  GrantOfflineBonus(*hero, 1000);
  EXPECT_EQ(seconds, 1000);
  EXPECT_TRUE(hero->executedOfflineBonus);
}

// Compares 300 s of play with 600 s away, of which half count, from the same start. Each value may
// differ by 2%, and the added 0.1 keeps amounts near zero from having to match exactly.
TEST(Offline, TheFirstMinutesAreWorthWhatPlayingThemIs) {
  const auto live = [](bool isAway) {
    Game game;
    for (double& amount : game->S.current_resource) amount /= 2;
    if (isAway) {
      GrantOfflineBonus(*game, 2 * 300);
    } else {
      game.Play(300);
    }
    return game->gameParameters->CurrentState();
  };
  const auto played = live(false), away = live(true);
  for (size_t i = 0; i < played.size(); i++) EXPECT_NEAR(away[i], played[i], 0.02 * played[i] + 0.1) << i;
}

TEST(Offline, ALetterTellsWhatHappened) {
  for (const LanguageKind language :
       {LanguageKind::english, LanguageKind::japanese, LanguageKind::s_chinese}) {
    Hero hero;
    SetLanguage(language);
    hero->S.current_resource[ResourceKind::gold] = 0;
    hero.Does({.gold = 0.01, .clears = 1});
    // Eight hours lie within the first day, so four count. The letter has to name both times and
    // the 50.0% between them.
    GrantOfflineBonus(*hero, 8 * 3600);
    ASSERT_EQ(hero->windows.Open().size(), 1u);
    const std::string letter = hero->windows.Open().back().explainText;
    EXPECT_THAT(letter, HasSubstr(Name(ResourceId(ResourceKind::gold)) + "<indent=180>+"));
    EXPECT_THAT(letter, HasSubstr(DoubleTimeToDate(8 * 3600)));
    EXPECT_THAT(letter, HasSubstr(DoubleTimeToDate(4 * 3600)));
    EXPECT_THAT(letter, HasSubstr("50.0%"));
    EXPECT_THAT(letter, testing::Not(HasSubstr("reserved")));
    EXPECT_THAT(hero.Notes(), HasSubstr(letter));
  }
  // The language is set outside the game object and would otherwise carry over into later tests.
  SetLanguage(LanguageKind::english);
}
