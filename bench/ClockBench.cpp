#include <benchmark/benchmark.h>

#include <filesystem>

#include "game/clock/DiffRecorder.h"
#include "game/clock/OfflineBonus.h"
#include "game/core/Main.h"
#include "game/core/Process.h"
#include "game/resources/Resources.h"
#include "kinds/SlothKind.h"

// The player comes back and wants to read what happened, not to wait for it: any absence has a tenth of a
// second.

namespace {

// A hero who is as busy as can be: all three queues finish something ten times a second, and each changes a
// dozen things.
void WorkHard(Main& main) {
  main.whileAway.activities.Add(TimePlace::sloth, [&main](float seconds) {
    for (int queue = 1; queue <= 3; queue++) {
      main.diffRecorder->ResetOngoingDiff();
      for (float left = seconds; left > 0.05f; left -= 0.1f) {
        for (int i = 0; i < 12; i++) (*main.resources)[ResourceId(queue * 12 + i)].AddValue(i % 2 ? 1 : -0.5);
        main.diffRecorder->RecordDiff({SlothKind::instantAction, queue * 100 + static_cast<int>(left) % 20},
                                      true);
      }
    }
  });
}

void ComeBack(benchmark::State& state) {
  Process process{{QUELLMAR_CONTENT, std::filesystem::temp_directory_path() / "quellmar-bench"}};
  process.ReadContent();
  Main main{process};
  WorkHard(main);
  for (auto _ : state) {
    GrantOfflineBonus(main, static_cast<float>(state.range(0)));
    while (!main.windows.Open().empty()) main.windows.Cancel(main.windows.Open().front().id);
  }
}
BENCHMARK(ComeBack)->Unit(benchmark::kMillisecond)->Arg(600)->Arg(8 * 3600)->Arg(730 * 86'400);

}  // namespace
