#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <string_view>

#include "engine/Random.h"

// Chests, quests and the lottery can't be drawn again by loading an older save: each has its own stream of
// luck, whose state is stored as text. While this object lives, the game's dice follow one stream:
//
//   SerializedRandom luck(random, S.questSeed, InitialSeed(S.birthDate, InitialSeeds::Quest));
//   ... draw from `random` ...
//
// The stream has moved on by one step as soon as it begins. Afterwards `random` goes on as if nothing had
// been drawn.
class SerializedRandom {
 public:
  SerializedRandom(Random& random, std::string& SavedRandomString, int32_t InitialSeed);
  ~SerializedRandom() { _random = _before; }
  SerializedRandom(const SerializedRandom&) = delete;
  SerializedRandom& operator=(const SerializedRandom&) = delete;

 private:
  Random& _random;
  const Random _before;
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

// `birthDate` as the save keeps it.
int32_t InitialSeed(int64_t birthDate, int seconds);
inline int32_t InitialSeed(int64_t birthDate, InitialSeeds stream) {
  return InitialSeed(birthDate, static_cast<int>(stream));
}

// The generator behind a stream. It never changes, so that stored streams go on as they began.
class StreamRandom {
 public:
  explicit StreamRandom(int32_t Seed);
  // The stored generator. An empty text, or one that holds nothing, begins with `InitialSeed`; a damaged one
  // with the seed after it.
  static StreamRandom LoadRandomSafe(std::string_view text, int32_t InitialSeed);
  std::string Serialize() const;

  // From 0 to 2147483646.
  int32_t Next();

 private:
  int32_t inext = 0;
  int32_t inextp = 21;
  std::array<int32_t, 56> SeedArray{};  // the first is never used
};
