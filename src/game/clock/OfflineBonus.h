#pragma once

struct Main;

// The game goes on while it is closed. When the player comes back, all that would have happened happens at
// once, and a letter tells about it.
void GrantOfflineBonus(Main& main, float seconds);

inline constexpr float LongestAbsence = 730 * 86'400;  // seconds: two years. What is beyond them is lost

// Work that nobody watches goes slower, and slower still the longer it lasts: at `max` of its speed in the
// first quarter of a duration of some days, then less in each quarter, at a tenth after the last. The hero's
// numbers make both the duration (by an hour for each point) and `max` grow.
float NerfedSeconds(float seconds, double additiveFactorToDuration, double multiplicativeFactorToMax);
