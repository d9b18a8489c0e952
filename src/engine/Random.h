#pragma once

#include <array>
#include <cstdint>

// The game's dice. The same seed gives the same draws on every machine. A copy draws what the original would
// have drawn: keep one to return to an earlier state.
class Random {
 public:
  explicit Random(int32_t seed = 0) { Seed(seed); }

  void Seed(int32_t seed);

  // From `from` up to, but never, `to`; `from` when there is nothing between them.
  int Range(int from, int to);
  // Both ends included.
  float Range(float from, float to);
  // From 0 to 1, both ends included.
  float Value() { return Range(0.f, 1.f); }

  bool operator==(const Random&) const = default;

 private:
  uint64_t Next();

  std::array<uint64_t, 4> _state{};
};
