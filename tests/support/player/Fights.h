#pragma once

#include <array>

#include "support/player/Goods.h"
#include "support/player/Odds.h"

namespace autoplay {

// What the player remembers of this life's fights, and what he concludes: where he can go, how long a run
// takes, and what it brings.
class Fights {
 public:
  struct Record {
    int defeats = 0;
    int defeatsInARow = 0;
    bool hasStalled = false;  // his last defeat was a fight that wouldn't end
    double winRate = 1;       // of the last runs
    double strengthAtDefeat = 0;
    double lastDefeat = 0;  // seconds at the screen
    Odds odds;
    Amounts yield;  // of a run
    double guessedAt = -Never;
  };

  // Each turn: sees how the run goes, and renews the guesses that are out of date.
  void Watch(const Main& main, double now);
  void GuessAnew();  // the party has changed

  const Record& operator[](DungeonId dungeon) const { return _records[static_cast<size_t>(dungeon.Order)]; }
  // He has never tried, or mostly wins, or has reason to think that it will go better now.
  bool Dares(DungeonId dungeon, double now) const;
  // To leave now would throw away a run.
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

  DungeonId _place;  // where he was at the last look
  int _victories = 0;
  double _runBegan = 0;
  bool _isDown = false, _isInTheMiddle = false;
};

}  // namespace autoplay
