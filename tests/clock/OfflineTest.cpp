// What an absence yields, and how it is reported.

#include "game/clock/OfflineBonus.h"

#include <gmock/gmock.h>

#include <fstream>

#include "game/actions/LoopActions.h"
#include "game/clock/DiffRecorder.h"
#include "game/resources/Resources.h"
#include "game/shop/LocalSaveBonus.h"
#include "game/start/QuitGame.h"
#include "game/texts/Texts.h"
#include "kinds/generated/AllyKind.h"
#include "kinds/generated/DungeonKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/EnemyKind.h"
#include "kinds/generated/LanguageKind.h"
#include "kinds/generated/LoopKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/PopupKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/SlothKind.h"
#include "support/Game.h"

using testing::HasSubstr;

namespace {

// Settings of a made-up activity with a known yield, so that the tests can work out by hand what
// an absence must bring.
struct Work {
  double gold = 0;  // for each second
  bool toStop = false;
  int clears = 0;  // for each ten seconds
  // Seconds that haven't made up a full ten yet; they are carried from one step of the absence to
  // the next.
  float elapsed = 0;
};

struct Hero : Game {
  // Bound once, to the resource of the main that exists when the hero is made.
  Resource& gold = (*main->resources)[ResourceKind::gold];

  // Registers the work as an activity that is called with the length of each step. The lambda
  // keeps its own mutable copy of the settings, so the elapsed time lasts between calls.
  void Does(Work work) {
    main->whileAway.activities.Add(TimePlace::sloth, [this, work](float seconds) mutable {
      // Leaves before the clears are counted: at full gold the work stands still as a whole.
      if (work.toStop && gold.IsCapped()) return;
      gold.AddValue(work.gold * seconds);
      // The bound lies a little below ten, as a sum of float steps may fall just short of it. A
      // step of 25 seconds gives two clears and leaves 5 seconds for the next one.
      for (work.elapsed += seconds; work.elapsed > 9.99f; work.elapsed -= 10)
        main->S.clearNum_loop[LoopId(LoopKind::rest)] += work.clears;
    });
  }
};

}  // namespace

// The first day counts half, the second 0.4, the third 0.3, the fourth 0.2 and later ones 0.1: two
// days give 43200 + 34560 = 77760. With 24 hours added, the result fits spans of 30 hours: 15 + 12
// + 9 + 6 = 42 hours, or 151200 seconds. The last rows show the bounds: 360 of 3600 seconds at
// least, 3420 at most.
TEST(Offline, LongerAbsencesCountLessPerHour) {
  const struct {
    float seconds;
    double hours, factor;
    float nerfed;
  } cases[] = {
      {3600, 0, 1, 1800},     {86400, 0, 1, 43200},   {172800, 0, 1, 77760},     {259200, 0, 1, 103680},
      {345600, 0, 1, 120960}, {604800, 0, 1, 146880}, {63072000, 0, 1, 6393600}, {432000, 24, 1, 151200},
      {3600, 0, 0, 360},      {3600, 0, 1e300, 3420}, {3600, -1e9, 1, 360},
  };
  for (const auto& [seconds, hours, factor, nerfed] : cases)
    EXPECT_NEAR(NerfedSeconds(seconds, hours, factor), nerfed, nerfed * 1e-5) << seconds;
}

TEST(Offline, WorkGoesOnForTheTimeThatCounts) {
  Hero hero;
  hero->S.current_resource[ResourceKind::gold] = 0;
  const double room = hero.gold.Max();
  ASSERT_GT(room, 0);
  // A ten-thousandth of the store each second, for the 1000 seconds that count, fills a tenth of
  // it. The same 1000 seconds make 100 spans of ten, hence 100 clears.
  hero.Does({.gold = room / 10'000, .clears = 1});
  GrantOfflineBonus(*hero, 2 * 1000);  // half of it counts
  EXPECT_NEAR(hero.gold.GetValue(), room / 10, room * 1e-6);
  EXPECT_EQ(hero->S.clearNum_loop[LoopId(LoopKind::rest)], 100);
}

TEST(Offline, CooldownsRunDuringAnAbsence) {
  Hero hero;
  hero->localSaveBonus->ResetTime();
  GrantOfflineBonus(*hero, 7200);
  // The whole 7200 seconds are taken off, not the half that counts for work.
  EXPECT_EQ(hero->localSaveBonus->RemainTime(), 72000 - 7200);
}

TEST(Offline, WorkThatStopsAtAFullResourceAlsoStopsDuringAnAbsence) {
  for (const bool toStop : {false, true}) {
    Hero hero;
    hero->S.current_resource[ResourceKind::gold] = 0;
    // The store is full after 1000 of the 3000 seconds that count. Work that stops there has 100
    // clears, the other 300; the allowance of 5 covers a step that runs past the moment of
    // filling.
    hero.Does({.gold = hero.gold.Max() / 1000, .toStop = toStop, .clears = 1});
    GrantOfflineBonus(*hero, 2 * 3000);
    EXPECT_NEAR(hero.gold.GetValue(), hero.gold.Max(), 1e-6);
    EXPECT_NEAR(hero->S.clearNum_loop[LoopId(LoopKind::rest)], toStop ? 100 : 300, 5) << toStop;
  }
}

TEST(Offline, RepeatedFightsBringTheirRewardsAnew) {
  Hero hero;
  int clears = 0, victories = 0;
  hero->whileAway.dungeonsCleared = [&](DungeonId, int count) { clears += count; };
  hero->whileAway.enemiesDefeated = [&](EnemyId, int count) { victories += count; };
  DiffRecorder changes(*hero->gameParameters);
  // The changes must come after this call, since what is repeated is the difference from the state
  // noted here.
  changes.Start();
  hero->S.clearNum_dungeon[DungeonId(1)]++;
  hero->S.defeated_enemy[EnemyId(1)] += 3;
  hero->S.current_resource[ResourceKind::gold] += 150;  // not part of what is repeated
  // Sixty repetitions of one win and three defeated enemies make 60 and 180. The win written by
  // hand above isn't in the 60.
  EXPECT_EQ(changes.Repeat(60, true), 60);
  EXPECT_EQ(clears, 60);
  EXPECT_EQ(victories, 180);
  EXPECT_EQ(hero->SR.clearNum_Dungeon[DungeonId(1)], 60);  // here the repeated ones are counted
  EXPECT_NEAR(hero.gold.GetValue(), 150, 1);
}

// If one feature fails, only what it would have yielded is lost.
TEST(Offline, AnExceptionInOneFeatureDoesntStopTheOthers) {
  Hero hero;
  hero->whileAway.activities.Add(TimePlace::sloth, [](float) { throw std::runtime_error("stuck"); });
  float seconds = 0;
  hero->whileAway.atOnce.Add(TimePlace::squads, [&](float passed) { seconds = passed; });
  GrantOfflineBonus(*hero, 1000);
  // What is done at once gets the full absence, although another feature threw before it.
  EXPECT_EQ(seconds, 1000);
  EXPECT_TRUE(hero->executedOfflineBonus);
}

TEST(Offline, LongTheFirstMinutesYieldAsMuchAsPlayingThem) {
  // Runs the same work either played or missed, each time in a new game, and returns the state of
  // its parameters for a comparison by index.
  const auto live = [](LoopKind work, bool isAway) {
    Game game;
    for (LoopAction& action : game->loopActions->List()) game->SR.released_loop[action.kind] = true;
    game->S.current_resource[ResourceKind::stamina] = 10;
    (*game->loopActions)[work]->ExecuteClick();
    if (isAway) {
      GrantOfflineBonus(*game, 2 * 300);  // half of it counts
    } else {
      game.Play(300);
    }
    return game->gameParameters->CurrentState();
  };
  // Rewards come when the gauge is full, and the hero rests in between, so one reward more or less is
  // allowed.
  for (const LoopKind work : {LoopKind::farmwork, LoopKind::pickingFlowers, LoopKind::rest}) {
    const auto played = live(work, false), away = live(work, true);
    // Compared with an untouched game, so that two runs in which nothing happened can't pass as
    // equal.
    EXPECT_NE(played, GameParameters(*Game()).CurrentState());
    for (size_t i = 0; i < played.size(); i++) EXPECT_NEAR(away[i], played[i], 0.02 * played[i] + 6.1) << i;
  }
}

TEST(Offline, AReportListsWhatHappened) {
  for (const LanguageKind language :
       {LanguageKind::english, LanguageKind::japanese, LanguageKind::s_chinese}) {
    Hero hero;
    SetLanguage(language);
    hero->S.current_resource[ResourceKind::gold] = 0;
    hero.Does({.gold = 0.01, .clears = 1});
    GrantOfflineBonus(*hero, 8 * 3600);
    ASSERT_EQ(hero->windows.Open().size(), 1u);
    const std::string letter = hero->windows.Open().back().explainText;
    EXPECT_THAT(letter, HasSubstr(Name(ResourceId(ResourceKind::gold)) + "<indent=180><align=right>+"));
    // Eight hours away count as four, which the letter must also show as a share of 50.0%.
    EXPECT_THAT(letter, HasSubstr(DoubleTimeToDate(8 * 3600)));
    EXPECT_THAT(letter, HasSubstr(DoubleTimeToDate(4 * 3600)));
    EXPECT_THAT(letter, HasSubstr("50.0%"));
    EXPECT_THAT(letter, testing::Not(HasSubstr("reserved")));
    // The log has the letter without its first line. If there were no line break, npos + 1 would
    // wrap to 0 and the whole letter would be searched for.
    EXPECT_THAT(hero.LogText(), HasSubstr(letter.substr(letter.find('\n') + 1)));
    // The unread report must not be joined by a second window; the one that is open shows the six
    // hours.
    GrantOfflineBonus(*hero, 6 * 3600);  // again, before the player has read it
    ASSERT_EQ(hero->windows.Open().size(), 1u);
    EXPECT_THAT(hero->windows.Open().back().explainText, HasSubstr(DoubleTimeToDate(6 * 3600)));
  }
  // The language isn't tied to one game, so it is put back for the tests that follow.
  SetLanguage(LanguageKind::english);
}

// In the converter, gold isn't lost.
TEST(Offline, AReportNamesTheGoldThatWasDeposited) {
  for (const LanguageKind language :
       {LanguageKind::english, LanguageKind::japanese, LanguageKind::s_chinese}) {
    Hero hero;
    SetLanguage(language);
    hero->S.options_isOn[static_cast<size_t>(OptionKind::equipmentAutoConvert)] = true;
    hero->S.current_resource[ResourceKind::gold] = 12;
    GrantOfflineBonus(*hero, 3600);
    const auto line = [](const std::string& label, const char* amount) {
      // The line break before the label and the bracket after the amount fix both ends, so +12
      // isn't found in +120.
      return HasSubstr("\n" + label + "<indent=180><align=right>" + amount + "<");
    };
    EXPECT_THAT(hero.LogText(), line(Name(ResourceId(ResourceKind::gold)), "-12"));
    EXPECT_THAT(hero.LogText(), line(Name(PopupKindId(PopupKind::crystal_convertor)), "+12"));
  }
  SetLanguage(LanguageKind::english);
}

TEST(Offline, QuittingShowsWhatContinuesAndSavesFirst) {
  Hero hero;
  bool isClosed = false;
  // Replaced so that quitting sets a flag and the test goes on.
  hero.process->CloseGame = [&] { isClosed = true; };
  const std::string rest = Name(LoopId(LoopKind::rest)) + "</indent>";
  EXPECT_THAT(QuitGameTooltip(*hero), testing::Not(HasSubstr("\n")));
  hero->SR.lastPlayedLoopAction = LoopKind::rest;
  EXPECT_THAT(QuitGameTooltip(*hero), testing::EndsWith(rest));
  hero->SR.lastPlayedDungeon = DungeonId(1);
  EXPECT_THAT(QuitGameTooltip(*hero), HasSubstr(rest + "\n"));
  // A moving queue takes the place of the work done by hand. Its name may appear only if one of
  // its lines can run, so the loop below locks and unlocks that work.
  hero->S.slothSave.loopActionQueue = {.cells = {{{SlothKind::loopAction, 1}, "", {}}}, .moving = true};
  for (const bool canRun : {false, true}) {
    hero->SR.released_loop[LoopKind::rest] = canRun;
    const std::string text = QuitGameTooltip(*hero);
    EXPECT_THAT(text, testing::Not(HasSubstr(rest)));
    EXPECT_EQ(text.find(Name(DomainElement::parent_sloth)) != std::string::npos, canRun) << text;
  }

  // If saving is impossible, the player is asked.
  std::filesystem::remove_all(hero.folder);
  // A file under the name of the save folder keeps the folder from being created, which makes
  // saving fail.
  std::ofstream(hero.folder) << "in the way";
  QuitGame(*hero.process, &*hero);
  EXPECT_FALSE(isClosed);
  ASSERT_EQ(hero->windows.Open().size(), 1u);
  // Quitting without a save needs the player's consent; before it, the game must still be open.
  hero->windows.Confirm(hero->windows.Open().back().id);
  EXPECT_TRUE(isClosed);

  isClosed = false;
  std::filesystem::remove(hero.folder);
  // With the folder back, quitting closes without a question, and the folder must then hold
  // something: the save was written first.
  std::filesystem::create_directory(hero.folder);
  QuitGame(*hero.process, &*hero);
  EXPECT_TRUE(isClosed);
  EXPECT_FALSE(std::filesystem::is_empty(hero.folder));
}
