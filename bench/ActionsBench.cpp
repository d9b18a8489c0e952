// What a running game costs at the full size of its content, with everything on offer, work going on and a
// queue clicking. The window has 16 ms for a frame; time away is simulated in such steps too.
#include <benchmark/benchmark.h>

#include "BusyGame.h"

namespace {

void PhysicsStepOfARunningGame(benchmark::State& state) {
  BusyGame game;
  for (auto _ : state) game.main->Step();
  if (!game.main->loopActions->processor.Selected()) state.SkipWithError("nobody works");
}
BENCHMARK(PhysicsStepOfARunningGame)->Unit(benchmark::kMicrosecond);

// The timing lists of all features: releases, cooldowns, the numbers' recalculation.
void FramesOfASecond(benchmark::State& state) {
  BusyGame game;
  for (auto _ : state) game.Second();
}
BENCHMARK(FramesOfASecond)->Unit(benchmark::kMillisecond);

}  // namespace
