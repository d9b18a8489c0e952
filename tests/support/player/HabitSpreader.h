#pragma once

#include "support/player/Mind.h"

class Habit_Routine;

namespace autoplay {

// Shares the habits out among the routines by what each is worth now. Where there are more routines than
// habits, they take turns.
class HabitSpreader {
 public:
  bool operator()(Main& main, Mind& mind);

 private:
  std::array<double, RoutineId::Length> _credit{};  // habits that a routine was due and didn't get
};

// Chooses what the cat brings, devotes will, and spends envy.
bool TendOtherRoutines(Main& main, Mind& mind);

bool CanPractise(const Main& main, const Habit_Routine& routine);
double SecondsPerLevel(const Habit_Routine& routine, int64_t habits);

}  // namespace autoplay
