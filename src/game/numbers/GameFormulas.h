#pragma once

#include <cstdint>
#include <memory>
#include <vector>

struct ICalculateMethod;
class Random;

// The rules of thumb that several features share.

// What a blow does: half the attack less a quarter of the defence, give or take, but never less than a tenth
// of the attack.
double DefaultDamageCalculate(Random& random, double attack, double defense);
constexpr double SkillDamageFactor(double damage) { return damage / 10 + 1; }

// A crowd of foes: draws up to `numberOfSlot` sizes that together make exactly `slot_sum`. Throws when no
// choice of them can; content is checked for that when it is read.
std::vector<int> GetWeightsFromND(Random& random, int slot_sum, const std::vector<int>& unit_slot_sizes,
                                  int numberOfSlot, float ave, float sigma);
bool CanFillSlots(int slot_sum, const std::vector<int>& unit_slot_sizes, int numberOfSlot);

// How far an ally can grow if its table doesn't say; `order` counts from 1 to 6 within a tier.
int64_t GetDefaultAllyMaxLevel(int tier, int order);
constexpr int64_t GetDefaultAllyInitLevel(int64_t max_level) { return max_level / 3; }
constexpr int64_t GetDefaultAllyLuckLevel(int64_t max_level) { return max_level * 2 / 3; }
// level / max_Level
std::shared_ptr<const ICalculateMethod> GetDefaultAllyLevelFactor(double max_Level);
// From the initial value to twice that at the highest level.
std::shared_ptr<const ICalculateMethod> GetDoubleCalculateMethod(double initial_value, double max_level);
