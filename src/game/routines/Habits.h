#pragma once

#include <cstdint>
#include <string>

struct Main;
class Routine;

// Things the hero does without being asked. There are only so many of them, more with each rank; the player
// sends them to the routines, and what he doesn't send is free.
class Habits {
 public:
  explicit Habits(Main& main);

  int64_t Cap() const;
  // Below 0 when there are fewer than are at work. Nobody is sent home for that.
  int64_t RemainNum() const;
  // The practice that one of them is worth, a second.
  double Power() const;
  std::string Detail() const;

  // The player sends them, as many as are free, and calls them back.
  void Plus(Routine& routine, int64_t count);
  void Minus(Routine& routine, int64_t count);
  // They come and go by themselves.
  void PlusAutomatically(Routine& routine, int64_t count);
  void MinusAutomatically(Routine& routine, int64_t count);
  // Those that came by themselves stay as if they had been sent.
  void AssignAutomaticallyOneToManual(Routine& routine);
  void ResetAll();

  // Something has changed how many there are.
  void ApplyRemain();

 private:
  Main& _main;
};
