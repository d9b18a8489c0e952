#include "support/player/Purchases.h"

#include <algorithm>

#include "game/actions/InstantActions.h"
#include "game/dungeons/Dungeons.h"
#include "game/equipment/Equipments.h"
#include "game/Main.h"
#include "game/story/UpgradeActions.h"

namespace autoplay {
namespace {

// A step of the main road that is within reach; in his first life, only one that has waited for a while.
const Wish* SavesUpFor(const Main& main, const Mind& mind) {
  const auto found = std::ranges::find_if(mind.wishes.List(), [&](const Wish& wish) {
    return wish.weight >= (main.S.reincarnation_num > 0 ? 1 : 1.5) * Wishes::MainRoad && wish.seconds > 0 &&
           wish.seconds < 10 * Minute;
  });
  return found == mind.wishes.List().end() ? nullptr : &*found;
}

bool TakesFrom(const Main& main, const Wish& wish, const Wish& savedFor) {
  return std::ranges::any_of(wish.price, [&](const Amount& cost) {
    const double saved = savedFor.price.Of(cost.good);
    return saved > 0 && cost.value > 0.05 * saved && cost.good.Owned(main) - cost.value < saved;
  });
}

bool Fulfil(Main& main, Mind& mind, const Wish& wish) {
  const int order = wish.about.Order;
  switch (wish.kind) {
    case Wish::Kind::Step: {
      UpgradeAction& step = *main.upgradeActions->Get(UpgradeId(order));
      const int before = step.ClearNum();
      step.OnClick();
      return step.ClearNum() > before;
    }
    case Wish::Kind::Obstacle: {
      Dungeon& dungeon = *(*main.dungeons)[DungeonId(order)];
      dungeon.Unlock();
      return !dungeon.Locked();
    }
    case Wish::Kind::Errand: {
      // Out of mere curiosity he takes nothing that a wish waits for and that he can't replace.
      const auto isPrecious = [&](const Amount& cost) {
        return !mind.ways.IsRenewable(cost.good) && mind.wishes.demands.least[cost.good] < cost.value;
      };
      InstantAction& errand = *(*main.instantActions)[InstantId(order)];
      if (!errand.CanClick() || (wish.weight < 1 && std::ranges::any_of(wish.price, isPrecious)))
        return false;
      errand.ExecuteClick();
      mind.wishes.NoteTried(errand.kind);
      return true;
    }
    case Wish::Kind::Recipe: {
      Equipment& piece = *(*main.equipments)[EquipmentId(order)];
      piece.AddIngredients();
      if (piece.CanMake()) piece.Make();
      return piece.IsMade() || !wish.price.empty();
    }
    default:
      return false;  // comes about by itself, or on another page
  }
}

}  // namespace

const Wish* FulfilAWish(Main& main, Mind& mind) {
  const Wish* const savedFor = SavesUpFor(main, mind);
  for (const Wish& wish : mind.wishes.List()) {
    if (wish.seconds > 0) break;
    if (savedFor && wish.weight < (main.S.reincarnation_num > 0 ? 1 : Wishes::MainRoad) &&
        TakesFrom(main, wish, *savedFor))
      continue;
    if (Fulfil(main, mind, wish)) return &wish;
  }
  return nullptr;
}

}  // namespace autoplay
