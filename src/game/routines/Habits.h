#pragma once

#include <cstdint>
#include <string>

struct Main;
class Routine;

// The pool of habits, the workers of the routines. Its size grows with the rank. Habits that aren't assigned
// to a routine are free.
class Habits {
 public:
  explicit Habits(Main& main);

  int64_t Cap() const;
  // The free ones. Below 0 when the pool has shrunk below what is assigned: nothing is unassigned then.
  int64_t RemainNum() const;
  // Habit efficiency: the progress per second of one habit.
  double Power() const;
  std::string Detail() const;

  // By hand. No more than are free, or than were assigned by hand.
  void Plus(Routine& routine, int64_t count);
  void Minus(Routine& routine, int64_t count);
  // By the automatic allocation.
  void PlusAutomatically(Routine& routine, int64_t count);
  void MinusAutomatically(Routine& routine, int64_t count);
  // Automatic ones count as assigned by hand from now on.
  void AssignAutomaticallyOneToManual(Routine& routine);
  void ResetAll();

  // Counts the free ones again, after a change of the pool's size or of what is assigned.
  void ApplyRemain();

 private:
  Main& _main;
};
