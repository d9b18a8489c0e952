#include "game/clock/GameParameters.h"

#include <algorithm>
#include <limits>

#include "engine/Cast.h"
#include "game/Main.h"
#include "game/resources/Resources.h"
#include "kinds/generated/AllyKind.h"
#include "kinds/generated/DungeonKind.h"
#include "kinds/generated/EnemyKind.h"
#include "kinds/generated/InstantKind.h"
#include "kinds/generated/LoopKind.h"
#include "kinds/generated/ResourceKind.h"

namespace {

constexpr double Endless = std::numeric_limits<double>::max();

// The row, from left to right. Whoever walks along it must keep to this order.
constexpr int Counts = ResourceId::Length;                            // of instant and loop actions
constexpr int Fights = Counts + InstantId::Length + LoopId::Length;   // dungeons cleared, enemies defeated
constexpr int Levels = Fights + DungeonId::Length + EnemyId::Length;  // of allies: four for each
constexpr int Ingredients = Levels + 4 * AllyId::Length;              // in the alchemist's pot
constexpr int Length = Ingredients + ResourceId::Length;

template <class Integer>
void Add(Integer& number, double diff) {
  const auto whole = Saturate<Integer>(diff);
  if (__builtin_add_overflow(number, whole, &number))
    number = whole > 0 ? std::numeric_limits<Integer>::max() : std::numeric_limits<Integer>::min();
}

// Gives each change that is there to `add`, with the identifier that it belongs to.
template <class Kind, class Action>
void ForEach(const double* diffs, double count, const Action& add) {
  for (const Id<Kind> id : Id<Kind>::All()) {
    if (const double diff = diffs[id.Order] * count; diff != 0) add(id, diff);
  }
}

}  // namespace

GameParameters::Row GameParameters::CurrentState() const {
  const Save& S = _main.S;
  Row row;
  row.reserve(Length);
  const auto append = [&row](const auto& cells) { row.insert(row.end(), cells.begin(), cells.end()); };
  append(S.current_resource);
  append(S.clearNum_instant);
  append(S.clearNum_loop);
  append(S.clearNum_dungeon);
  append(S.defeated_enemy);
  append(S.levels_ally);
  append(S.physicalLevels_ally);
  append(S.magicalLevels_ally);
  append(S.specialLevels_ally);
  for (const IngredientSave& ingredient : S.alchemySave.pot.ingredients)
    row.push_back(ingredient.AddedQuantity);
  return row;
}

void GameParameters::Reproduce(const Row& diff, double count) {
  Save& S = _main.S;
  SaveR& SR = _main.SR;
  const double* next = diff.data();
  ForEach<ResourceKind>(next, count, [&](ResourceId id, double d) { (*_main.resources)[id].AddValue(d); });
  next += ResourceId::Length;
  ForEach<InstantKind>(next, count, [&](InstantId id, double d) { Add(S.clearNum_instant[id], d); });
  next += InstantId::Length;
  ForEach<LoopKind>(next, count, [&](LoopId id, double d) { Add(S.clearNum_loop[id], d); });
  next += LoopId::Length;
  ForEach<DungeonKind>(next, count, [&](DungeonId id, double d) {
    Add(S.clearNum_dungeon[id], d);
    Add(SR.clearNum_Dungeon[id], d);
  });
  next += DungeonId::Length;
  ForEach<EnemyKind>(next, count, [&](EnemyId id, double d) {
    Add(S.defeated_enemy[id], d);
    Add(SR.defeated_enemy[id], d);
  });
  next += EnemyId::Length;
  ForEach<AllyKind>(next, count, [&](AllyId id, double d) {
    Add(S.levels_ally[id], d);
    if (const auto& maxLevel = _main.whileAway.maxLevelOfAlly)
      S.levels_ally[id] = std::min(S.levels_ally[id], maxLevel(id));
  });
  // No part of an ally's training is ahead of the ally.
  for (auto* levels : {&S.physicalLevels_ally, &S.magicalLevels_ally, &S.specialLevels_ally}) {
    next += AllyId::Length;
    ForEach<AllyKind>(next, count, [&](AllyId id, double d) {
      Add((*levels)[id], d);
      (*levels)[id] = std::min((*levels)[id], S.levels_ally[id]);
    });
  }
  next += AllyId::Length;
  ForEach<ResourceKind>(next, count, [&](ResourceId id, double d) {
    double& quantity = S.alchemySave.pot.ingredients[id].AddedQuantity;
    quantity = std::max(quantity + d, 0.0);
  });
}

double GameParameters::HowManyCanReproduce(const Row& diff) const {
  const Row now = CurrentState();
  const auto upperLimit = [&](int i) {
    if (i < Counts) {
      const Resource& resource = (*_main.resources)[ResourceId(i)];
      return resource.HowManyUntilItGetsFull(1) >= Endless ? Endless : resource.Max();
    }
    if (i < Levels || i >= Ingredients) return Endless;
    const int ally = (i - Levels) % AllyId::Length;
    if (i >= Levels + AllyId::Length) return now[static_cast<size_t>(Levels + ally)];
    const auto& maxLevel = _main.whileAway.maxLevelOfAlly;
    return maxLevel ? static_cast<double>(maxLevel(AllyId(ally))) : Endless;
  };

  double count = Endless;
  for (int i = 0; i < Length; i++) {
    const double change = diff[static_cast<size_t>(i)], value = now[static_cast<size_t>(i)];
    if (change > 0) count = std::min(count, (upperLimit(i) - value) / change);
    if (change < 0) count = std::min(count, value / -change);
  }
  return std::max(count, 0.0);
}

void GameParameters::Reward(const Row& diff) {
  const auto& cleared = _main.whileAway.dungeonsCleared;
  const auto& defeated = _main.whileAway.enemiesDefeated;
  const double* fights = diff.data() + Fights;
  if (cleared)
    ForEach<DungeonKind>(fights, 1, [&](DungeonId id, double d) { cleared(id, Saturate<int>(d)); });
  fights += DungeonId::Length;
  if (defeated) ForEach<EnemyKind>(fights, 1, [&](EnemyId id, double d) { defeated(id, Saturate<int>(d)); });
}

void GameParameters::KeepOnlyFights(Row& diff) {
  std::fill(diff.begin(), diff.begin() + Fights, 0);
  std::fill(diff.begin() + Levels, diff.end(), 0);
}
