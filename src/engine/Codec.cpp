/*
 * Packs, enciphers and encodes byte strings with zlib and OpenSSL, and undoes each of these steps.
 * The functions keep no state between calls. Where the size of the result has a known bound, the
 * string is made that large first and cut to the real length afterwards. Malformed data gives
 * nullopt, whereas a key or iv of the wrong size throws in both directions.
 */
#include "engine/Codec.h"

#include <openssl/evp.h>
#include <zlib.h>

#include <array>
#include <memory>
#include <stdexcept>

namespace {

constexpr int GzipWindow = 15 + 16;  // the largest window, with a gzip header

template <class Byte>
const unsigned char* Bytes(const Byte* data) {
  return reinterpret_cast<const unsigned char*>(data);
}
unsigned char* Bytes(std::string& data) { return reinterpret_cast<unsigned char*>(data.data()); }

std::optional<std::string> Aes(bool encipher, std::string_view data, std::string_view key,
                               std::string_view iv) {
  if (key.size() != 16 || iv.size() != 16)
    throw std::invalid_argument("AES-128 needs 16 bytes of key and of iv");
  const std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> context(EVP_CIPHER_CTX_new(),
                                                                                EVP_CIPHER_CTX_free);
  // Padding adds 1 to 16 bytes, so 16 more always suffice: 20 bytes become 32, and 32 become 48.
  std::string result(data.size() + 16, '\0');
  int length = 0, rest = 0;
  const bool done = EVP_CipherInit_ex(context.get(), EVP_aes_128_cbc(), nullptr, Bytes(key.data()),
                                      Bytes(iv.data()), encipher) &&
                    EVP_CipherUpdate(context.get(), Bytes(result), &length, Bytes(data.data()),
                                     static_cast<int>(data.size())) &&
                    EVP_CipherFinal_ex(context.get(), Bytes(result) + length, &rest);
  // When deciphering, the final step fails if the data isn't made of whole blocks or its padding
  // is malformed.
  if (!done) return std::nullopt;
  result.resize(static_cast<size_t>(length + rest));
  return result;
}

}  // namespace

std::string Gzip(std::string_view data) {
  z_stream stream{};
  if (deflateInit2(&stream, Z_BEST_SPEED, Z_DEFLATED, GzipWindow, 8, Z_DEFAULT_STRATEGY) != Z_OK)
    throw std::bad_alloc();
  // With room for the largest possible result, a single call with Z_FINISH completes the stream.
  std::string packed(deflateBound(&stream, data.size()), '\0');
  stream.next_in = const_cast<unsigned char*>(Bytes(data.data()));
  stream.avail_in = static_cast<unsigned>(data.size());
  stream.next_out = Bytes(packed);
  stream.avail_out = static_cast<unsigned>(packed.size());
  deflate(&stream, Z_FINISH);
  packed.resize(stream.total_out);
  deflateEnd(&stream);
  return packed;
}

std::optional<std::string> Gunzip(std::string_view data, size_t limit) {
  z_stream stream{};
  if (inflateInit2(&stream, GzipWindow) != Z_OK) throw std::bad_alloc();
  // Releases zlib's memory on each return below, and also when append() throws.
  const std::unique_ptr<z_stream, decltype(&inflateEnd)> end(&stream, inflateEnd);
  stream.next_in = const_cast<unsigned char*>(Bytes(data.data()));
  stream.avail_in = static_cast<unsigned>(data.size());
  std::string unpacked;
  std::array<unsigned char, 64 * 1024> buffer;
  for (;;) {
    stream.next_out = buffer.data();
    stream.avail_out = buffer.size();
    const int state = inflate(&stream, Z_NO_FLUSH);
    // Data that is cut off ends here too: without input or progress inflate() returns Z_BUF_ERROR,
    // so the loop can't run forever.
    if (state != Z_OK && state != Z_STREAM_END) return std::nullopt;
    unpacked.append(reinterpret_cast<char*>(buffer.data()), buffer.size() - stream.avail_out);
    // Checked after each piece, so the string exceeds the limit by at most one buffer before this
    // gives up. A result of exactly `limit` bytes passes.
    if (unpacked.size() > limit) return std::nullopt;
    if (state == Z_STREAM_END) return unpacked;
  }
}

std::string ToBase64(std::string_view data) {
  // Each group of three bytes, the last one perhaps incomplete, becomes four characters: 4 bytes
  // give 6 / 3 * 4 = 8.
  std::string text((data.size() + 2) / 3 * 4 + 1, '\0');  // the library ends it with a zero
  EVP_EncodeBlock(Bytes(text), Bytes(data.data()), static_cast<int>(data.size()));
  text.pop_back();
  return text;
}

std::optional<std::string> FromBase64(std::string_view text) {
  static constexpr auto values = [] {
    std::array<signed char, 256> table{};
    table.fill(-1);
    signed char value = 0;
    for (const char c : std::string_view("ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/"))
      table[static_cast<unsigned char>(c)] = value++;
    return table;
  }();
  std::string data;
  data.reserve(text.size() / 4 * 3);
  unsigned bits = 0;
  int characters = 0, padding = 0;
  for (const char c : text) {
    if (c == ' ' || c == '\t' || c == '\r' || c == '\n') continue;
    characters++;
    if (c == '=') {
      padding++;
      continue;
    }
    const signed char value = values[static_cast<unsigned char>(c)];
    // Padding may only stand at the end: a further character after `=` is refused.
    if (value < 0 || padding) return std::nullopt;
    bits = bits << 6 | static_cast<unsigned>(value);
    // `bits` needs no reset, since four characters shift in 24 new bits and the casts keep just
    // those.
    if (characters % 4 == 0)
      for (const int shift : {16, 8, 0}) data += static_cast<char>(bits >> shift);
  }
  // Empty text passes and gives an empty string.
  if (characters % 4 != 0 || padding > 2) return std::nullopt;
  // Three characters hold 18 bits, of which the lowest two are unused: "TWE=" gives "Ma".
  if (padding == 1) (data += static_cast<char>(bits >> 10)) += static_cast<char>(bits >> 2);
  // Two characters hold 12 bits, of which the lowest four are unused: "TQ==" gives 1232, and 1232
  // >> 4 is 77, an "M".
  if (padding == 2) data += static_cast<char>(bits >> 4);
  return data;
}

std::string Encipher(std::string_view data, std::string_view key, std::string_view iv) {
  // Throws std::bad_optional_access if OpenSSL fails, as no input counts as malformed here.
  return Aes(true, data, key, iv).value();
}

std::optional<std::string> Decipher(std::string_view data, std::string_view key, std::string_view iv) {
  return Aes(false, data, key, iv);
}

// The same arguments give the same key again. For use with Encipher and Decipher, `length` must be
// 16.
std::string DeriveKey(std::string_view password, std::string_view salt, int iterations, size_t length) {
  std::string key(length, '\0');
  PKCS5_PBKDF2_HMAC_SHA1(password.data(), static_cast<int>(password.size()), Bytes(salt.data()),
                         static_cast<int>(salt.size()), iterations, static_cast<int>(length), Bytes(key));
  return key;
}
