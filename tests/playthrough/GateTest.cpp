// Past the gate: the second chapter, played from the permission to go out to the day of leaving.
#include <gtest/gtest.h>

#include <algorithm>
#include <cstdio>

#include "game/dungeons/Dungeons.h"
#include "game/texts/Texts.h"
#include "kinds/generated/DungeonKind.h"
#include "kinds/generated/UpgradeKind.h"
#include "support/Game.h"
#include "support/GatePlayer.h"

using enum UpgradeKind;

namespace {

constexpr double Minute = 60, Hour = 3600;

double TimeOf(const GatePlayer& player, const std::string& what) {
  const auto found = std::ranges::find(player.news, what, &GatePlayer::News::what);
  return found == player.news.end() ? 1e9 : found->second;
}

}  // namespace

TEST(Gate, LongLeavesTheTownAfterAnAfternoon) {
  Game game;
  GatePlayer player(game);
  player.GrowUp();
  const auto hasLeft = [&] {
    return game->SR.clearNum_upgrade[leaveTheTownA] + game->SR.clearNum_upgrade[leaveTheTownB] > 0;
  };
  // An hour and a half, then half an hour for dinner after every fifty minutes.
  for (double until = 1.5 * Hour; !hasLeft() && until < 7 * Hour; until += 80 * Minute) {
    player.home.PlayUntil([&] { return hasLeft() || player.home.seconds > until; }, Hour);
    if (!hasLeft()) player.Leave(30 * Minute);
  }

  double last = 0;
  int inFirstHour = 0, longWaits = 0;
  for (const auto& [second, what] : player.news) {
    const double wait = second - last;
    std::printf("%6.1f min, after %4.0f s: %s\n", second / Minute, wait, what.c_str());
    if (last < Hour) {
      ++inFirstHour;
      if (wait > 3 * Minute) ++longWaits;
      EXPECT_LE(wait, 8 * Minute) << "before " << what;
    }
    last = second;
  }
  std::printf("%s after %d defeats\n", player.Strength().c_str(), player.defeats);
  EXPECT_GE(inFirstHour, 50);
  EXPECT_LE(longWaits, 7);

  // Three and a half hours for most; how the last fight goes is a matter of luck.
  ASSERT_TRUE(hasLeft()) << player.home.Wishes();
  EXPECT_GE(player.home.seconds, 2 * Hour);
  EXPECT_LE(player.home.seconds, 6 * Hour);

  EXPECT_LE(TimeOf(player, "won: " + Name(DungeonId(DungeonKind::edge_of_town))), player.firstTrip + Minute);
  const std::string father = Name(DungeonId(DungeonKind::training_roomA));
  EXPECT_LE(TimeOf(player, "lost: " + father), 5 * Minute) << "he should learn what seeds are for";
  EXPECT_GE(TimeOf(player, "won: " + father), 3 * Minute);
}

// Whoever has answered differently, or has nobody to go with, finds the road too.
TEST(Gate, LongNoChoiceIsADeadEnd) {
  const std::vector<UpgradeKind> choices[] = {
      {pick_flowers, punish_the_bad_kids},
      {A1EventC2A, A1EventC2B},
      {A1EventG2A, A1EventG2B, A1EventG2C, A1EventG2D, A1EventG2E, A1EventG2F},
      {leaveTheTownA, leaveTheTownB}};
  for (size_t life = 0; life < 6; ++life) {
    Game game;
    GatePlayer player(game);
    for (const auto& choice : choices) {
      for (size_t i = 0; i < choice.size(); ++i) {
        if (i != life % choice.size()) player.home.refused.emplace_back(choice[i]);
      }
    }
    const UpgradeKind goal = choices[3][life % 2];
    EXPECT_TRUE(player.Hurry([&] { return game->SR.clearNum_upgrade[goal] > 0; }))
        << "in life " << life << ":\n"
        << player.home.Wishes();
    EXPECT_EQ(game->SR.clearNum_upgrade[choices[3][(life + 1) % 2]], 0);
  }
}
