#include <benchmark/benchmark.h>

#include <numeric>

#include "game/dealings/ResourceDealings.h"
#include "game/Main.h"
#include "game/resources/Resources.h"
#include "LateGame.h"

namespace {

void Regeneration(benchmark::State& state) {
  LateGame game;
  for (const Resource* resource : game->resources->List())
    if (resource->Regen() > 0) game->S.current_resource[resource->kind] = 0;
  const auto stock = [&] {
    return std::accumulate(game->S.current_resource.begin(), game->S.current_resource.end(), 0.0);
  };
  const double before = stock();
  for (auto _ : state) game->resources->GetProgress(0.02);
  if (!(stock() > before)) state.SkipWithError("nothing has grown");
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
  if (payable == 0) state.SkipWithError("nothing can be paid");
}
BENCHMARK(TwoHundredPrices)->Unit(benchmark::kMicrosecond);

}  // namespace
