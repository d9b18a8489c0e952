/*
 * Feeds the cat what the goals can spare, and makes goals of the dishes themselves. Both functions
 * go through ForEachDish, which offers the shown dishes of two sins with the price of a bite, and
 * both reckon in bites to the next level.
 */
#include "support/player/Meals.h"

#include <algorithm>

#include "game/content/rows/EatRoutineMasterData.h"
#include "game/Main.h"
#include "game/pages/Elements.h"
#include "game/sins/EatingSins.h"
#include "game/sins/EatRoutine.h"
#include "kinds/generated/ElementKind.h"

namespace autoplay {
namespace {

// Calls `use(dish, price of a bite)`.
template <class Use>
void ForEachDish(const Main& main, const Use& use) {
  for (const EatingSin* sin : std::array<const EatingSin*, 2>{main.gluttony.get(), main.greed.get()}) {
    if (!main.elements->IsShown(sin->words.name)) continue;
    for (Eat_Routine* dish : sin->List()) {
      if (!dish->IsShown()) continue;
      Amounts bite;
      bite.AddCosts(main, dish->data.costs);
      // Eat relies on this: an empty price would pass its test for overflow, and it would eat all
      // of the dish.
      if (!bite.empty()) use(*dish, bite);
    }
  }
}

double BitesToNextLevel(const Eat_Routine& dish) { return std::max(dish.NextExp() - dish.CurrentExp(), 1.0); }

}  // namespace

bool Eat(Main& main, PlayerState& state) {
  const Demands& demands = state.goals.demands;
  bool hasEaten = false;
  ForEachDish(main, [&](Eat_Routine& dish, const Amounts& bite) {
    const auto isOverflowing = [&](const Amount& cost) {
      return cost.good.Owned(main) >= 0.75 * cost.good.Limit(main) && demands.most[cost.good] == 0;
    };
    const auto isIngredient = [&](const Amount& cost) {
      return demands.needed[cost.good] && demands.most[cost.good] == 0;
    };
    if (std::ranges::any_of(bite, isIngredient)) return;
    // The tests are repeated before each click, so he stops once the spare stock no longer reaches
    // to the next level.
    for (int click = 0;
         click < 8 && dish.CanEat() && demands.TimesSpare(main, bite) >= BitesToNextLevel(dish); ++click) {
      dish.ClickViaShortcut();
      hasEaten = true;
    }
    if (std::ranges::all_of(bite, isOverflowing) && dish.HowMuchCanEat() >= 1) {
      dish.EatAll();
      hasEaten = true;
    }
  });
  return hasEaten;
}

void AddDishGoals(std::vector<Goal>& goals, const Main& main, const Demands& demands) {
  ForEachDish(main, [&](const Eat_Routine& dish, const Amounts& bite) {
    // With 50 bites to go and limits that allow 40, the portion is 32, which makes 0.64 of the
    // level.
    const double bites = BitesToNextLevel(dish),
                 portion = std::min(bites, 0.8 * bite.TimesWithinLimits(main));
    if (portion < 1) return;
    Goal& goal = goals.emplace_back(Goal::Kind::Dish, dish.kind, portion / bites);
    // What other goals demand is added on top, so that saving for the dish doesn't count their
    // share as its own.
    for (const auto& [good, value] : bite) goal.price.Add(good, value * portion + demands.most[good]);
  });
}

}  // namespace autoplay
