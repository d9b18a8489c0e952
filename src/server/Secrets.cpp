/*
 * Hashes passwords slowly with Argon2id, and makes and hashes random secrets quickly, all through
 * libsodium. Both password functions take one of four shared places before they start, so that
 * many logins at once can't use up the memory; the functions for secrets don't wait. Secrets and
 * their hashes leave as lower-case hexadecimal text.
 */
#include "server/Secrets.h"

#include <sodium.h>

#include <array>
#include <condition_variable>
#include <mutex>
#include <stdexcept>

namespace {

using SecretBytes = std::array<unsigned char, 32>;

std::string Hexadecimal(const SecretBytes& bytes) {
  // Two digits a byte and the closing zero that sodium_bin2hex writes: 65 characters for 32 bytes.
  char digits[2 * sizeof bytes + 1];
  return sodium_bin2hex(digits, sizeof digits, bytes.data(), bytes.size());
}

// Limits how many passwords are hashed at once: the constructor waits until a place is free.
class HashingTurn {
 public:
  HashingTurn() {
    std::unique_lock lock(_mutex);
    // The condition is checked again after each wake-up, as a thread may wake without cause or
    // find the place taken.
    _freed.wait(lock, [] { return _free > 0; });
    --_free;
  }
  ~HashingTurn() {
    const std::lock_guard lock(_mutex);
    ++_free;
    _freed.notify_one();
  }

 private:
  static inline std::mutex _mutex;
  static inline std::condition_variable _freed;
  static inline int _free = 4;
};

}  // namespace

std::string HashPassword(std::string_view password) {
  // Held until the function is left, also by the exception below, so a place can't get lost.
  const HashingTurn turn;
  char hash[crypto_pwhash_argon2id_STRBYTES];
  if (crypto_pwhash_argon2id_str(hash, password.data(), password.size(),
                                 crypto_pwhash_argon2id_OPSLIMIT_INTERACTIVE,
                                 crypto_pwhash_argon2id_MEMLIMIT_INTERACTIVE) != 0)
    throw std::runtime_error("no memory to hash a password");
  // The text holds the salt and the cost settings besides the hash, so IsPasswordOf needs nothing
  // else.
  return hash;
}

bool IsPasswordOf(const std::string& hash, std::string_view password) {
  const HashingTurn turn;
  return crypto_pwhash_argon2id_str_verify(hash.c_str(), password.data(), password.size()) == 0;
}

std::string NewSecret() {
  SecretBytes bytes;
  randombytes_buf(bytes.data(), bytes.size());
  return Hexadecimal(bytes);
}

std::string HashSecret(std::string_view secret) {
  SecretBytes hash;
  // Without key or salt, the same secret gives the same hash each time.
  crypto_generichash(hash.data(), hash.size(), reinterpret_cast<const unsigned char*>(secret.data()),
                     secret.size(), nullptr, 0);
  return Hexadecimal(hash);
}
