#pragma once

struct Main;

// Makes up for one absence of the player by playing its time in steps of a second or more. Work, errands,
// meals, purchases and habits do what they do in play and ask the same conditions, so what has stopped stays
// stopped. Fights are fought only until their pace is known (DungeonProcessor).
//
// While it exists `main.executedOfflineBonus` is false, so that what needs the player doesn't happen.
class Absence {
 public:
  explicit Absence(Main& main);
  ~Absence();
  Absence(const Absence&) = delete;

  // Work, fights, purchases and regeneration get `shortenedSeconds`, everything else `fullSeconds`.
  void Pass(float fullSeconds, float shortenedSeconds);

 private:
  Main& _main;
  const bool _executedOfflineBonus;
};
