/*
 * Measures two things that happen often to resources in a late game: their growth in a step of
 * 0.02 seconds, and the question whether prices can be paid. Both check afterwards that the work
 * had an effect.
 */
#include <benchmark/benchmark.h>

#include <algorithm>
#include <vector>

#include "game/Main.h"
#include "game/resources/ResourceDealings.h"
#include "game/resources/Resources.h"
#include "LateGame.h"

namespace {

void Regeneration(benchmark::State& state) {
  LateGame game;
  std::vector<const Resource*> growing;
  for (const Resource* resource : game->resources->List()) {
    if (resource->Regen() <= 0) continue;
    // Emptied, so that growth shows and no store is full at the start.
    game->S.current_resource[resource->kind] = 0;
    growing.push_back(resource);
  }
  for (auto _ : state) game->resources->GetProgress(0.02);
  const auto hasGrown = [&](const Resource* each) { return game->S.current_resource[each->kind] > 0; };
  if (!std::ranges::any_of(growing, hasGrown)) state.SkipWithError("nothing has grown");
}
BENCHMARK(Regeneration);

// The buttons of a long list ask ten times a second whether their price can be paid.
void TwoHundredPrices(benchmark::State& state) {
  LateGame game;
  std::vector<DealingList> prices;
  for (int i = 1; i <= 200; ++i) {
    DealingList price;
    // Three neighbouring resources for each price: 1, 2 and 3 for the first. The remainder keeps
    // the order below Length, and the amount is tiny, so almost any stock will do.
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
