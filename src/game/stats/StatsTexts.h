#pragma once

#include <string>
#include <string_view>

#include "kinds/EffectKind.h"

struct Main;

// How the terms of a stat and the effects on it are written.

// For lists of terms: "+" or "x" have a fixed width, so that all values stand in one column.
std::string StatsToStringSpace(const Main& main, double value, StatsType kind, int digit);
// As an effect: +3, or +25.0% for an increase of 0.25 over 1.
std::string StatsToStringPercent(const Main& main, double value, StatsType kind, int digit);

// The terms of a stat that are shown to the player: names on the left, values in a column that begins at
// `indent` percent of the width.
std::string JoinTerms(const Main& main, const EffectKind& kind, StatsType type, int indent,
                      std::string_view separator);
// The product of multiplicative terms, as a line in the same columns.
std::string TotalLine(const Main& main, double total, int indent, int digit);
