// What the running game costs late in the story, with work, a dungeon, habits and queues going on.
#include <benchmark/benchmark.h>

#include "game/settings/LowCpuMode.h"
#include "LateGame.h"

namespace {

// All of it: fifty physics steps, the window's thirty frames, the timing lists and the tasks.
void ASecondOfPlay(benchmark::State& state) {
  LateGame game;
  for (auto _ : state) game.Play(1, 1.0 / LowCpuMode::default_frameRate);
  if (!IsBusy(*game)) state.SkipWithError("the hero has stopped");
}
BENCHMARK(ASecondOfPlay)->Unit(benchmark::kMicrosecond)->Iterations(3600);

// Its parts. Work, the fight and the queues:
void PhysicsStep(benchmark::State& state) {
  LateGame game;
  for (auto _ : state) game->Step();
  if (!IsBusy(*game)) state.SkipWithError("the hero has stopped");
}
BENCHMARK(PhysicsStep)->Unit(benchmark::kMicrosecond)->Iterations(50 * 3600);

// Routines, releases, cooldowns, the numbers' recalculation:
void FramesOfASecond(benchmark::State& state) {
  LateGame game;
  for (auto _ : state) {
    for (int i = 0; i < LowCpuMode::default_frameRate; ++i) game->Frame(1.f / LowCpuMode::default_frameRate);
  }
}
BENCHMARK(FramesOfASecond)->Unit(benchmark::kMicrosecond)->Iterations(3600);

// A load, a new life, another language: the running game is made anew from its two documents.
void RebuildOfTheRunningGame(benchmark::State& state) {
  LateGame game;
  for (auto _ : state) game.Reload();
}
BENCHMARK(RebuildOfTheRunningGame)->Unit(benchmark::kMillisecond);

}  // namespace
