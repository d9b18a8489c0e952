#include <benchmark/benchmark.h>

#include "game/rebirth/Reincarnation.h"
#include "LongLife.h"

// From the confirming click to the first picture of the new life. Should stay under 100 ms.
static void ReincarnationToFirstFrame(benchmark::State& state) {
  std::optional<LongLife> life;
  for (auto _ : state) {
    state.PauseTiming();
    const int before = life.emplace().Game().S.reincarnation_num;
    state.ResumeTiming();
    life->Game().reincarnation->DoDeepAscend();
    life->Look();
    if (life->Game().S.reincarnation_num != before + 1 || life->Game().S.toInitialize_reincarnation)
      state.SkipWithError("no new life has begun");
  }
}
BENCHMARK(ReincarnationToFirstFrame)->Unit(benchmark::kMillisecond)->Iterations(5);
