#include <benchmark/benchmark.h>

#include <QCoreApplication>

#include "../FullContent.h"
#include "engine/StoredSettings.h"
#include "game/actions/LoopActions.h"
#include "game/core/Main.h"
#include "game/core/Process.h"
#include "game/resources/Resources.h"
#include "game/settings/LowCpuMode.h"
#include "game/story/TutorialContainer.h"
#include "kinds/LoopKind.h"
#include "kinds/ResourceKind.h"
#include "ui/Stage.h"
#include "ui/Window.h"

namespace {

// The main page of a long life, in the real window, drawn by the processor: 300 things to do.
class LongLife {
 public:
  LongLife() : process({FullContentFolder(), std::filesystem::temp_directory_path() / "quellmar-bench", {}}) {
    process.ReadContent();
    window = std::make_unique<Window>(process);
    window->view.resize(1280, 814);
    window->view.show();
    process.settings->SetInt("isMobile", 2);
    process.LoadScene(SceneKind::Generated);
    for (int i = 0; i < 60; ++i) window->Frame(0.02);
    Main& game = Game();
    for (int i = 1; i <= 130; ++i) game.SR.released_upgrade[UpgradeId(i)] = true;
    for (int i = 1; i <= 60; ++i) game.SR.released_loop[LoopId(i)] = true;
    for (int i = 1; i <= 110; ++i) game.SR.released_instant[InstantId(i)] = true;
    for (int i = 1; i <= 100; ++i) (*game.resources)[ResourceId(i)].SetValue(50);
    game.tutorials->Start();
    while (game.tutorials->monologues.Shown()) {
      game.tutorials->monologues.SkipFadeIn();
      game.tutorials->monologues.Continue();
    }
    while (!game.windows.Open().empty()) game.windows.Cancel(game.windows.Open().back().id);
    for (int i = 0; i < 10; ++i) Look();
  }

  Main& Game() { return dynamic_cast<Main&>(*window->loop.Current()); }
  void Look() {
    window->Frame(0.02);
    QCoreApplication::processEvents();
    window->view.grabWindow();
  }

  Process process;
  std::unique_ptr<Window> window;
};

LongLife& Life() {
  static LongLife* const life = new LongLife;
  return *life;
}

}  // namespace

// What happens ten times a second: every list looks at the game anew, and the window learns what has changed.
static void RefreshOfTheMainPage(benchmark::State& state) {
  LongLife& life = Life();
  Resource& gold = (*life.Game().resources)[ResourceKind::gold];
  bool isRich = false;
  for (auto _ : state) {
    gold.SetValue((isRich = !isRich) ? 50 : 10);  // all rows become blocked, and ready again
    life.window->CurrentStage()->Frame(0.1);
  }
}
BENCHMARK(RefreshOfTheMainPage)->Unit(benchmark::kMillisecond);

static void RefreshOfAQuietMainPage(benchmark::State& state) {
  for (auto _ : state) Life().window->CurrentStage()->Frame(0.1);
}
BENCHMARK(RefreshOfAQuietMainPage)->Unit(benchmark::kMillisecond);

static void RefreshAndPictureOfTheMainPage(benchmark::State& state) {
  LongLife& life = Life();
  Resource& gold = (*life.Game().resources)[ResourceKind::gold];
  bool isRich = false;
  for (auto _ : state) {
    gold.SetValue((isRich = !isRich) ? 50 : 10);
    life.window->CurrentStage()->Frame(0.1);
    benchmark::DoNotOptimize(life.window->view.grabWindow());
  }
}
BENCHMARK(RefreshAndPictureOfTheMainPage)->Unit(benchmark::kMillisecond);

// A second under the cover, of which the processor's share should stay under 20 ms: 2 percent of one core.
static void ASecondOfRest(benchmark::State& state) {
  LongLife& life = Life();
  life.Game().lowCpuMode->StartMode();
  life.Look();
  const int frames = life.window->CurrentStage()->FrameRate();
  for (auto _ : state) {
    for (int i = 0; i < frames; ++i) {
      life.window->Frame(1.0 / frames);
      QCoreApplication::processEvents();
    }
  }
  life.Game().lowCpuMode->ExitMode();
}
BENCHMARK(ASecondOfRest)->Unit(benchmark::kMillisecond);
