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

// A load, a new life, another language: the running game is made anew from its two documents.
void RebuildOfTheRunningGame(benchmark::State& state) {
  BusyGame game;
  for (auto _ : state) {
    game.process.next.save = std::make_unique<Save>(game.main->S);
    game.process.next.saveR = std::make_unique<SaveR>(game.main->SR);
    game.main->tasks.CancelAll();
    game.main = std::make_unique<Main>(game.process);
  }
}
BENCHMARK(RebuildOfTheRunningGame)->Unit(benchmark::kMillisecond);

}  // namespace
