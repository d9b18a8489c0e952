#pragma once

#include <array>

#include "support/player/Goods.h"
#include "support/player/Odds.h"

namespace autoplay {

// The record of this life's fights in each dungeon, with estimates of success, duration and yield.
class Fights {
 public:
  struct Record {
    int defeats = 0;
    int defeatsInARow = 0;
    bool hasStalled = false;  // the last defeat was a run that was given up
    double winRate = 1;       // of the last runs
    double strengthAtDefeat = 0;
    double lastDefeat = 0;  // in seconds of play
    Odds odds;
    Amounts yield;  // of a run
    double guessedAt = -Never;
  };

  // Call it each turn: it follows the current run, and updates old estimates.
  void Watch(const Main& main, double now);
  void GuessAnew();  // call it when the party has changed

  const Record& operator[](DungeonId dungeon) const { return _records[static_cast<size_t>(dungeon.Order)]; }
  // Whether the dungeon is worth trying: no defeats so far, or better chances than at the last defeat.
  bool Dares(DungeonId dungeon, double now) const;
  // Whether leaving the dungeon now would lose progress.
  bool IsInTheMiddleOfARun() const { return _isInTheMiddle; }

  int Defeats() const { return _defeats; }
  DungeonId LastLost() const { return _lastLost; }

 private:
  void WatchRun(const Main& main, double now);
  void Lose(Record& record, double now);

  std::array<Record, DungeonId::Length> _records;
  double _strength = 0, _strengthAtGuess = 0;
  int _defeats = 0;
  DungeonId _lastLost;

  DungeonId _place;  // the dungeon at the last call of Watch
  int _victories = 0;
  double _runBegan = 0;
  bool _isDown = false, _isInTheMiddle = false;
};

}  // namespace autoplay
