#include "engine/Random.h"

#include <bit>

void Random::Seed(int32_t seed) {
  // SplitMix64 spreads the few bits of the seed over the whole state.
  uint64_t x = static_cast<uint32_t>(seed);
  for (uint64_t& word : _state) {
    x += 0x9e3779b97f4a7c15;
    uint64_t z = x;
    z = (z ^ (z >> 30)) * 0xbf58476d1ce4e5b9;
    z = (z ^ (z >> 27)) * 0x94d049bb133111eb;
    word = z ^ (z >> 31);
  }
}

// xoshiro256**
uint64_t Random::Next() {
  auto& s = _state;
  const uint64_t result = std::rotl(s[1] * 5, 7) * 9;
  const uint64_t t = s[1] << 17;
  s[2] ^= s[0];
  s[3] ^= s[1];
  s[1] ^= s[2];
  s[0] ^= s[3];
  s[2] ^= t;
  s[3] = std::rotl(s[3], 45);
  return result;
}

int Random::Range(int from, int to) {
  if (to <= from) return from;
  const uint64_t span = static_cast<uint32_t>(to) - static_cast<uint32_t>(from);
  return static_cast<int>(static_cast<uint32_t>(from) + static_cast<uint32_t>((Next() >> 32) * span >> 32));
}

float Random::Range(float from, float to) {
  constexpr uint32_t last = (1u << 24) - 1;  // as many steps as a float can tell apart
  const auto step = static_cast<uint32_t>(Next() >> 40);
  if (step == last) return to;
  return static_cast<float>(from + (static_cast<double>(to) - from) * step / last);
}
