/*
 * Measures the game's numbers in a late game, from the full recalculation through its last part
 * down to the reading of a single value.
 */
#include <benchmark/benchmark.h>

#include "game/Main.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/stats/Stats.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "LateGame.h"

namespace {

void RecalculateEverything(benchmark::State& state) {
  LateGame game;
  for (auto _ : state) game->effectCalculator->Calculate();
}
BENCHMARK(RecalculateEverything)->Unit(benchmark::kMicrosecond);

// The last part of it: what all terms make of each number.
void LatchEverything(benchmark::State& state) {
  LateGame game;
  for (auto _ : state) game->stats->Latch();
}
BENCHMARK(LatchEverything)->Unit(benchmark::kMicrosecond);

void ReadANumber(benchmark::State& state) {
  LateGame game;
  const Stats& stats = *game->stats;
  // Walks through the orders 0 to 196 and begins again, so that the reads spread over many entries
  // instead of repeating one.
  int resource = 0;
  for (auto _ : state) {
    benchmark::DoNotOptimize(stats.Value(MultipleEffectKind::m_resource_max, resource));
    resource = resource == 196 ? 0 : resource + 1;
  }
}
BENCHMARK(ReadANumber);

}  // namespace
