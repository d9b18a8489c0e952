/*
 * Turns the state of the game into numbers that can be subtracted and multiplied. Each family
 * reads and writes its stretch of the row through callbacks, and the order of `_families` decides
 * which cell belongs to which value. The difference of two rows goes through ChangesOf,
 * HowManyCanReproduce limits the repetitions, and Reproduce applies them. Both rows must come from
 * the same set of families, or their cells don't match.
 */
#include "game/clock/GameParameters.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <utility>

#include "engine/Cast.h"
#include "game/Main.h"
#include "game/resources/Resources.h"
#include "kinds/generated/ResourceKind.h"

namespace {

constexpr size_t Amounts = 0;  // the family of the resources comes first

template <class Integer>
void AddWhole(Integer& number, double diff) {
  AddSaturating(number, Saturate<Integer>(diff));
}

}  // namespace

GameParameters::GameParameters(Main& main) : _main(main) {
  // Has to come first, since HowManyCanReproduce recognises stamina by family 0.
  AddResources();
  AddActions();
  AddFights();
}

// ---- The parts of the row

template <class Cells>
GameParameters::Family& GameParameters::AddCounts(Cells& cells) {
  // The callbacks refer to `cells`, which must outlive them and keep its size, as `length` is
  // measured only here. The returned reference is good only until another family is added, because
  // the vector may then move its elements.
  return _families.emplace_back(
      Family{.length = static_cast<int>(cells.end() - cells.begin()),
             .appendTo = [&cells](Row& row) { row.insert(row.end(), cells.begin(), cells.end()); },
             .get = [&cells](int index) { return static_cast<double>(cells.begin()[index]); },
             .add = [&cells](int index, double diff) { AddWhole(cells.begin()[index], diff); }});
}

void GameParameters::AddResources() {
  _families.push_back(
      {.length = ResourceId::Length,
       .appendTo = [this](Row& row) { _main.resources->AppendTo(row); },
       .get = [this](int index) { return (*_main.resources)[ResourceId(index)].Available(); },
       .add = [this](int index, double diff) { (*_main.resources)[ResourceId(index)].AddValue(diff); },
       .upperLimit =
           [this](int index) {
             const Resource& resource = (*_main.resources)[ResourceId(index)];
             constexpr double Endless =
                 std::numeric_limits<double>::max();  // for what overflows into something else
             // An endless limit keeps such a resource from bounding the repetitions.
             return resource.HowManyUntilItGetsFull(1) >= Endless ? Endless : resource.Max();
           },
       .isWhole = false});
}

void GameParameters::AddActions() {
  AddCounts(_main.S.clearNum_instant).reward = [this](int index, double diff) {
    // The callback is looked up at each reward, so it can be set or removed after this
    // registration.
    if (const auto& done = _main.whileAway.actionsDone) done(InstantId(index), Saturate<int64_t>(diff));
  };
  AddCounts(_main.S.clearNum_loop);
}

void GameParameters::AddFights() {
  const auto add = [this](auto& ofAllLives, auto& ofThisLife) -> Family& {
    Family& family = AddCounts(ofAllLives);
    // Replaces the `add` from AddCounts: the row reads only the count of all lives, but a change
    // goes into both counts.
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
    // `cell` advances for skipped values too, which keeps it in step with family and index. `diff`
    // must therefore have the length of a full row.
    for (int index = 0; index < _families[family].length; ++index, ++cell) {
      if (*cell != 0 && (!onlyFights || _families[family].isFight)) changes.push_back({family, index, *cell});
    }
  }
  return changes;
}

void GameParameters::Reproduce(const Changes& changes, double times) {
  const auto amount = [&](const Change& change) {
    const double diff = change.value * times;
    // 3 clears repeated 2.4 times are 7.2 and count as 7, while 1 clear repeated 0.4 times becomes
    // 0 and is passed over.
    return _families[change.family].isWhole ? std::round(diff) : diff;
  };
  for (const Change& change : changes) {
    if (const double diff = amount(change); diff != 0) _families[change.family].add(change.index, diff);
  }
  for (const Change& change : changes) {
    const auto& reward = _families[change.family].reward;
    // Uses the same rounded amount as above, so 7 added clears are rewarded as 7. Decreases bring
    // no reward.
    if (const double diff = amount(change); reward && diff > 0) reward(change.index, diff);
  }
}

double GameParameters::HowManyCanReproduce(const Changes& changes) const {
  // Stays this large if nothing sets a bound, so the caller has to cap it, as DiffRecorder does
  // with `times`.
  double count = std::numeric_limits<double>::max();
  for (const auto& [which, index, value] : changes) {
    if (which == Amounts && index == ResourceId(ResourceKind::stamina).Order) continue;
    const Family& family = _families[which];
    // 100 available and a loss of 8 allow 12.5 repetitions. A limit of 500 with 440 in store and a
    // gain of 20 allows 3.
    if (value < 0) count = std::min(count, family.get(index) / -value);
    if (value > 0 && family.upperLimit)
      count = std::min(count, (family.upperLimit(index) - family.get(index)) / value);
  }
  // A resource above its limit would give a negative count, which would apply the changes in
  // reverse.
  return std::max(count, 0.0);
}
