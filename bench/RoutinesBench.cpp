#include <benchmark/benchmark.h>

#include "game/clock/OfflineBonus.h"
#include "game/Main.h"
#include "game/Process.h"
#include "game/routines/HabitRoutine.h"
#include "game/routines/Habits.h"
#include "game/routines/RoutineContent.h"
#include "game/routines/Routines.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/stats/Stats.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/RoutineKind.h"

namespace {

// A late life: every routine that habits can practise is learned, and has its habits.
struct BusyGame {
  BusyGame() : process({QUELLMAR_CONTENT, "/tmp/quellmar-bench", {}}) {
    process.ReadContent();
    main = std::make_unique<Main>(process);
    // The schools and envy have theirs too: these stand for them.
    const std::vector<HabitRoutineMasterData> energy = EnergyRoutines();
    for (int i = 0; main->routines->HabitRoutines().size() < 71; ++i) {
      HabitRoutineMasterData data = energy[i % energy.size()];
      data.kind = RoutineId(RoutineId(RoutineKind::warrior1).Order + i);
      if (!(*main->routines)[data.kind])
        main->routines->Add(
            std::make_unique<Habit_Routine>(*main, std::make_shared<const HabitRoutineMasterData>(data)));
    }
    for (ResourceId kind : ResourceId::All()) {
      main->stats->Register(MultipleEffectKind::m_resource_max, kind.Order,
                            {"a late game", StatsType::Additive, [](const Main&) { return 1e12; }});
      main->S.current_resource[kind] = 5e11;
    }
    main->SR.rank = 10'000;
    main->habits->ApplyRemain();
    for (Habit_Routine* routine : main->routines->HabitRoutines()) {
      main->S.unlocked_ability[routine->kind] = true;
      main->habits->Plus(*routine, 100);
    }
    main->timing.Called10psList.DoAll();
    main->effectCalculator->Calculate();
  }
  Process process;
  std::unique_ptr<Main> main;
};

void TickOf71Routines(benchmark::State& state) {
  BusyGame game;
  for (auto _ : state) game.main->timing.Called30psList.DoAll();
  int64_t levels = 0;
  for (const Habit_Routine* routine : game.main->routines->HabitRoutines()) levels += routine->Level() > 0;
  state.counters["learned"] = static_cast<double>(levels);
}
BENCHMARK(TickOf71Routines)->Unit(benchmark::kMicrosecond);

void ADayAway(benchmark::State& state) {
  BusyGame game;
  for (auto _ : state) GrantOfflineBonus(*game.main, 86'400);
}
BENCHMARK(ADayAway)->Unit(benchmark::kMillisecond);

}  // namespace
