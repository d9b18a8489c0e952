#include <benchmark/benchmark.h>

#include "game/content/MasterData.h"
#include "game/dealings/ResourceDealings.h"
#include "game/Main.h"
#include "game/Process.h"
#include "game/resources/Resources.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/stats/Stats.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/ResourceKind.h"

namespace {

// A late game: every resource has room, grows, and is known.
struct RichGame {
  RichGame() : process({QUELLMAR_CONTENT, "/tmp/quellmar-bench", {}}) {
    process.ReadContent();
    main = std::make_unique<Main>(process);
    for (ResourceId kind : ResourceId::All()) {
      const auto adds = [](double value) {
        return BasicStats{"a late game", StatsType::Additive, [value](const Main&) { return value; }};
      };
      main->stats->Register(MultipleEffectKind::m_resource_max, kind.Order, adds(1e12));
      main->stats->Register(MultipleEffectKind::m_resource_regen, kind.Order, adds(0.1 * kind.Order));
    }
    main->effectCalculator->Calculate();
    main->resources->GetProgress(1);
  }
  Process process;
  std::unique_ptr<Main> main;
};

void Regeneration(benchmark::State& state) {
  RichGame game;
  for (auto _ : state) game.main->resources->GetProgress(0.02);
}
BENCHMARK(Regeneration);

// Everything that runs by itself in a second of the game but the physics steps: the releases ten times, the
// recalculation of the numbers once.
void TimingListsOfASecond(benchmark::State& state) {
  RichGame game;
  for (auto _ : state) game.main->timing.AddSeconds(1);
}
BENCHMARK(TimingListsOfASecond)->Unit(benchmark::kMicrosecond);

// The buttons of a long list ask ten times a second whether their price can be paid.
void TwoHundredPrices(benchmark::State& state) {
  RichGame game;
  std::vector<DealingList> prices;
  for (int i = 1; i <= 200; ++i) {
    DealingList price;
    for (int j = 0; j < 3; ++j)
      price.Add(std::make_shared<CurrentResource_Dealing>(ResourceId((i + j) % ResourceId::Length), -1e-9));
    prices.push_back(price);
  }
  int payable = 0;
  for (auto _ : state) {
    for (const DealingList& price : prices) payable += price.CanPurchase(*game.main, 1);
  }
  benchmark::DoNotOptimize(payable);
}
BENCHMARK(TwoHundredPrices)->Unit(benchmark::kMicrosecond);

}  // namespace
