#pragma once

#include <array>
#include <cstdint>

// The random number generator. The same seed gives the same numbers on every machine. A copy continues from
// the same state: keep one to return to it.
class Random {
 public:
  explicit Random(int32_t seed = 0) { Seed(seed); }

  void Seed(int32_t seed);

  // `from` included, `to` excluded; `from` if the range is empty.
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
