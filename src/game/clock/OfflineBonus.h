#pragma once

struct Main;

// Offline progress: gives the player what the game would have brought in the time away, and reports it in a
// window and in the log.
void GrantOfflineBonus(Main& main, float seconds);

inline constexpr float LongestAbsence = 730 * 86'400;  // seconds: two years. The rest is lost

// How many seconds of an absence count. Its speed starts at `max` (at most 95 %) and falls in four equal
// steps to 10 %. The steps together take 96 hours, and an hour more for each point of the first factor; the
// second factor raises `max`.
float NerfedSeconds(float seconds, double additiveFactorToDuration, double multiplicativeFactorToMax);
