/*
 * Continues a stream of random numbers from the text in the save. Each SerializedRandom loads the
 * stream, takes one number as the seed for the game's generator and writes the advanced stream
 * back at once. The next object therefore starts from the same state however many draws were made
 * in between. Serialize and LoadRandomSafe use the same constant pieces in the same order, so a
 * change to one of these must suit the texts already stored.
 */
#include "game/numbers/SerializedRandom.h"

#include <cstdlib>
#include <cstring>
#include <limits>
#include <optional>

#include "engine/Codec.h"
#include "engine/DateTime.h"

using namespace std::string_view_literals;

namespace {

constexpr int32_t MBIG = 2147483647;
constexpr int32_t MSEED = 161803398;

// a - b with 32-bit overflow; MBIG is added to negative results.
int32_t Subtract(int32_t a, int32_t b) {
  // Unsigned, because the overflow of a signed subtraction is undefined.
  const auto difference = static_cast<int32_t>(static_cast<uint32_t>(a) - static_cast<uint32_t>(b));
  return difference < 0 ? difference + MBIG : difference;
}

// The stored form is an object graph in the MS-NRBF format, for compatibility with existing saves. It always
// has the same object, so that everything but its numbers and the name of its library is constant.
constexpr std::string_view Header =
    "\0\1\0\0\0\xFF\xFF\xFF\xFF\1\0\0\0\0\0\0\0"
    "\x0C\2\0\0\0"sv;  // a library, with the number 2
constexpr std::string_view Library = "\x08Quellmar"sv;
constexpr std::string_view Class =
    "\5\1\0\0\0\x0FMySystem.Random\3\0\0\0\5inext\6inextp\x09SeedArray"
    "\0\0\7\x08\x08\x08\2\0\0\0"sv;  // two integers and an array of them
constexpr std::string_view ArrayOf56 = "\x09\3\0\0\0\x0F\3\0\0\0\x38\0\0\0\x08"sv;
constexpr std::string_view End = "\x0B"sv;

// Reads the stored form from front to back.
struct Reader {
  // What is still unread. It only views the bytes, which must outlive the Reader.
  std::string_view rest;

  bool Skip(std::string_view expected) {
    if (!rest.starts_with(expected)) return false;
    rest.remove_prefix(expected.size());
    return true;
  }
  // Skips a text with its length in front: seven bits per byte, the lowest first, and a set high
  // bit means that another byte follows. 0x85 0x01 is 5 + 128 = 133. The content isn't compared,
  // so a save with another library name loads as well.
  bool SkipText() {
    size_t length = 0;
    for (int shift = 0; shift < 28 && !rest.empty(); shift += 7) {
      const auto byte = static_cast<unsigned char>(rest.front());
      rest.remove_prefix(1);
      length |= static_cast<size_t>(byte & 0x7F) << shift;
      if (byte < 0x80) {
        if (length > rest.size()) return false;
        rest.remove_prefix(length);
        return true;
      }
    }
    return false;
  }
  bool Read(int32_t& number) {
    if (rest.size() < 4) return false;
    uint32_t bits = 0;
    // The lowest byte is stored first, so the bytes are collected from the last to the first,
    // whatever the byte order of the machine.
    for (int i = 3; i >= 0; --i) bits = bits << 8 | static_cast<unsigned char>(rest[static_cast<size_t>(i)]);
    number = static_cast<int32_t>(bits);
    rest.remove_prefix(4);
    return true;
  }
};

void Write(std::string& out, int32_t number) {
  for (int shift = 0; shift < 32; shift += 8)
    out += static_cast<char>(static_cast<uint32_t>(number) >> shift);
}

}  // namespace

StreamRandom::StreamRandom(int32_t Seed) {
  // The smallest int32_t has no positive counterpart, so std::abs can't take it.
  const int32_t seed = Seed == std::numeric_limits<int32_t>::min() ? MBIG : std::abs(Seed);
  int32_t mj = MSEED - seed;
  int32_t mk = 1;
  SeedArray[55] = mj;
  for (size_t i = 1; i < 55; ++i) {
    // 21 and 55 have no common divisor, so the steps 21, 42, 8 and so on reach each place from 1
    // to 54 exactly once. Place 55 is already filled.
    int32_t& place = SeedArray[21 * i % 55];
    place = mk;
    mk = Subtract(mj, mk);
    mj = place;
  }
  for (int round = 0; round < 4; ++round) {
    // The partner is 31 places further on, with 1 after 55: place 24 takes 55, place 25 takes 1.
    // From place 25 on, the partner has already changed in this round, so the order of the loop
    // matters.
    for (size_t i = 1; i < 56; ++i) SeedArray[i] = Subtract(SeedArray[i], SeedArray[1 + (i + 30) % 55]);
  }
}

int32_t StreamRandom::Next() {
  if (++inext > 55) inext = 1;
  if (++inextp > 55) inextp = 1;
  int32_t& place = SeedArray[static_cast<size_t>(inext)];
  place = Subtract(place, SeedArray[static_cast<size_t>(inextp)]);
  // Keeps the result below MBIG. The lowered number also stays in the array and so affects later
  // draws.
  if (place == MBIG) --place;
  return place;
}

std::string StreamRandom::Serialize() const {
  std::string bytes;
  bytes.append(Header).append(Library).append(Class);
  Write(bytes, inext);
  Write(bytes, inextp);
  bytes.append(ArrayOf56);
  for (int32_t number : SeedArray) Write(bytes, number);
  bytes.append(End);
  return ToBase64(bytes);
}

StreamRandom StreamRandom::LoadRandomSafe(std::string_view text, int32_t InitialSeed) {
  const std::optional<std::string> bytes = FromBase64(text);
  if (!bytes || bytes->empty()) return StreamRandom(InitialSeed);

  StreamRandom random(InitialSeed);
  Reader reader{*bytes};
  bool isGood = reader.Skip(Header) && reader.SkipText() && reader.Skip(Class) && reader.Read(random.inext) &&
                reader.Read(random.inextp) && reader.Skip(ArrayOf56);
  for (int32_t& number : random.SeedArray) isGood = isGood && reader.Read(number);
  // Next uses both numbers as indices after adding 1, so a negative one would reach outside the
  // array.
  isGood = isGood && reader.Skip(End) && random.inext >= 0 && random.inext < 56 && random.inextp >= 0 &&
           random.inextp < 56;
  // A failed read can leave `random` half filled, so it is dropped. The addition is unsigned, so
  // that the largest seed wraps around.
  return isGood ? random : StreamRandom(static_cast<int32_t>(static_cast<uint32_t>(InitialSeed) + 1));
}

// `_before` is copied before the body seeds `random`; the destructor needs that earlier state.
SerializedRandom::SerializedRandom(Random& random, std::string& SavedRandomString, int32_t InitialSeed)
    : _random(random), _before(random) {
  StreamRandom stream = StreamRandom::LoadRandomSafe(SavedRandomString, InitialSeed);
  random.Seed(stream.Next());
  SavedRandomString = stream.Serialize();
}

int32_t InitialSeed(int64_t birthDate, int seconds) {
  const int64_t ticks = DateTime::FromStored(birthDate).Ticks() + seconds * DateTime::TicksPerSecond;
  // Folds the upper half into the lower one, so that both affect the seed.
  return static_cast<int32_t>(ticks ^ ticks >> 32);
}
