#include <gtest/gtest.h>

#include <algorithm>
#include <cstdio>
#include <set>

#include "game/content/rows/UpgradeActionMasterData.h"
#include "game/hints/NextPlace.h"
#include "game/story/UpgradeActions.h"
#include "kinds/generated/UpgradeKind.h"
#include "support/Game.h"
#include "support/player/AutoPlayer.h"

namespace {

using namespace autoplay;
using Purchases = std::vector<Event>;

struct Wait {
  double seconds = 0;
  double minute = 0;
  std::string before;
};

// The longest time without a purchase that began in these minutes.
Wait LongestWait(const Purchases& purchases, double fromMinute, double toMinute) {
  Wait longest;
  double last = 0;
  for (const Event& purchase : purchases) {
    const double wait = purchase.second - last;
    if (last >= fromMinute * 60 && last < toMinute * 60 && wait > longest.seconds)
      longest = {wait, last / 60, purchase.name};
    last = purchase.second;
  }
  return longest;
}

// The purchases without repetitions.
Purchases News(const Purchases& purchases) {
  Purchases news;
  std::set<std::string> known;
  std::ranges::copy_if(purchases, std::back_inserter(news),
                       [&](const Event& purchase) { return known.insert(purchase.name).second; });
  return news;
}

void ExpectWait(const char* what, const Purchases& purchases, double fromMinute, double toMinute,
                double most) {
  const Wait wait = LongestWait(purchases, fromMinute, toMinute);
  std::printf("minutes %2.0f to %3.0f: %s after %.0f s at most\n", fromMinute, toMinute, what, wait.seconds);
  EXPECT_LE(wait.seconds, most) << "in minute " << wait.minute << ", before " << wait.before;
}

// Plays the whole first chapter. The player performs the sacred ritual whenever it raises the rank.
void PlayTheChapter(Game& game, AutoPlayer& player) {
  player.interruptions.push_back([&] {
    const std::string hint = WhereTheStoryGoesOn(*game);
    const auto leadsOn = [&](const UpgradeAction* step) {
      return step->IsActive() && (step->data.isOnNext || hint.find(step->Name()) != std::string::npos);
    };
    EXPECT_TRUE(player.events.empty() || std::ranges::any_of(game->upgradeActions->List(), leadsOn))
        << "nothing leads on in minute " << player.Seconds() / 60;
    return false;
  });
  const bool reachedTheEnd =
      player.PlayUntil([&] { return game->SR.clearNum_upgrade[UpgradeKind::writingAboutDarkRitual] > 0; });
  ASSERT_TRUE(reachedTheEnd) << "stuck after " << player.Seconds() / 60 << " minutes:\n"
                             << player.Diagnosis();
  std::printf("the end after %.0f minutes and %zu steps\n", player.Seconds() / 60, player.events.size());
  EXPECT_GE(player.Seconds() / 60, 45) << "the dark ritual is possible after an hour";
  EXPECT_LE(player.Seconds() / 60, 110);
}

}  // namespace

// The longest time without anything to buy is limited.
TEST(FirstChapter, LongThePlayerCanOftenBuySomething) {
  Game game;
  AutoPlayer player(game, PlayStyle::Beginner({System::SacredRitual}));
  PlayTheChapter(game, player);
  ExpectWait("something to buy", player.events, 0, 5, 10);
  ExpectWait("something to buy", player.events, 5, 30, 100);
  ExpectWait("something to buy", player.events, 30, 110, 180);
  // Later, what is new are mostly fights, and this player doesn't fight.
  ExpectWait("news", News(player.events), 0, 30, 180);
}

// A player who prefers the story to repeatable steps doesn't wait long for a new step.
TEST(FirstChapter, LongThePlayerOftenGetsANewStep) {
  using enum UpgradeKind;
  Game game;
  AutoPlayer player(game, PlayStyle::Beginner({System::SacredRitual}));
  player.style.prefersStory = true;
  player.style.refused = {punish_the_bad_kids, A1EventC2B, A1EventG2A, A1EventG2B,
                          A1EventG2C,          A1EventG2D, A1EventG2E};
  PlayTheChapter(game, player);
  ExpectWait("news", News(player.events), 0, 5, 60);
  ExpectWait("news", News(player.events), 5, 110, 220);
}
