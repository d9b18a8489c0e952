#pragma once

#include <string>
#include <string_view>

#include "game/stats/EffectKind.h"

struct Main;

// How the terms and the effects of a number are written.

// In a breakdown: "+" or "x" as wide as a letter, so that all values stand in one column.
std::string StatsToStringSpace(const Main& main, double value, StatsType kind, int digit);
// As an effect: +3, or +25.0% for an increase of 0.25 over 1.
std::string StatsToStringPercent(const Main& main, double value, StatsType kind, int digit);

// The terms of a number that are worth showing, one after the other: names on the left, values in a column
// that begins at `indent` percent of the width.
std::string JoinTerms(const Main& main, const EffectKind& kind, StatsType type, int indent,
                      std::string_view separator);
