#include <benchmark/benchmark.h>

#include <algorithm>

#include "game/Main.h"
#include "game/story/FlagContainer.h"
#include "game/story/UpgradeActions.h"
#include "LateGame.h"

namespace {

// All steps are asked whether they have to appear or to go.
void ReleaseStepOfTheWholeStory(benchmark::State& state) {
  LateGame game;
  const auto ahead = std::ranges::count_if(game->upgradeActions->List(),
                                           [](const UpgradeAction* step) { return !step->IsCompleted(); });
  if (ahead == 0) state.SkipWithError("the story is over");
  state.counters["ahead"] = static_cast<double>(ahead);
  for (auto _ : state) game->upgradeActions->ExecuteUpgradeActionsFixedUpdate();
}
BENCHMARK(ReleaseStepOfTheWholeStory)->Unit(benchmark::kMicrosecond);

// Sixty frames of a second in which so many things happen that may open something.
void ReleaseStepsOfASecond(benchmark::State& state) {
  LateGame game;
  for (auto _ : state) {
    for (int frame = 0; frame < 60; ++frame) {
      if (frame < state.range(0)) game->isDirty_upgradeAction = true;
      game->upgradeActions->Update(1.0f / 60);
    }
  }
}
BENCHMARK(ReleaseStepsOfASecond)->Arg(0)->Arg(2)->Arg(10)->Unit(benchmark::kMicrosecond);

// What the story adds to the time that a load takes.
void StoryAtAStart(benchmark::State& state) {
  LateGame game;
  for (auto _ : state) {
    UpgradeActions upgrades(*game);
    FlagContainer flags(*game);
    benchmark::DoNotOptimize(flags);
  }
}
BENCHMARK(StoryAtAStart)->Unit(benchmark::kMicrosecond)->Iterations(200);

}  // namespace
