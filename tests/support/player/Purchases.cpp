#include "support/player/Purchases.h"

#include <algorithm>

#include "game/actions/InstantActions.h"
#include "game/dungeons/Dungeons.h"
#include "game/equipment/Equipments.h"
#include "game/Main.h"
#include "game/story/UpgradeActions.h"

namespace autoplay {
namespace {

// The step of the main road to save for, if it can be reached within minutes; in the first life, only if it
// has been on offer for a while.
const Goal* SavesUpFor(const Main& main, const PlayerState& state) {
  const auto found = std::ranges::find_if(state.goals.List(), [&](const Goal& goal) {
    return goal.weight >= (main.S.reincarnation_num > 0 ? 1 : 1.5) * Goals::MainRoad && goal.seconds > 0 &&
           goal.seconds < 10 * Minute;
  });
  return found == state.goals.List().end() ? nullptr : &*found;
}

bool TakesFrom(const Main& main, const Goal& goal, const Goal& savedFor) {
  return std::ranges::any_of(goal.price, [&](const Amount& cost) {
    const double saved = savedFor.price.Of(cost.good);
    return saved > 0 && cost.value > 0.05 * saved && cost.good.Owned(main) - cost.value < saved;
  });
}

bool Pursue(Main& main, PlayerState& state, const Goal& goal) {
  const int order = goal.about.Order;
  switch (goal.kind) {
    case Goal::Kind::Step: {
      UpgradeAction& step = *main.upgradeActions->Get(UpgradeId(order));
      const int before = step.ClearNum();
      step.OnClick();
      return step.ClearNum() > before;
    }
    case Goal::Kind::Obstacle: {
      Dungeon& dungeon = *(*main.dungeons)[DungeonId(order)];
      dungeon.Unlock();
      return !dungeon.Locked();
    }
    case Goal::Kind::InstantAction: {
      // To try out an action, don't use what another goal needs and what can't be produced.
      const auto isPrecious = [&](const Amount& cost) {
        return !state.ways.IsRenewable(cost.good) && state.goals.demands.least[cost.good] < cost.value;
      };
      InstantAction& action = *(*main.instantActions)[InstantId(order)];
      if (!action.CanClick() || (goal.weight < 1 && std::ranges::any_of(goal.price, isPrecious)))
        return false;
      action.ExecuteClick();
      state.goals.NoteTried(action.kind);
      return true;
    }
    case Goal::Kind::Recipe: {
      Equipment& piece = *(*main.equipments)[EquipmentId(order)];
      piece.AddIngredients();
      if (piece.CanMake()) piece.Make();
      return piece.IsMade() || !goal.price.empty();
    }
    default:
      return false;  // reached by other means
  }
}

}  // namespace

const Goal* PursueGoal(Main& main, PlayerState& state) {
  const Goal* const savedFor = SavesUpFor(main, state);
  for (const Goal& goal : state.goals.List()) {
    if (goal.seconds > 0) break;
    if (savedFor && goal.weight < (main.S.reincarnation_num > 0 ? 1 : Goals::MainRoad) &&
        TakesFrom(main, goal, *savedFor))
      continue;
    if (Pursue(main, state, goal)) return &goal;
  }
  return nullptr;
}

}  // namespace autoplay
