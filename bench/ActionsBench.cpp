// What a running game costs at the full size of its content, with everything on offer, work going on and a
// queue clicking. The window has 16 ms for a frame; time away is simulated in such steps too.
#include <benchmark/benchmark.h>

#include "engine/Frame.h"
#include "FullContent.h"
#include "game/actions/LoopActions.h"
#include "game/core/Main.h"
#include "game/core/Process.h"
#include "game/sloth/Sloth.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/stats/Stats.h"
#include "kinds/InstantKind.h"
#include "kinds/LoopKind.h"
#include "kinds/MultipleEffectKind.h"
#include "kinds/QueueKind.h"
#include "kinds/ResourceKind.h"
#include "kinds/SlothKind.h"

namespace {

struct BusyGame {
  BusyGame() : process({FullContentFolder(), std::filesystem::temp_directory_path() / "quellmar-bench", {}}) {
    process.ReadContent();
    main = std::make_unique<Main>(process);
    main->SR.rank = 5;
    for (const ResourceId resource : ResourceId::All()) {
      const auto adds = [](double value) {
        return BasicStats{"a late game", StatsType::Additive, [value](const Main&) { return value; }};
      };
      main->stats->Register(MultipleEffectKind::m_resource_max, resource.Order, adds(1e12));
      main->stats->Register(MultipleEffectKind::m_resource_regen, resource.Order, adds(1));
      main->S.current_resource[resource] = 1e6;
    }
    main->effectCalculator->Calculate();
    Second();
    (*main->loopActions)[LoopKind::farmwork]->ExecuteClick();
    Queue& queue = (*main->sloth)[DomainQueue::OtherQueue];
    for (int i = 0; i < 10; ++i) queue.Add(NewCell({SlothKind::instantAction, 1 + i}));
    queue.SetEnabled(true);
  }

  void Second() {
    for (int i = 0; i < 60; ++i) main->Frame(1.f / 60);
  }

  Process process;
  std::unique_ptr<Main> main;
};

void PhysicsStepOfARunningGame(benchmark::State& state) {
  BusyGame game;
  for (auto _ : state) game.main->Step();
  if (!game.main->loopActions->processor.Selected()) state.SkipWithError("nobody works");
}
BENCHMARK(PhysicsStepOfARunningGame)->Unit(benchmark::kMicrosecond);

// The timing lists of all features: releases, cooldowns, the numbers' recalculation.
void FramesOfASecond(benchmark::State& state) {
  BusyGame game;
  for (auto _ : state) game.Second();
}
BENCHMARK(FramesOfASecond)->Unit(benchmark::kMillisecond);

}  // namespace
