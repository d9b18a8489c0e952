#pragma once

#include <array>
#include <functional>
#include <string>
#include <vector>

#include "game/dealings/Dealing.h"
#include "kinds/generated/Ids.h"

class Game;
class InstantAction;
class LoopAction;
class UpgradeAction;

// Somebody who plays the game, slowly and greedily: one click in two seconds, whatever he can afford is
// bought, and in between he works for what he could have soonest. He sees only what is on offer, and knows no
// numbers but those in the tooltips.
//
//   SlowPlayer player(game);
//   player.habits.push_back([&] { return TakePartInTheRitual(); });    // what else he does with a click
//   EXPECT_TRUE(player.PlayUntil([&] { return game->SR.rank > 5; })) << player.Wishes();
class SlowPlayer {
 public:
  static constexpr double SecondsPerClick = 2;

  explicit SlowPlayer(Game& game) : _game(game) {}

  // False when he has found nothing new to buy for so many seconds.
  bool PlayUntil(const std::function<bool()>& isOver, double patience = 900);

  bool isCurious = false;          // plays for the story, not for the numbers
  std::vector<UpgradeId> refused;  // steps that he would never take

  // Tried first, in this order, whenever he is about to click; true: that was the click.
  std::vector<std::function<bool()>> habits;

  struct Purchase {
    double second;  // since he began
    UpgradeId what;
    std::string name;
  };
  std::vector<Purchase> purchases;
  double seconds = 0;

  // What he would like to have, and what is missing.
  std::string Wishes() const;

 private:
  // How to come by some of a resource.
  struct Way {
    double amount;        // at a time; 0: bit by bit, and `seconds` are for one
    double seconds;       // each time, with all that has to be fetched for it
    double firstSeconds;  // the first time: a lap may have begun
    InstantAction* instant = nullptr;
    LoopAction* loop = nullptr;  // neither: it comes by itself
  };
  struct Wish {
    UpgradeAction* upgrade;
    double seconds;  // until he can have it
  };

  static double SecondsBy(const Way& way, double missing);
  void Click();
  bool Wants(const UpgradeAction& upgrade) const;
  bool Buy();
  bool IsOut() const;  // fighting, so that he can't work
  bool IsBusy() const;
  bool FindWork();
  bool WorkFor(ResourceId resource, double missing, int depth);
  bool WorkForCosts(const DealingList& costs, double factor, int depth);
  void FindWays();
  double SecondsFor(const DealingList& costs, double factor) const;
  double SecondsToAfford(const DealingList& costs, double factor) const;
  std::vector<Wish> FindWishes() const;
  bool IsSparedBy(const DealingList& costs) const;

  Game& _game;
  std::array<std::vector<Way>, ResourceId::Length> _ways;
  std::array<double, ResourceId::Length> _secondsEach;  // for one of it, by the best way
  std::vector<ResourceId> _needed;                      // for the wish he works for
  std::vector<ResourceId> _spared;                      // for those that come first
  bool _hasWork = false;                                // in this turn
};
