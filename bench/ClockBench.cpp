// The player comes back and wants to read what happened, not to wait for it: any absence has a tenth of a
// second.
#include <benchmark/benchmark.h>

#include "BusyGame.h"
#include "game/clock/DiffRecorder.h"
#include "game/clock/OfflineBonus.h"
#include "game/resources/Resources.h"
#include "game/routines/HabitRoutine.h"
#include "game/routines/Habits.h"
#include "game/routines/Routines.h"

namespace {

void ComeBack(benchmark::State& state) {
  BusyGame game;
  Main& main = *game.main;
  // All habits are at work, and somebody finishes something ten times a second.
  main.SR.rank = 10'000;
  main.habits->ApplyRemain();
  for (Habit_Routine* routine : main.routines->HabitRoutines()) {
    main.S.unlocked_ability[routine->kind] = main.SR.released_ability[routine->kind] = true;
    main.habits->Plus(*routine, 100);
  }
  main.whileAway.activities.Add(TimePlace::autoSummon, [&main](float seconds) {
    main.diffRecorder->ResetOngoingDiff();
    for (int i = 0; i < static_cast<int>(seconds * 10); i++) {
      for (int changed = 1; changed <= 12; changed++) (*main.resources)[ResourceId(changed)].AddValue(1);
      main.diffRecorder->RecordDiff({SlothKind::autoSummon, i % 20}, true);
    }
  });
  for (auto _ : state) {
    GrantOfflineBonus(main, static_cast<float>(state.range(0)));
    while (!main.windows.Open().empty()) main.windows.Cancel(main.windows.Open().front().id);
  }
}
BENCHMARK(ComeBack)->Unit(benchmark::kMillisecond)->Arg(600)->Arg(8 * 3600)->Arg(730 * 86'400);

}  // namespace
