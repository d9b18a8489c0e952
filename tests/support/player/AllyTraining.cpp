/*
 * Turns spare resources into allies and their training. TrainAllies sorts the allies by
 * importance, summons first and trains afterwards, and leaves to Buy how much of the spare stock
 * each purchase may take. One visit can make many purchases.
 */
#include "support/player/AllyTraining.h"

#include <algorithm>

#include "engine/Cast.h"
#include "game/allies/Allies.h"
#include "game/content/rows/AllyMasterData.h"
#include "game/Main.h"
#include "game/party/Party.h"
#include "kinds/generated/AllyKind.h"

namespace autoplay {
namespace {

bool Buy(Main& main, const Demands& demands, Ally& ally, AllyCostKind what, int64_t most) {
  if (ally.GetCanPurchase(what, 1) < 1) return false;
  Amounts price;
  price.AddCosts(main, ally.CostOf(what));
  const bool comesFirst = !ally.Obtained() || (ally.kind == AllyKind::You && demands.strength);
  const auto isOverflowing = [&](const Amount& cost) { return cost.good.IsNearlyFull(main); };
  // Normally only what the goals leave over is spent.
  double times = demands.TimesSpare(main, price);
  // A new ally is bought once, even if goals want the price. A hero who needs strength may take
  // half of what is affordable: for 10 times, 10 / 2 + 1 = 6.
  if (comesFirst) times = ally.Obtained() ? std::max(times, price.TimesOwned(main) / 2 + 1) : 1;
  // Allies without a level limit get only resources that would be lost.
  if (ally.data.levelUpPresenterKind == LevelUpPresenterKind::infinity && ally.Obtained()) {
    if (!std::ranges::all_of(price, isOverflowing)) return false;
    // Small bites of a fiftieth: if 500 levels are possible, at most 500 / 50 + 1 = 11 are bought.
    times = std::min(times, static_cast<double>(ally.GetCanPurchase(what, most)) / 50 + 1);
  }
  if (times < 1) return false;
  ally.Purchase(what, std::min(most, Saturate<int64_t>(times)));
  return true;
}

}  // namespace

bool TrainAllies(Main& main, PlayerState& state) {
  std::vector<Ally*> allies;
  for (Ally& ally : main.allies->List()) {
    if (ally.ToShowLevelUp() && (ally.kind == AllyKind::You || state.style.Uses(System::Allies)))
      allies.push_back(&ally);
  }
  // The sort is stable, so allies of equal rank keep the order of the game's list.
  std::ranges::stable_sort(allies, {}, [&](const Ally* ally) {
    return ally->kind == AllyKind::You ? 0 : main.party->Contains(ally->kind) ? 1 : 2;
  });

  constexpr int64_t All = 1'000'000'000'000;
  bool hasBought = false;
  for (Ally* ally : allies) {
    // An ally without a fixed price would use up the research on all others, so it waits until the session
    // ends.
    Amounts price;
    price.AddCosts(main, ally->CostOf(AllyCostKind::summon));
    if (price.empty() && state.now < state.sessionEnd) continue;
    // The compound assignment doesn't short-circuit: later allies get their turn after a purchase
    // too.
    hasBought |= Buy(main, state.goals.demands, *ally, AllyCostKind::summon, All);
  }
  for (Ally* ally : allies) {
    // Asked again after the summoning, so an ally summoned just now is trained in the same visit.
    if (!ally->Obtained()) continue;
    for (const AllyCostKind training : {AllyCostKind::physical, AllyCostKind::special, AllyCostKind::magical})
      hasBought |= Buy(main, state.goals.demands, *ally, training, All);
  }
  return hasBought;
}

}  // namespace autoplay
