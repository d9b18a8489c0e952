#pragma once

#include <string>

#include "game/stats/EffectKind.h"

struct Main;

// How the terms and the effects of a number are written.

// In a breakdown: "+" or "x" as wide as a letter, so that all values stand in one column.
std::string StatsToStringSpace(const Main& main, double value, StatsType kind, int digit);
// As an effect: +3, or +25.0% for an increase of 0.25 over 1.
std::string StatsToStringPercent(const Main& main, double value, StatsType kind, int digit);
