// Absences: each second is granted once, whatever the device's clock and the network do.

#include "game/clock/TimeManager.h"

#include <gmock/gmock.h>
#include <stdlib.h>

#include <numeric>
#include <span>

#include "game/clock/TimeSources.h"
#include "game/texts/Texts.h"
#include "kinds/generated/RoutineKind.h"
#include "kinds/generated/SentenceKind.h"
#include "support/Game.h"

namespace {

constexpr double Minute = 60, Hour = 3600, Day = 24 * Hour, Year = 365 * Day;

// A game that records which absences were granted. The hour of play sets it apart from a new game,
// which the tests start as a plain Game.
struct Life : Game {
  // Starts with a game that has been played for an hour.
  Life() {
    main->S.allTime = Hour;
    Watch();
    Play(5);
  }

  std::vector<double> granted;  // the seconds of each granted absence

  // Subscribes to the current game, so it has to be repeated after Leave, Reload or LoadScene. A
  // sleep leaves the same game open and doesn't need it.
  void Watch() {
    main->whileAway.atOnce.Add(TimePlace::squads, [this](float seconds) { granted.push_back(seconds); });
  }
  // Closes the game for this time, and then plays for some seconds.
  void Away(double seconds) {
    Leave(seconds);
    Watch();
    Play(5);
  }
  // The computer sleeps while the game is open.
  void Sleep(double seconds) {
    // Only the world's time moves. The game has to notice the jump by itself in the next frames.
    worldSeconds += seconds;
    Play(5);
  }
};

struct Case {
  const char* name;
  void (*what)(Life&);
  std::vector<double> granted;
};

// Runs each case in a life of its own. A wrong number of absences ends the whole table, since the
// loop below needs both lists to be equally long.
void Check(std::span<const Case> cases) {
  for (const auto& [name, what, expected] : cases) {
    Life life;
    what(life);
    ASSERT_EQ(life.granted.size(), expected.size()) << name;
    for (size_t i = 0; i < expected.size(); i++) EXPECT_NEAR(life.granted[i], expected[i], 1) << name;
    // Whatever the device's clock says, the game must end up with the right time.
    EXPECT_NEAR(life->timeManager->CurrentDateTime() - life.Now(), 0, 10) << name;
  }
}

}  // namespace

TEST(Clock, EachSecondOfAbsenceIsGrantedOnce) {
  const Case cases[] = {
      {"ten seconds", [](Life& life) { life.Away(10); }, {10}},
      {"moments add up",
       [](Life& life) {
         // Absences of 4 and 8 seconds in total are too short to be granted, so they are kept; the
         // third makes 12, and the count starts again.
         for (int i = 0; i < 6; i++) life.Away(4);
       },
       {12, 12}},
      {"a night", [](Life& life) { life.Away(8 * Hour); }, {8 * Hour}},
      {"two years", [](Life& life) { life.Away(2 * Year); }, {2 * Year}},
      {"longer counts as two years", [](Life& life) { life.Away(5 * Year); }, {2 * Year}},
      {"two nights", [](Life& life) { life.Away(8 * Hour), life.Away(9 * Hour); }, {8 * Hour, 9 * Hour}},

      {"without network it waits until somebody knows the time",
       [](Life& life) {
         // Eight hours and two hours arrive as one absence. The seconds played in between must not
         // be in it, as the tolerance is one second.
         life.isOnline = false;
         life.Away(8 * Hour);
         EXPECT_TRUE(life.granted.empty());
         life.Play(12);
         life.Away(2 * Hour);
         life.isOnline = true;
         life.Play(30, 0.25);
       },
       {10 * Hour}},
      {"back online only at the next visit",
       [](Life& life) {
         life.isOnline = false;
         for (int i = 0; i < 3; i++) life.Away(Day), life.Play(12);
         life.isOnline = true;
         life.Away(Day);
       },
       {4 * Day}},
      {"closed again before anybody answered",
       [](Life& life) {
         // Each visit ends before the time is known, so the open absence has to survive five
         // closings and a reload.
         life.isOnline = false;
         for (int i = 0; i < 5; i++) life.Away(Hour);
         life.isOnline = true;
         life.Reload();
         life.Watch();
         life.Play(1);
       },
       {5 * Hour}},

      {"the computer sleeps", [](Life& life) { life.Sleep(8 * Hour); }, {8 * Hour}},
      {"it sleeps, and there is no network when it wakes up",
       [](Life& life) {
         life.isOnline = false;
         life.Sleep(8 * Hour);
         life.Sleep(Hour);
         life.isOnline = true;
         life.Play(30, 0.25);
         // A further hour shows that the nine hours, once granted, aren't granted again.
         life.Away(Hour);
       },
       {9 * Hour, Hour}},
  };
  Check(cases);
}

TEST(Clock, AChangedDeviceClockDoesntChangeTheAbsence) {
  const Case cases[] = {
      {"the device's clock was set forward",
       [](Life& life) { life.deviceError = 30 * Day, life.Away(8 * Hour); },
       {8 * Hour}},
      {"the device's clock was set back",
       [](Life& life) { life.deviceError = -30 * Day, life.Away(8 * Hour); },
       {8 * Hour}},
      {"set back by exactly the time away",
       [](Life& life) { life.deviceError = -8 * Hour, life.Away(8 * Hour); },
       {8 * Hour}},
      {"set forward and back during play",
       [](Life& life) {
         // The clock jumps by a year ahead, back by two and then to the right time, all while the
         // game is open. Just the real hour may be granted.
         for (const double error : {Year, -Year, 0.0}) life.deviceError = error, life.Play(12);
         life.Away(Hour);
       },
       {Hour}},
      {"set forward without network gains nothing",
       [](Life& life) {
         // The wrong clock is put right before anybody is asked, so the 30 days must leave no
         // trace in the two hours.
         life.isOnline = false;
         life.deviceError = 30 * Day;
         life.Play(12);
         life.Away(Hour);
         life.isOnline = true;
         life.deviceError = 0;
         life.Away(Hour);
       },
       {2 * Hour}},
  };
  Check(cases);
}

TEST(Clock, TimeSkippedBySlowFramesIsGranted) {
  Life life;
  // Each frame lasts 2 seconds but plays a quarter of one, which leaves 1.75 to grant, or 175 in
  // all. The tolerance covers a rest that is still too short to be granted.
  for (int i = 0; i < 100; i++) {
    life.worldSeconds += 2;
    life.loop.Frame(2);  // the loop limits a frame to a quarter of a second
  }
  life.Play(1);
  EXPECT_NEAR(std::accumulate(life.granted.begin(), life.granted.end(), 0.0), 175, 10);
}

TEST(Clock, PlayTimeExcludesAbsences) {
  Life life;
  life->S.timeFromLastAscend = life->S.timeFromLastReincarnation = 0;
  life.Play(100);
  life.Away(Hour);
  // The 110 seconds are 5 in the constructor, 100 here and 5 after the absence. The other two
  // counters were set to 0 after the constructor, so they have 105.
  EXPECT_NEAR(life->S.allTime, Hour + 110, 1);
  EXPECT_NEAR(life->S.timeFromLastReincarnation, 105, 1);
  EXPECT_NEAR(life->S.timeFromLastAscend, 105 + Hour, 1);  // counts absences too
}

TEST(Clock, ACorrectedClockInANewGameIsNoAbsence) {
  Game game;
  game.deviceError = -3 * Year;  // corrected by a time server
  game.Leave(0);
  game.Play(5);
  game.Leave(Day);
  game.Play(1);
  EXPECT_TRUE(game->executedOfflineBonus);
  EXPECT_EQ(game.LogText(), "");

  Life reborn;
  // These flags are used up by the first absence: the sleep and the next absence are granted
  // again.
  reborn->S.toSkipOfflineBonusAfterReincarnation = reborn->S.toSkipDiffOfflineBonusAfterReincarnation = true;
  reborn.Away(Hour);
  EXPECT_TRUE(reborn.granted.empty());
  reborn.Sleep(Hour);
  reborn.Away(Hour);
  EXPECT_EQ(reborn.granted.size(), 2u);
}

TEST(Clock, ADeviceClockWithAConstantErrorGrantsNothing) {
  for (const double error : {-3 * Year, 3 * Year}) {
    Game game;
    game.isOnline = false;
    game.deviceError = error;
    // A new save that begins under the wrong clock. When the network returns, the time jumps by
    // three years, which must not be taken for an absence.
    game->S = Save();
    game.Reload();
    game.Play(Minute);
    game.isOnline = true;
    game.Play(Minute);
    EXPECT_THAT(game.LogText(),
                testing::Not(testing::HasSubstr(Sentence(SentenceId(SentenceKind::Footer_OfflineBonus)))))
        << error;
    EXPECT_NEAR(game->timeManager->CurrentDateTime() - game.Now(), 0, 1) << error;
  }
}

TEST(Clock, TheGameStartsWithoutATimeServerAfterAFewSeconds) {
  // A source that takes longer than the game is willing to wait, and then knows nothing.
  struct Silence : IGetTime {
    Task<std::optional<GetTimeResult>> GetTimeTask() override {
      co_await Scheduler::WaitReal(8);
      co_return std::nullopt;
    }
  };
  Life life;
  life.process->getTime = std::make_unique<Silence>();
  life->SR.habitNumManually_ability[RoutineKind::basicSacredRitual1] = 1;
  life.Leave(Hour);
  const double allTime = life->S.allTime;
  // A reference into the save, so later reads see the current value, while before keeps a copy.
  const BigNumber& practice = life->SR.currentBigValue_ability[RoutineKind::basicSacredRitual1];
  const double before = practice.GetValue();
  life.Play(2.5);
  EXPECT_FALSE(life->executedOfflineBonus);
  EXPECT_EQ(life->S.allTime, allTime);
  EXPECT_EQ(practice.GetValue(), before);
  // The game must have given up waiting between 2.5 and 4 seconds after the start. Until then
  // neither play time nor practice may grow.
  life.Play(1.5);
  EXPECT_TRUE(life->executedOfflineBonus);
  EXPECT_THAT(life.LogText(), testing::HasSubstr(Sentence(Word("nobodyKnowsTheTime"))));
  EXPECT_FALSE(life->timeManager->IsServerTime());
  life.Play(20);
  // Of the 24 seconds since the start, about 3.5 were spent waiting and don't count as play.
  EXPECT_NEAR(life->S.allTime, allTime + 20.5, 1);
  EXPECT_GT(practice.GetValue(), before);
}

// If the computer sleeps before the answer arrives, the answer is outdated.
TEST(Clock, AnAnswerThatArrivesAfterSleepIsIgnored) {
  struct Slow : IGetTime {
    explicit Slow(const Game& a_game) : game(a_game) {}
    Task<std::optional<GetTimeResult>> GetTimeTask() override {
      // The time is taken before the wait, so a sleep in between makes the answer eight hours old.
      const DateTime time = game.Now();
      co_await Scheduler::WaitReal(0.5);
      co_return GetTimeResult{time, ""};
    }
    const Game& game;
  };
  Life life;
  std::vector<std::unique_ptr<IGetTime>> sources;
  sources.push_back(std::make_unique<Slow>(life));
  life.process->getTime =
      std::make_unique<GetTime_Multiple>(life.process->GetDateTimeNow, std::move(sources));
  life.Leave(Hour);
  life.Watch();
  // Shorter than the half second that the source needs, so the computer falls asleep while the
  // question is open.
  life.Play(0.2);
  life.Sleep(8 * Hour);
  life.Play(10);
  ASSERT_EQ(life.granted.size(), 1u);
  // One hour closed and eight asleep, granted as a single absence.
  EXPECT_NEAR(life.granted[0], 9 * Hour, 2);
}

// Saves of older versions have local times, and in autumn one hour of local time occurs twice.
TEST(Clock, AChangeToOrFromSummerTimeIsNoAbsence) {
  setenv("TZ", "Europe/Berlin", 1);
  tzset();
  for (const DateTime change : {DateTime(2026, 3, 29, 1, 0, 0), DateTime(2026, 10, 25, 1, 0, 0)}) {
    Life life;
    // The world starts on 1 March 2026. This goes to half an hour before the change, so that it
    // falls into the second of the three absences of 20 minutes.
    life.worldSeconds = change - DateTime(2026, 3, 1) - 1800;
    life.Play(5);
    // The jump to this date was itself an absence and isn't part of the test.
    life.granted.clear();
    for (int i = 0; i < 3; i++) life.Away(1200);
    ASSERT_EQ(life.granted.size(), 3u);
    for (const double seconds : life.granted) EXPECT_NEAR(seconds, 1200, 1);
  }

  Life old;
  // The device was 77 seconds behind the server, and the old save has its time as local time.
  // Neither the lag nor the time zone may end up in the hour granted.
  const DateTime server = old.Now(), local = server.AddSeconds(-77).ToLocal();
  old->S.lastRealTimeOnServer = DateTime(server.Ticks()).ToStored();
  old->S.dateTimeWhenLastSync = old->S.lastLocalTime = local.ToStored();
  old.worldSeconds += Hour;
  old.process->LoadScene(SceneKind::Generated,
                         {std::make_shared<Save>(old->S), std::make_shared<SaveR>(old->SR)});
  old.loop.Frame(0);
  old.Watch();
  old.Play(1);
  ASSERT_EQ(old.granted.size(), 1u);
  EXPECT_NEAR(old.granted[0], Hour, 1);
  // The time zone belongs to the whole process, so later tests would run in Berlin's time without
  // this.
  unsetenv("TZ");
  tzset();
}

TEST(Clock, ANewMonthResetsThePaidRewards) {
  Life life;
  life->S.lastMonth = 3;
  life->S.lastYear = 2026;
  life->S.paidMonthlyReward[0] = true;
  life.Away(Day);
  EXPECT_TRUE(life->S.paidMonthlyReward[0]);
  // The first day leads to 2 March, still the same month; 31 more lead to 2 April.
  life.Away(31 * Day);
  EXPECT_FALSE(life->S.paidMonthlyReward[0]);
  EXPECT_EQ(life->S.lastMonth, 4);
}
