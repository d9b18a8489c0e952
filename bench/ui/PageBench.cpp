#include <benchmark/benchmark.h>

#include "game/resources/Resources.h"
#include "game/settings/LowCpuMode.h"
#include "kinds/generated/ResourceKind.h"
#include "LongLife.h"

// What happens ten times a second: every list looks at the game anew, and the window learns what has changed.
static void RefreshOfTheMainPage(benchmark::State& state) {
  LongLife life;
  Resource& gold = (*life.Game().resources)[ResourceKind::gold];
  bool isRich = false;
  for (auto _ : state) {
    gold.SetValue((isRich = !isRich) ? 1e30 : 0);  // rows become blocked, and ready again
    life.Refresh();
  }
}
BENCHMARK(RefreshOfTheMainPage)->Unit(benchmark::kMillisecond);

static void RefreshOfAQuietMainPage(benchmark::State& state) {
  LongLife life;
  for (auto _ : state) life.Refresh();
}
BENCHMARK(RefreshOfAQuietMainPage)->Unit(benchmark::kMillisecond);

static void RefreshAndPictureOfTheMainPage(benchmark::State& state) {
  LongLife life;
  Resource& gold = (*life.Game().resources)[ResourceKind::gold];
  bool isRich = false;
  for (auto _ : state) {
    gold.SetValue((isRich = !isRich) ? 1e30 : 0);
    life.Refresh();
    benchmark::DoNotOptimize(life.window->view.grabWindow());
  }
}
BENCHMARK(RefreshAndPictureOfTheMainPage)->Unit(benchmark::kMillisecond);

// A second under the cover, of which the processor's share should stay under 20 ms: 2 percent of one core.
static void ASecondOfRest(benchmark::State& state) {
  LongLife life;
  life.Game().lowCpuMode->StartMode();
  life.Look();
  const int frames = life.window->CurrentView()->FrameRate();
  for (auto _ : state) {
    for (int i = 0; i < frames; ++i) {
      life.window->Frame(1.0 / frames);
      QCoreApplication::processEvents();
    }
  }
}
BENCHMARK(ASecondOfRest)->Unit(benchmark::kMillisecond);
