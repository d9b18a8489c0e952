#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "support/player/Mind.h"
#include "support/player/Witness.h"

class Game;

namespace autoplay {

// Somebody who plays the game and knows no chapter of it. He sees what is on offer and what tooltips tell,
// and does only what the screens let a person do. In each turn he looks at his wishes, and then visits a page
// that is due, or buys something, or works for what he could have soonest.
//
//   AutoPlayer player(game, {.seed = 3});
//   EXPECT_TRUE(player.PlayUntil([&] { return game->SR.rank > 5; })) << player.Complaint();
class AutoPlayer {
 public:
  explicit AutoPlayer(Game& game, Manner manner = {});

  Manner manner;

  // False when he has made no progress for so many seconds at the screen.
  bool PlayUntil(const std::function<bool()>& isOver, double patience = 15 * Minute);
  // From now on he plays an hour or two at a time, and stays away for hours in between.
  void KeepHours();
  // He saves, closes the game, and loads it after so long.
  void Leave(double seconds);

  double Seconds() const { return _mind->now; }  // at the screen
  double SecondsAway() const { return _secondsAway; }
  const Mind& Thoughts() const { return *_mind; }
  bool HasLooked() const { return !_mind->ways.All().empty(); }  // in this life: else he has no thoughts yet
  // What he would like to have, and what is missing for it.
  std::string Complaint();

  std::vector<Deed> deeds;

  // Called at the start of each turn; true: that was the turn.
  std::vector<std::function<bool()>> interruptions;

 private:
  struct Chore {
    System system;
    double interval;  // seconds between two visits of its page
    std::function<bool(Main&, Mind&)> visit;
    double due = 0;
  };

  void BeginLife();
  void Wait(double seconds);
  void Look();
  double TakeTurn();
  bool DoAChore();
  void NoteDeeds();
  void EndSitting();

  Game& _game;
  std::unique_ptr<Mind> _mind;
  Witness _witness;
  std::vector<Chore> _chores;
  double _pause = SecondsPerTurn;  // until the next turn
  double _secondsAway = 0;
  int _sittings = 0;
};

}  // namespace autoplay
