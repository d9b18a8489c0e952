#pragma once

#include <concepts>
#include <limits>

// Converts a double to an integer. Amounts may exceed the range of integers, where a plain cast is undefined:
// this one stops at the limits of the range. It truncates, and turns NaN into 0.
template <std::signed_integral Integer>
constexpr Integer Saturate(double value) {
  constexpr double end = -static_cast<double>(std::numeric_limits<Integer>::min());
  if (value >= end) return std::numeric_limits<Integer>::max();
  if (value <= -end) return std::numeric_limits<Integer>::min();
  return value == value ? static_cast<Integer>(value) : Integer{0};
}

// Adds without overflow: stops at the limits of the range.
template <std::signed_integral Integer>
constexpr void AddSaturating(Integer& number, Integer by) {
  if (!__builtin_add_overflow(number, by, &number)) return;
  number = by > 0 ? std::numeric_limits<Integer>::max() : std::numeric_limits<Integer>::min();
}
