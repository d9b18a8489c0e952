#pragma once

struct Main;

// Makes up for one absence of the player by playing its time in steps of a second or more. What has
// registered in Main::timing with WhenAway::GoesOn does what it does in play; WhileAway has the rest. All ask
// the same conditions as in play, so what has stopped stays stopped. Fights are fought only until their pace
// is known (DungeonProcessor).
//
// In play, stores are filled and emptied many times within such a step. Five places make up for that, in this
// order:
//   Resource      keeps what regenerates above its limit until the work has made room (surplus), and lends
//                 the work what habits bring in the step (inflow)
//   Queue         repeats what some runs and laps have brought, in place of thousands of them
//   LoopAction    works beside full stores as much as a close look has shown: three seconds in physics steps,
//                 every now and then (Steps)
//   Pot           takes what habits and work bring above a limit: each second it would have emptied the store
//   WillRoutines  devotes what habits bring above the limit: each minute it would have emptied the store
//
// While it exists, Main::PlayerIsHere is false.
class Absence {
 public:
  explicit Absence(Main& main);
  ~Absence();
  Absence(const Absence&) = delete;

  // Passes a part of it, after which it goes on for `secondsToCome`. Work, fights, purchases and regeneration
  // get `shortenedSeconds`, everything else `fullSeconds`. `allShortened` are those of all parts together:
  // the steps are as long as in one absence of that length, or many parts would take many times as long.
  void Pass(float fullSeconds, float shortenedSeconds, float secondsToCome, float allShortened);

 private:
  Main& _main;
  const bool _executedOfflineBonus;
};
