#pragma once

#include <cstdint>
#include <memory>
#include <vector>

struct ICalculateMethod;
class Random;

// Formulas that several features use.

// The damage of an attack: half the attack minus a quarter of the defence, with a random deviation, and at
// least a tenth of the attack.
double DefaultDamageCalculate(Random& random, double attack, double defense);
constexpr double SkillDamageFactor(double damage) { return damage / 10 + 1; }

// Draws the sizes of a group of enemies: at most `numberOfSlot` of `unit_slot_sizes` whose sum is `slot_sum`.
// Throws if that is impossible (CanFillSlots), which is checked when the content is read.
std::vector<int> GetWeightsFromND(Random& random, int slot_sum, const std::vector<int>& unit_slot_sizes,
                                  int numberOfSlot, float ave, float sigma);
bool CanFillSlots(int slot_sum, const std::vector<int>& unit_slot_sizes, int numberOfSlot);

// The highest level of an ally whose table has none; `order` is 1 to 6 within a tier.
int64_t GetDefaultAllyMaxLevel(int tier, int order);
constexpr int64_t GetDefaultAllyInitLevel(int64_t max_level) { return max_level / 3; }
constexpr int64_t GetDefaultAllyLuckLevel(int64_t max_level) { return max_level * 2 / 3; }
// level / max_Level
std::shared_ptr<const ICalculateMethod> GetDefaultAllyLevelFactor(double max_Level);
// Grows from the initial value to twice that at the highest level.
std::shared_ptr<const ICalculateMethod> GetDoubleCalculateMethod(double initial_value, double max_level);
