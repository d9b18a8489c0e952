#include <gtest/gtest.h>

#include <algorithm>
#include <cstdio>
#include <set>

#include "game/content/rows/UpgradeActionMasterData.h"
#include "game/story/UpgradeActions.h"
#include "kinds/generated/UpgradeKind.h"
#include "support/Game.h"
#include "support/player/AutoPlayer.h"

namespace {

using namespace autoplay;
using Purchases = std::vector<Deed>;

struct Wait {
  double seconds = 0;
  double minute = 0;
  std::string before;
};

// The longest time without a purchase that began in these minutes.
Wait LongestWait(const Purchases& purchases, double fromMinute, double toMinute) {
  Wait longest;
  double last = 0;
  for (const Deed& purchase : purchases) {
    const double wait = purchase.second - last;
    if (last >= fromMinute * 60 && last < toMinute * 60 && wait > longest.seconds)
      longest = {wait, last / 60, purchase.name};
    last = purchase.second;
  }
  return longest;
}

// What he had never done before: one more pocket is no news.
Purchases News(const Purchases& purchases) {
  Purchases news;
  std::set<std::string> known;
  std::ranges::copy_if(purchases, std::back_inserter(news),
                       [&](const Deed& purchase) { return known.insert(purchase.name).second; });
  return news;
}

void ExpectWait(const char* what, const Purchases& purchases, double fromMinute, double toMinute,
                double most) {
  const Wait wait = LongestWait(purchases, fromMinute, toMinute);
  std::printf("minutes %2.0f to %3.0f: %s after %.0f s at most\n", fromMinute, toMinute, what, wait.seconds);
  EXPECT_LE(wait.seconds, most) << "in minute " << wait.minute << ", before " << wait.before;
}

// From the bed to the writing on the wall. He has himself counted whenever it gives him a higher number.
void PlayTheChapter(Game& game, AutoPlayer& player) {
  player.interruptions.push_back([&] {
    const auto leadsOn = [](const UpgradeAction* step) { return step->data.isOnNext && step->IsActive(); };
    EXPECT_TRUE(player.deeds.empty() || std::ranges::any_of(game->upgradeActions->List(), leadsOn))
        << "nothing leads on in minute " << player.Seconds() / 60;
    return false;
  });
  const bool reachedTheEnd =
      player.PlayUntil([&] { return game->SR.clearNum_upgrade[UpgradeKind::writingAboutDarkRitual] > 0; });
  ASSERT_TRUE(reachedTheEnd) << "stuck after " << player.Seconds() / 60 << " minutes:\n"
                             << player.Complaint();
  std::printf("the end after %.0f minutes and %zu steps\n", player.Seconds() / 60, player.deeds.size());
  EXPECT_GE(player.Seconds() / 60, 70);
  EXPECT_LE(player.Seconds() / 60, 110);
}

}  // namespace

// There is always something to look forward to.
TEST(Player, LongFindsSomethingToBuyThroughTheFirstChapter) {
  Game game;
  AutoPlayer player(game, Manner::Beginner({System::SacredRitual}));
  PlayTheChapter(game, player);
  ExpectWait("something to buy", player.deeds, 0, 5, 10);
  ExpectWait("something to buy", player.deeds, 5, 30, 60);
  ExpectWait("something to buy", player.deeds, 30, 110, 180);
  ExpectWait("news", News(player.deeds), 0, 110, 180);
}

// Who comes for the story, and is kind to everybody, isn't kept waiting for it.
TEST(Player, LongHearsNewsThroughTheFirstChapter) {
  using enum UpgradeKind;
  Game game;
  AutoPlayer player(game, Manner::Beginner({System::SacredRitual}));
  player.manner.isCurious = true;
  player.manner.refused = {punish_the_bad_kids, A1EventC2B, A1EventG2A, A1EventG2B,
                           A1EventG2C,          A1EventG2D, A1EventG2E};
  PlayTheChapter(game, player);
  ExpectWait("news", News(player.deeds), 0, 5, 60);
  ExpectWait("news", News(player.deeds), 5, 110, 220);
}
