#pragma once

namespace AlchemyConfig {

inline constexpr float MaxRemainingTime = 72000;  // the pot's cooldown, in seconds
inline constexpr int MIN_ORB_EFFECT_RANK = 1, MAX_ORB_EFFECT_RANK = 10;
inline constexpr int MIN_ORB_RANK = 1, MAX_ORB_RANK = 30;
inline constexpr int MAX_ORB_COUNT = 5;  // on a plate
inline constexpr int MAX_ORB_TEMPLATE_COUNT = 10;
inline constexpr int MAX_EXTRA_TRANSMUTATION_COUNT = 5;
// Rubies for the first extra orb; the second costs 200, and so on.
inline constexpr int EXTRA_TRANSMUTATION_COST = 100;
inline constexpr int MIN_TAROT_TIER = 1, MAX_TAROT_TIER = 10;

// A transmutation needs a higher score than this. The score of a single ingredient grows more slowly above
// it.
inline constexpr double MinimumMixScore = 4999999.999514322;

}  // namespace AlchemyConfig
