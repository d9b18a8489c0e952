#pragma once

#include "support/player/PlayerState.h"

class Habit_Routine;

namespace autoplay {

// Distributes the habits among the routines according to their current worth. If there are more routines than
// habits, they take turns.
class HabitAllocator {
 public:
  bool operator()(Main& main, PlayerState& state);

 private:
  std::array<double, RoutineId::Length> _credit{};  // habits that a routine still has to get
};

// Sets the cat's routines, devotes will, and spends envy points.
bool TendOtherRoutines(Main& main, PlayerState& state);

bool CanPractise(const Main& main, const Habit_Routine& routine);
double SecondsPerLevel(const Habit_Routine& routine, int64_t habits);

}  // namespace autoplay
