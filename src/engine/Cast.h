#pragma once

#include <concepts>
#include <limits>

// Amounts are doubles and may grow past every integer; a plain cast of such a number is undefined. This one
// cuts toward zero, stops at the ends of the range, and turns "not a number" into 0.
template <std::signed_integral Integer>
constexpr Integer Saturate(double value) {
  constexpr double end = -static_cast<double>(std::numeric_limits<Integer>::min());
  if (value >= end) return std::numeric_limits<Integer>::max();
  if (value <= -end) return std::numeric_limits<Integer>::min();
  return value == value ? static_cast<Integer>(value) : Integer{0};
}

// For counters that go on for years: stops at the ends of the range.
template <std::signed_integral Integer>
constexpr void AddSaturating(Integer& number, Integer by) {
  if (!__builtin_add_overflow(number, by, &number)) return;
  number = by > 0 ? std::numeric_limits<Integer>::max() : std::numeric_limits<Integer>::min();
}
