#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <string_view>

#include "engine/Random.h"

// Random draws that don't change when an older save is loaded: chests, quests and the lottery each have a
// random generator of their own (a stream), whose state is in the save. While this object exists, the game's
// generator is seeded from the stream:
//
//   SerializedRandom luck(random, S.questSeed, InitialSeed(S.birthDate, InitialSeeds::Quest));
//   ... draw from `random` ...
//
// The constructor advances the stream by one step. The destructor restores the state of `random`.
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

// Distinguish the initial seeds of the streams. Equipment uses its number instead, orbs their rank and tarot
// cards their tier.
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

// The generator of a stream. Its algorithm must never change, or existing saves draw differently.
class StreamRandom {
 public:
  explicit StreamRandom(int32_t Seed);
  // Reads a stored generator. An empty text gives a new one with `InitialSeed`, a damaged text one with
  // `InitialSeed` + 1.
  static StreamRandom LoadRandomSafe(std::string_view text, int32_t InitialSeed);
  std::string Serialize() const;

  // From 0 to 2147483646.
  int32_t Next();

 private:
  int32_t inext = 0;
  int32_t inextp = 21;
  std::array<int32_t, 56> SeedArray{};  // the first is never used
};
