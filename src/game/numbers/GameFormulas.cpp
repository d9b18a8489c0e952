/*
 * Computes attack damage, splits the total size of a group into enemy sizes and supplies default
 * level limits and curves for allies. A group is drawn size by size: before each draw CanFillSlots
 * drops the sizes whose rest the later slots couldn't fill, so no draw has to be taken back.
 */
#include "game/numbers/GameFormulas.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "engine/Cast.h"
#include "engine/Random.h"
#include "game/numbers/CalculateMethod.h"
#include "game/numbers/MathUtility.h"

double DefaultDamageCalculate(Random& random, double attack, double defense) {
  const double base = attack * 0.5 - defense * 0.25;
  // The cap of 1e9 keeps `r + 1` from overflowing. An attack of 100 against a defence of 40 has a
  // base of 40 and an `r` of 3.
  const int r = base > 0 ? Saturate<int>(std::min(std::sqrt(base) * 0.5, 1e9)) : 0;
  return std::max(base + random.Range(-r, r + 1), attack / 10);
}

bool CanFillSlots(int slot_sum, const std::vector<int>& unit_slot_sizes, int numberOfSlot) {
  if (slot_sum == 0) return true;
  // Gives up early if even the largest size in every slot is too small. Sizes 3 and 5 pass this
  // test for a sum of 7 in 2 slots, but fail in the recursion, which leaves 4 or 2 for one slot.
  if (numberOfSlot == 0 || int64_t{std::ranges::max(unit_slot_sizes)} * numberOfSlot < slot_sum) return false;
  return std::ranges::any_of(unit_slot_sizes, [&](int size) {
    return size <= slot_sum && CanFillSlots(slot_sum - size, unit_slot_sizes, numberOfSlot - 1);
  });
}

std::vector<int> GetWeightsFromND(Random& random, int slot_sum, const std::vector<int>& unit_slot_sizes,
                                  int numberOfSlot, float ave, float sigma) {
  if (unit_slot_sizes.empty()) throw std::invalid_argument("enemy list is empty.");
  std::vector<int> sizes, candidates;
  for (int rest = slot_sum; rest > 0; rest -= sizes.back()) {
    // Only sizes with which the later slots can still fill the rest.
    const int slotsAfter = --numberOfSlot;
    candidates.clear();
    std::ranges::copy_if(unit_slot_sizes, std::back_inserter(candidates), [&](int size) {
      return size <= rest && slotsAfter >= 0 && CanFillSlots(rest - size, unit_slot_sizes, slotsAfter);
    });
    if (candidates.empty()) throw std::runtime_error("No enemies fit into the group.");

    auto chosen = candidates.end();
    for (int draw = 0; draw < 100 && chosen == candidates.end(); ++draw) {
      // Only a draw that rounds to a candidate counts. The limit of 100 draws ends the search when
      // the average is far from all candidates; then the nearest one is taken.
      chosen = std::ranges::find(candidates, std::nearbyint(BoxMullerWithEngineRandom(random, ave, sigma)));
    }
    if (chosen == candidates.end()) {
      chosen = std::ranges::min_element(candidates, {},
                                        [&](int c) { return std::abs(ave - static_cast<float>(c)); });
    }
    sizes.push_back(*chosen);
  }
  return sizes;
}

int64_t GetDefaultAllyMaxLevel(int tier, int order) {
  constexpr double ally_tier1_status[] = {10, 12, 15, 19, 24, 30};
  if (order < 1 || order > 6) throw std::out_of_range("An ally's order within its tier is 1 to 6.");
  // Each tier triples the level: order 2 in tier 3 gives 12 * 9 = 108.
  return Saturate<int64_t>(ally_tier1_status[order - 1] * std::pow(3, tier - 1));
}

std::shared_ptr<const ICalculateMethod> GetDefaultAllyLevelFactor(double max_Level) {
  return std::make_shared<LinearMethod>(0, 0, 1 / max_Level);
}

std::shared_ptr<const ICalculateMethod> GetDoubleCalculateMethod(double initial_value, double max_level) {
  // A0 equals A, so level 0 lies on the same line.
  return std::make_shared<LinearMethod>(initial_value, initial_value, initial_value / max_level);
}
