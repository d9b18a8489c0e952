#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

class Random;

// Chests, quests and the lottery can't be drawn again by loading an older save: each has its own stream of
// luck, whose state is stored as text. This is the generator behind the streams.
class StreamRandom {
 public:
  explicit StreamRandom(std::int32_t Seed);

  // From 0 to 2147483646.
  std::int32_t Next();

  std::string Serialize() const;
  // Nothing for a text that doesn't hold a generator.
  static std::optional<StreamRandom> Deserialize(std::string_view text);

 private:
  StreamRandom() = default;

  std::int32_t inext = 0;
  std::int32_t inextp = 0;
  std::array<std::int32_t, 56> SeedArray{};  // the first is never used
};

// While it lives, the game's luck comes from one stream:
//
//   SerializedRandom luck(random, main.S.questSeed, InitialSeed(birthTime, InitialSeeds::Quest));
//   ... draw from `random` ...
//
// The stream has moved on by one step as soon as it begins. Afterwards `random` goes on as if nothing had
// been drawn.
class SerializedRandom {
 public:
  SerializedRandom(Random& random, std::string& SavedRandomString, std::int32_t InitialSeed);
  ~SerializedRandom();
  SerializedRandom(const SerializedRandom&) = delete;
  SerializedRandom& operator=(const SerializedRandom&) = delete;

 private:
  Random& _random;
  std::int32_t _next;
};

// What tells the first seeds of one save's streams apart. An equipment uses its number, an orb its rank and
// a tarot card its tier.
enum class InitialSeeds : int {
  UniqueEquipment = 1,
  CommonUniqueEquipment,
  RareUniqueEquipment,
  BronzeChest,
  SilverChest,
  GoldChest,
  AnyChest,
  Quest,
};

// `birthTime` is the local time at which the save began, in ticks of 100 ns since the year 1.
std::int32_t InitialSeed(std::int64_t birthTime, int seconds);
inline std::int32_t InitialSeed(std::int64_t birthTime, InitialSeeds stream) {
  return InitialSeed(birthTime, static_cast<int>(stream));
}
