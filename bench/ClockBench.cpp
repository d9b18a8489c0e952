// The player comes back and wants to read what happened, not to wait for it: any absence has a tenth of a
// second.
#include <benchmark/benchmark.h>

#include "game/clock/OfflineBonus.h"
#include "game/dungeons/DungeonProcessor.h"
#include "LateGame.h"

namespace {

// Each absence begins from the save: an earlier one would have filled every store.
void ComeBack(benchmark::State& state) {
  std::optional<LateGame> game;
  for (auto _ : state) {
    state.PauseTiming();
    Main& main = *game.emplace();
    const DungeonId dungeon = main.dungeonProcessor->CurrentDungeon();
    const auto winsBefore = main.S.clearNum_dungeon[dungeon];
    state.ResumeTiming();
    GrantOfflineBonus(main, static_cast<float>(state.range(0)));
    const double wins = main.S.clearNum_dungeon[dungeon] - winsBefore;
    state.counters["wins"] = wins;
    if (wins <= 0) {
      state.SkipWithError("no fight was won");
      break;
    }
  }
}
BENCHMARK(ComeBack)->Unit(benchmark::kMillisecond)->Arg(600)->Arg(8 * 3600)->Arg(730 * 86'400);

}  // namespace
