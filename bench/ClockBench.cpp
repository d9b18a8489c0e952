// The player comes back and wants to read what happened, not to wait for it: an absence has 0.3 seconds, and
// half a second after a day or two with every queue full.
#include <benchmark/benchmark.h>

#include <numeric>

#include "game/clock/OfflineBonus.h"
#include "game/sloth/Sloth.h"
#include "kinds/generated/QueueKind.h"
#include "kinds/generated/SlothKind.h"
#include "LateGame.h"

namespace {

// All queues go round, through as many different lines as they can hold.
void FillQueues(Main& main) {
  const auto slots = static_cast<size_t>(main.sloth->GetMaxQueueSlotCount()) / main.sloth->Queues().size();
  const auto fill = [&](QueueId queue, SlothKindId kind, auto ids) {
    std::vector<CellSetting> cells;
    for (const auto id : ids) {
      const ISlothable* each = main.sloth->Get({kind, id.Order});
      if (cells.size() < slots && each && each->Available() && each->CanWorkInOffline())
        cells.push_back(NewCell(each->Id()));
    }
    (*main.sloth)[queue].OverrideAll(cells);
    (*main.sloth)[queue].SetEnabled(true);
  };
  fill(QueueKind::DungeonQueue, SlothKind::dungeon, DungeonId::All());
  fill(QueueKind::LoopActionQueue, SlothKind::loopAction, LoopId::All());
  fill(QueueKind::OtherQueue, SlothKind::instantAction, InstantId::All());
}

// Each absence begins from the save: an earlier one would have filled every store.
void ComeBack(benchmark::State& state) {
  std::optional<LateGame> game;
  for (auto _ : state) {
    state.PauseTiming();
    Main& main = *game.emplace();
    if (state.range(1)) FillQueues(main);
    const auto countWins = [&] {
      const auto& wins = main.S.clearNum_dungeon;
      return std::accumulate(wins.begin(), wins.end(), 0.0);
    };
    const double winsBefore = countWins();
    state.ResumeTiming();
    GrantOfflineBonus(main, static_cast<float>(state.range(0)));
    const double wins = countWins() - winsBefore;
    state.counters["wins"] = wins;
    if (wins <= 0) {
      state.SkipWithError("no fight was won");
      break;
    }
  }
}
BENCHMARK(ComeBack)
    ->Unit(benchmark::kMillisecond)
    ->ArgNames({"seconds", "queues"})
    ->ArgsProduct({{600, 8 * 3600, 86'400, 2 * 86'400, 4 * 86'400, 730 * 86'400}, {false, true}});

}  // namespace
