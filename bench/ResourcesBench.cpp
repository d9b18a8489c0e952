#include <benchmark/benchmark.h>

#include "game/dealings/ResourceDealings.h"
#include "game/Main.h"
#include "game/resources/Resources.h"
#include "LateGame.h"

namespace {

void Regeneration(benchmark::State& state) {
  LateGame game;
  for (auto _ : state) game->resources->GetProgress(0.02);
}
BENCHMARK(Regeneration);

// The buttons of a long list ask ten times a second whether their price can be paid.
void TwoHundredPrices(benchmark::State& state) {
  LateGame game;
  std::vector<DealingList> prices;
  for (int i = 1; i <= 200; ++i) {
    DealingList price;
    for (int j = 0; j < 3; ++j)
      price.Add(std::make_shared<CurrentResource_Dealing>(ResourceId((i + j) % ResourceId::Length), -1e-9));
    prices.push_back(price);
  }
  int payable = 0;
  for (auto _ : state) {
    for (const DealingList& price : prices) payable += price.CanPurchase(*game, 1);
  }
  benchmark::DoNotOptimize(payable);
}
BENCHMARK(TwoHundredPrices)->Unit(benchmark::kMicrosecond);

}  // namespace
