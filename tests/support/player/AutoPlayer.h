#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "support/player/EventRecorder.h"
#include "support/player/PlayerState.h"

class Game;

namespace autoplay {

// Plays the game automatically, without knowing its chapters: it uses only what the screens and tooltips
// show, and does only what a person could do there. In each turn it updates its goals, and then performs a
// regular task that is due, or buys something, or works for what it can have soonest.
//
//   AutoPlayer player(game, {.seed = 3});
//   EXPECT_TRUE(player.PlayUntil([&] { return game->SR.rank > 5; })) << player.Diagnosis();
class AutoPlayer {
 public:
  explicit AutoPlayer(Game& game, PlayStyle style = {});

  PlayStyle style;

  // Returns false after so many seconds of play without progress.
  bool PlayUntil(const std::function<bool()>& isOver, double patience = 15 * Minute);
  // From now on it plays in sessions of one to two hours, with absences of hours between them.
  void PlayInSessions();
  // Saves, closes the game, and loads it after this absence.
  void Leave(double seconds);

  double Seconds() const { return _state->now; }  // of play, without absences
  double SecondsAway() const { return _secondsAway; }
  const PlayerState& State() const { return *_state; }
  bool HasLooked() const {
    return !_state->ways.All().empty();
  }  // in this life; before that, State() is empty
  // The goals, and what is missing for each.
  std::string Diagnosis();

  std::vector<Event> events;

  // Called at the start of each turn. If one returns true, the turn is over.
  std::vector<std::function<bool()>> interruptions;

 private:
  struct RegularTask {
    System system;
    double interval;  // seconds
    std::function<bool(Main&, PlayerState&)> visit;
    double due = 0;
  };

  void BeginLife();
  void Wait(double seconds);
  void Look();
  double TakeTurn();
  bool DoDueTask();
  void RecordEvents();
  void EndSession();

  Game& _game;
  std::unique_ptr<PlayerState> _state;
  EventRecorder _recorder;
  std::vector<RegularTask> _tasks;
  double _pause = SecondsPerTurn;  // until the next turn
  double _secondsAway = 0;
  int _sessions = 0;
};

}  // namespace autoplay
