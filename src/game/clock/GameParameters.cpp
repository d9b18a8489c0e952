#include "game/clock/GameParameters.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <utility>

#include "engine/Cast.h"
#include "game/Main.h"
#include "game/resources/Resources.h"

namespace {

constexpr size_t Amounts = 0;  // the family of the resources comes first

template <class Integer>
void AddWhole(Integer& number, double diff) {
  AddSaturating(number, Saturate<Integer>(diff));
}

// Towards zero, but 2.9999999999 is 3.
double WholePart(double value) { return std::trunc(value * (1 + 1e-9)); }

}  // namespace

GameParameters::GameParameters(Main& main) : _main(main), _unpaid(ResourceId::Length) {
  AddResources();
  AddActions();
  AddFights();
  AddAllies();
  AddIngredients();
}

// ---- The parts of the row

template <class Cells>
GameParameters::Family& GameParameters::AddCounts(Cells& cells) {
  return _families.emplace_back(
      Family{.length = static_cast<int>(cells.end() - cells.begin()),
             .appendTo = [&cells](Row& row) { row.insert(row.end(), cells.begin(), cells.end()); },
             .get = [&cells](int index) { return static_cast<double>(cells.begin()[index]); },
             .add = [&cells](int index, double diff) { AddWhole(cells.begin()[index], diff); }});
}

void GameParameters::AddResources() {
  auto& amounts = _main.S.current_resource;
  _families.push_back(
      {.length = ResourceId::Length,
       .appendTo = [&amounts](Row& row) { row.insert(row.end(), amounts.begin(), amounts.end()); },
       .get = [&amounts](int index) { return amounts[ResourceId(index)]; },
       .add =
           [this](int index, double diff) {
             Resource& resource = (*_main.resources)[ResourceId(index)];
             _unpaid[static_cast<size_t>(index)] += std::max(-diff - resource.GetValue(), 0.0);
             resource.AddValue(diff);
           },
       .upperLimit =
           [this](int index) {
             const Resource& resource = (*_main.resources)[ResourceId(index)];
             constexpr double Endless =
                 std::numeric_limits<double>::max();  // for what overflows into something else
             return resource.HowManyUntilItGetsFull(1) >= Endless ? Endless : resource.Max();
           },
       .isWhole = false});
}

void GameParameters::AddActions() {
  AddCounts(_main.S.clearNum_instant).reward = [this](int index, double diff) {
    if (const auto& done = _main.whileAway.actionsDone) done(InstantId(index), Saturate<int64_t>(diff));
  };
  AddCounts(_main.S.clearNum_loop);
}

void GameParameters::AddFights() {
  const auto add = [this](auto& ofAllLives, auto& ofThisLife) -> Family& {
    Family& family = AddCounts(ofAllLives);
    family.add = [&ofAllLives, &ofThisLife](int index, double diff) {
      AddWhole(ofAllLives.begin()[index], diff);
      AddWhole(ofThisLife.begin()[index], diff);
    };
    family.isFight = true;
    return family;
  };
  add(_main.S.clearNum_dungeon, _main.SR.clearNum_Dungeon).reward = [this](int index, double diff) {
    if (const auto& cleared = _main.whileAway.dungeonsCleared) cleared(DungeonId(index), Saturate<int>(diff));
  };
  add(_main.S.defeated_enemy, _main.SR.defeated_enemy).reward = [this](int index, double diff) {
    if (const auto& defeated = _main.whileAway.enemiesDefeated) defeated(EnemyId(index), Saturate<int>(diff));
  };
}

void GameParameters::AddAllies() {
  Save& S = _main.S;
  const auto add = [this](auto& levels, std::function<int64_t(AllyId)> most) {
    Family& family = AddCounts(levels);
    family.upperLimit = [most](int index) { return static_cast<double>(most(AllyId(index))); };
    family.add = [&levels, most](int index, double diff) {
      int64_t& level = levels[AllyId(index)];
      AddWhole(level, diff);
      level = std::min(level, most(AllyId(index)));
    };
  };
  add(S.levels_ally, [this](AllyId ally) {
    const auto& maxLevel = _main.whileAway.maxLevelOfAlly;
    return maxLevel ? maxLevel(ally) : std::numeric_limits<int64_t>::max();
  });
  // No part of an ally's training is ahead of the ally's level.
  for (auto* levels : {&S.physicalLevels_ally, &S.magicalLevels_ally, &S.specialLevels_ally})
    add(*levels, [&S](AllyId ally) { return S.levels_ally[ally]; });
}

void GameParameters::AddIngredients() {
  auto& pot = _main.S.alchemySave.pot.ingredients;
  _families.push_back({.length = ResourceId::Length,
                       .appendTo =
                           [&pot](Row& row) {
                             for (const IngredientSave& each : pot) row.push_back(each.AddedQuantity);
                           },
                       .get = [&pot](int index) { return pot[ResourceId(index)].AddedQuantity; },
                       .add =
                           [&pot](int index, double diff) {
                             double& quantity = pot[ResourceId(index)].AddedQuantity;
                             quantity = std::max(quantity + diff, 0.0);
                           },
                       .isWhole = false});
}

// ---- The row

GameParameters::Row GameParameters::CurrentState() const {
  size_t length = 0;
  for (const Family& family : _families) length += static_cast<size_t>(family.length);
  Row row;
  row.reserve(length);
  for (const Family& family : _families) family.appendTo(row);
  return row;
}

GameParameters::Changes GameParameters::ChangesOf(const Row& diff, bool onlyFights) const {
  Changes changes;
  auto cell = diff.begin();
  for (size_t family = 0; family < _families.size(); ++family) {
    for (int index = 0; index < _families[family].length; ++index, ++cell) {
      if (*cell != 0 && (!onlyFights || _families[family].isFight)) changes.push_back({family, index, *cell});
    }
  }
  return changes;
}

void GameParameters::Drop(Changes& changes, ResourceId resource) {
  std::erase_if(changes,
                [=](const Change& each) { return each.family == Amounts && each.index == resource.Order; });
}

void GameParameters::Reproduce(const Changes& changes, double timesBefore, double times) {
  const auto amount = [&](const Change& change) {
    if (!_families[change.family].isWhole) return change.value * times;
    return WholePart(change.value * (timesBefore + times)) - WholePart(change.value * timesBefore);
  };
  for (const Change& change : changes) {
    if (const double diff = amount(change); diff != 0) _families[change.family].add(change.index, diff);
  }
  for (const Change& change : changes) {
    const auto& reward = _families[change.family].reward;
    if (const double diff = amount(change); reward && diff > 0) reward(change.index, diff);
  }
}

double GameParameters::HowManyCanReproduce(const Changes& changes) const {
  double count = std::numeric_limits<double>::max();
  for (const auto& [which, index, value] : changes) {
    const Family& family = _families[which];
    if (value < 0) count = std::min(count, family.get(index) / -value);
    if (value > 0 && family.upperLimit)
      count = std::min(count, (family.upperLimit(index) - family.get(index)) / value);
  }
  return std::max(count, 0.0);
}

double GameParameters::TakeUnpaid(ResourceId resource) {
  return std::exchange(_unpaid[static_cast<size_t>(resource.Order)], 0);
}
