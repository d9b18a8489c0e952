#include <gtest/gtest.h>

#include <cstdio>

#include "Game.h"
#include "game/content/UpgradeActionMasterData.h"
#include "game/rebirth/SacredRitual.h"
#include "game/story/UpgradeActions.h"
#include "kinds/UpgradeKind.h"
#include "SlowPlayer.h"

namespace {

struct Wait {
  double seconds = 0;
  double minute = 0;
  std::string before;
};

// The longest time without a purchase that began in these minutes.
Wait LongestWait(const SlowPlayer& player, double fromMinute, double toMinute) {
  Wait longest;
  double last = 0;
  for (const SlowPlayer::Purchase& purchase : player.purchases) {
    const double wait = purchase.second - last;
    if (last >= fromMinute * 60 && last < toMinute * 60 && wait > longest.seconds)
      longest = {wait, last / 60, purchase.name};
    last = purchase.second;
  }
  return longest;
}

// How long the player took from one step of the main road to the next.
void PrintStretches(Game& game, const SlowPlayer& player) {
  double begin = 0;
  for (const SlowPlayer::Purchase& purchase : player.purchases) {
    const UpgradeAction& upgrade = *game->upgradeActions->Get(purchase.what);
    if (!upgrade.data.isOnNext) continue;
    const Wait wait = LongestWait(player, begin / 60, purchase.second / 60);
    std::printf("%6.1f min  +%5.1f  longest wait %3.0f s  %s\n", purchase.second / 60,
                (purchase.second - begin) / 60, wait.seconds, purchase.name.c_str());
    begin = purchase.second;
  }
}

}  // namespace

TEST(Player, LongPlaysTheFirstChapterToItsEnd) {
  Game game;
  SlowPlayer player(game);
  player.habits.push_back([&] {
    if (!game->sacredRitual->CanJudge()) return false;
    game->sacredRitual->JudgeRank();
    return true;
  });
  const bool reachedTheEnd =
      player.PlayUntil([&] { return game->SR.clearNum_upgrade[UpgradeKind::writingAboutDarkRitual] > 0; });
  PrintStretches(game, player);
  ASSERT_TRUE(reachedTheEnd) << "stuck after " << player.seconds / 60 << " minutes:\n" << player.Wishes();

  // There is always something to look forward to: something to buy within 10 s in the first five minutes,
  // within a minute in the first half hour, and news every three minutes after that. Seeing it and clicking
  // take this player up to four seconds more.
  const auto expectWait = [&](double fromMinute, double toMinute, double most) {
    const Wait wait = LongestWait(player, fromMinute, toMinute);
    std::printf("minutes %2.0f to %3.0f: something to buy after %.0f s at most\n", fromMinute, toMinute,
                wait.seconds);
    EXPECT_LE(wait.seconds, most) << "in minute " << wait.minute << ", before " << wait.before;
  };
  expectWait(0, 5, 10 + 4);
  expectWait(5, 30, 60 + 4);
  expectWait(30, 110, 180 + 4);
  EXPECT_GE(player.seconds / 60, 70);
  EXPECT_LE(player.seconds / 60, 110);
}
