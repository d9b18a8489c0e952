#pragma once

#include <string>
#include <string_view>

// Hashing of passwords, tokens and links, which are never stored themselves. Call sodium_init first.

// Argon2id with a random salt. Each call takes 64 MB for about 0.1 s, so only a few run at once.
std::string HashPassword(std::string_view password);
bool IsPasswordOf(const std::string& hash, std::string_view password);

// 256 random bits as 64 hexadecimal digits.
std::string NewSecret();
// A fast hash, which is enough for a secret of NewSecret.
std::string HashSecret(std::string_view secret);
