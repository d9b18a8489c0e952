/*
 * Reloads the scene a hundred times from copies of the running save, each time in another
 * language, and reports the heap in use and its growth since the warm-up.
 */
#include <benchmark/benchmark.h>
#include <malloc.h>

#include "kinds/generated/LanguageKind.h"
#include "LongLife.h"

// Loads and changes of language leave nothing behind: the game stays open for days.
static void AHundredReloads(benchmark::State& state) {
  LongLife life;
  int count = 0;
  const auto reload = [&] {
    constexpr LanguageKind languages[] = {LanguageKind::english, LanguageKind::japanese,
                                          LanguageKind::s_chinese};
    Process& process = life.Game().process;
    // `count` rises before the modulo, so the order is japanese, s_chinese, english, and two
    // successive reloads never share a language.
    process.settings->SetInt("language", LanguageId(languages[++count % 3]).Order);
    process.LoadScene(SceneKind::Generated,
                      {std::make_shared<Save>(life.Game().S), std::make_shared<SaveR>(life.Game().SR)});
    for (int i = 0; i < 3; ++i) life.Look();
  };
  const auto megabytes = [] {
    const struct mallinfo2 heap = mallinfo2();
    // Blocks that malloc maps separately are counted only in `hblkhd`, so large allocations need
    // the second term.
    return static_cast<double>(heap.uordblks + heap.hblkhd) / 1e6;
  };
  while (count < 20) reload();  // fonts and caches fill
  const double before = megabytes();
  for (auto _ : state) reload();
  state.counters["heap_MB"] = megabytes();
  state.counters["grown_MB"] = megabytes() - before;
}
BENCHMARK(AHundredReloads)->Unit(benchmark::kMillisecond)->Iterations(100);
