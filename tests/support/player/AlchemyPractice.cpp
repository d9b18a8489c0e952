/*
 * Spends one turn's visit on alchemy, if its element is shown. The marks for the pot are brought
 * up to date on each such visit and don't count as an action; after that either an orb is handled
 * or, failing that, a card is picked. True tells the caller that the turn is used.
 */
#include "support/player/AlchemyPractice.h"

#include <algorithm>

#include "game/alchemy/Alchemy.h"
#include "game/Main.h"
#include "game/pages/Elements.h"
#include "kinds/generated/ElementKind.h"

namespace autoplay {
namespace {

void MarkIngredients(Main& main, const PlayerState& state) {
  const Demands& demands = state.goals.demands;
  Pot& pot = main.alchemy->pot;
  for (const Pot::Ingredient& ingredient : pot.Ingredients()) {
    if (!pot.IsDiscovered(ingredient.resource)) continue;
    const Good good = ingredient.resource;
    // Spare means that it comes back by itself and that no goal asks for it.
    const bool isSpare = state.ways.IsRenewable(good) && demands.most[good] == 0 && !demands.needed[good];
    // Once the session is over, spare goods go in even if they aren't nearly full.
    pot.SetAutoAdd(ingredient.resource,
                   isSpare && (good.IsNearlyFull(main) || state.now >= state.sessionEnd));
  }
}

bool Transmute(Main& main) {
  Alchemy& alchemy = *main.alchemy;
  if (alchemy.transmutation.CanFirstTransmute()) alchemy.transmutation.FirstTransmute();
  if (!alchemy.transmutation.HasNewOrb()) return false;
  // An empty place is worth 0, so it is filled before an orb is given up.
  const auto worth = [](const Orb& orb) { return IsEmpty(orb) ? 0 : TotalRank(orb); };
  const std::span<const Orb> plate = alchemy.templates.Plate();
  // The plate must not be empty, as `worst` is dereferenced. On a tie the new orb is smashed.
  if (const auto worst = std::ranges::min_element(plate, {}, worth);
      worth(*worst) < worth(alchemy.transmutation.NewOrb())) {
    alchemy.selection.SelectExistingOrbToSmash(static_cast<int>(worst - plate.begin()));
  } else {
    alchemy.selection.SelectNewOrbToSmash();
  }
  alchemy.selection.Execute();
  if (alchemy.transmutation.IsUnderTransmutation() && !main.windows.Open().empty())
    main.windows.Cancel(main.windows.Open().back().id);
  return true;
}

bool PickACard(TarotSelection& tarot) {
  // Goes down from the highest tier to the first available one, and stops at the lowest without
  // testing it.
  int tier = AlchemyConfig::MAX_TAROT_TIER;
  while (tier > AlchemyConfig::MIN_TAROT_TIER && !tarot.Available(Tier(tier))) --tier;
  if (tarot.CanDeal()) tarot.Flip(Tier(tier));
  for (int card = 0; card < std::ssize(tarot.FlippedCards()); ++card) {
    if (tarot.CanPick(card, false)) return tarot.Pick(card, false), true;
  }
  return false;
}

}  // namespace

bool PractiseAlchemy(Main& main, PlayerState& state) {
  if (!main.elements->IsShown(ElementKind::alchemy)) return false;
  MarkIngredients(main, state);
  return Transmute(main) || PickACard(main.alchemy->tarot);
}

}  // namespace autoplay
