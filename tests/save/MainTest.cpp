/*
 * Checks the game as a whole: its timing lists, repeated rebuilding from the save, and the very
 * first start.
 */
#include <gtest/gtest.h>

#include "game/texts/Texts.h"
#include "kinds/generated/SentenceKind.h"
#include "support/Game.h"

TEST(Main, TimingListsFollowGameTimeAndSurviveAnException) {
  Game game;
  int tenths = 0, seconds = 0;
  // Added first, so that the counters behind it show that a throwing entry stops neither its own
  // list nor the others.
  game->timing.Called10psList.Add("a mistake", WhenAway::Waits,
                                  [] { throw std::runtime_error("a mistake"); });
  game->timing.Called10psList.Add("tenths", WhenAway::Waits, [&] { ++tenths; });
  game->timing.Called1psList.Add("seconds", WhenAway::Waits, [&] { ++seconds; });
  // The extra 0.05 seconds keep rounding in the summed steps from losing the last tick.
  game.Play(3.05, 0.01);
  EXPECT_EQ(tenths, 30);
  EXPECT_EQ(seconds, 3);

  game.loop.timeScale = 0;
  game.Play(5);
  EXPECT_EQ(seconds, 3);
}

TEST(Main, AThousandRebuildsKeepTheDocuments) {
  Game game;
  game->SR.rank = 7;
  game->S.PlayerName = "Ada";
  for (int i = 0; i < 1000; ++i) game.Reload();
  EXPECT_EQ(game->SR.rank, 7);
  EXPECT_EQ(game->S.PlayerName, "Ada");
}

TEST(Main, TheFirstStartSetsTheBirthDateOnce) {
  Game game;
  EXPECT_EQ(game.LogText(), Sentence(DomainSentence::Start_Announce) + "\n");
  const int64_t birthDate = game->S.birthDate;
  EXPECT_NE(birthDate, 0);
  game.Reload();
  EXPECT_EQ(game->S.birthDate, birthDate);
  // The greeting belongs to the first start alone.
  EXPECT_EQ(game.LogText(), "");
}
