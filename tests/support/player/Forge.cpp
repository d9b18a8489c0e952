/*
 * Looks after the party's equipment, normal and unique, as far as the game shows these elements.
 * TendEquipment puts on the best pieces, buys levels and tells whether anything was clicked.
 * Pieces are changed only between runs, while levels are also raised during one. Normal levels are
 * bought only from what the player's goals can spare.
 */
#include "support/player/Forge.h"

#include <algorithm>

#include "game/content/rows/EquipmentMasterData.h"
#include "game/equipment/Equipments.h"
#include "game/equipment/UniqueEquipments.h"
#include "game/Main.h"
#include "game/pages/Elements.h"
#include "game/party/Party.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/ResourceKind.h"

namespace autoplay {
namespace {

// `best` has the ids of the pieces, the best first.
bool Wear(const Main& main, PartyUnitSet& worn, std::vector<int> best) {
  best.resize(std::min(best.size(), main.party->Members().size()));
  bool isWorn = true;
  // One piece out of place is enough to dress the party anew. With no pieces at all this stays
  // true and nothing is cleared.
  for (size_t place = 0; place < best.size(); ++place)
    isWorn = isWorn && worn[static_cast<int>(place)] == best[place];
  if (isWorn) return false;
  worn.Clear();
  for (const int id : best) worn.Add(id);
  return true;
}

// Later recipes are better ones.
bool TendNormalEquipment(Main& main, const PlayerState& state) {
  Equipments& equipments = *main.equipments;
  std::vector<int> made;
  for (const Equipment& piece : equipments.List()) {
    // Inserting at the front reverses the list, so the latest recipes come first, as Wear expects.
    if (piece.IsMade()) made.insert(made.begin(), piece.kind.Order);
  }
  bool hasClicked = !state.fights.IsInTheMiddleOfARun() && Wear(main, equipments.party, made);
  for (int click = 0; click < 20; ++click) {
    // Each click goes to the worn piece with the lowest level among those that can be paid, so
    // levels rise evenly. Prices are looked up again each time.
    Equipment* lowest = nullptr;
    for (Equipment& piece : equipments.List()) {
      if (!equipments.party.Contains(piece.kind.Order) || !piece.CanAdditionalLevelUp()) continue;
      Amounts price;
      price.AddCosts(main, piece.AdditionalLevelCosts());
      if (state.goals.demands.TimesSpare(main, price) >= 1 &&
          (!lowest || piece.BonusLevel() < lowest->BonusLevel()))
        lowest = &piece;
    }
    if (!lowest) break;
    lowest->AdditionalLevelUp();
    hasClicked = true;
  }
  return hasClicked;
}

bool TendUniqueEquipment(Main& main, const PlayerState& state) {
  UniqueEquipments& items = *main.uniqueEquipments;
  std::vector<int> ids;
  for (const auto& [id, item] : items.List()) ids.push_back(id);
  std::ranges::stable_sort(ids, std::ranges::greater(), [&](int id) {
    float quality = 0;
    // Adding 1 makes the number of effects count too: two effects with qualities 2 and 1 give 5.
    for (const EffectData& effect : items[id]->data.effects) quality += 1 + effect.quality;
    return quality;
  });
  bool hasClicked = !state.fights.IsInTheMiddleOfARun() && Wear(main, items.party, ids);
  for (const int id : ids) {
    for (int skill = 0; items.party.Contains(id) && skill < std::ssize(items[id]->PassiveSkills()); ++skill) {
      if (items.CanUpgrade(id, skill)) items.UpgradeLevel(id, skill), hasClicked = true;
    }
  }
  // The ids are sorted best first, so the last is the weakest; at most one goes per call.
  if (items.IsMaxed() && !ids.empty() && items.CanDelete(ids.back()))
    items.DeleteWithWindow(ids.back()), hasClicked = true;
  return hasClicked;
}

}  // namespace

bool TendEquipment(Main& main, PlayerState& state) {
  if (!main.elements->IsShown(ElementKind::party_equipment)) return false;
  bool hasClicked = TendNormalEquipment(main, state);
  if (main.elements->IsShown(ElementKind::uniqueEquipment)) hasClicked |= TendUniqueEquipment(main, state);
  const Good gold = ResourceKind::gold;
  if (gold.IsNearlyFull(main) && !state.goals.demands.needed[gold]) {
    main.equipments->convertor.Deposit();
    hasClicked = true;
  }
  return hasClicked;
}

}  // namespace autoplay
