/*
 * Measures one call of the list that runs thirty times a second, in a late game. The habits'
 * progress is summed before and after, to make sure that they were practised.
 */
#include <benchmark/benchmark.h>

#include "game/routines/HabitRoutine.h"
#include "game/routines/Routines.h"
#include "LateGame.h"

namespace {

// Thirty times a second, with the habits where the player has sent them.
void TickOfTheRoutines(benchmark::State& state) {
  LateGame game;
  // Adds the level to the current value, so a change in either one shows.
  const auto practice = [&] {
    double sum = 0;
    for (const Habit_Routine* routine : game->routines->HabitRoutines())
      sum += game->SR.currentValue_ability[routine->kind] + static_cast<double>(routine->Level());
    return sum;
  };
  const double before = practice();
  for (auto _ : state) game->timing.Called30psList.DoAll();
  if (practice() == before) state.SkipWithError("nothing was learned");
  // How many habits have at least one agent.
  state.counters["practised"] = static_cast<double>(std::ranges::count_if(
      game->routines->HabitRoutines(), [](const Habit_Routine* routine) { return routine->AgentNum() > 0; }));
}
BENCHMARK(TickOfTheRoutines)->Unit(benchmark::kMicrosecond);

}  // namespace
