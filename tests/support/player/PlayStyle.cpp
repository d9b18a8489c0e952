/*
 * Turns a seed and two numbers into a repeatable fraction, and builds a slow style that ignores
 * whatever systems aren't named as known.
 */
#include "support/player/PlayStyle.h"

namespace autoplay {

double PlayStyle::FixedRandom(int topic, int64_t occasion) const {
  uint64_t bits = 0;
  for (const int64_t part : {int64_t{seed}, int64_t{topic}, occasion}) {  // SplitMix64
    bits += static_cast<uint64_t>(part) + 0x9e3779b97f4a7c15;
    bits = (bits ^ (bits >> 30)) * 0xbf58476d1ce4e5b9;
    bits = (bits ^ (bits >> 27)) * 0x94d049bb133111eb;
    bits ^= bits >> 31;
  }
  return static_cast<double>(bits >> 11) * 0x1p-53;
}

PlayStyle PlayStyle::Beginner(const std::set<System>& known) {
  PlayStyle style{.isSlow = true, .isNovice = !known.contains(System::Dungeons)};
  // Relies on Rebirth being the last enumerator; a system added after it would not be ignored.
  for (int each = 0; each <= static_cast<int>(System::Rebirth); ++each) {
    if (const auto system = static_cast<System>(each); !known.contains(system)) style.ignored.insert(system);
  }
  return style;
}

}  // namespace autoplay
