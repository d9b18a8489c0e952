#pragma once

#include <string>
#include <string_view>

// Passwords, tokens and links are stored only as what these functions make of them. Call sodium_init first.

// Argon2id with a salt of its own. Each call takes 64 MB for about 0.1 s, so only a few run at once.
std::string HashPassword(std::string_view password);
bool IsPasswordOf(const std::string& hash, std::string_view password);

// 256 random bits as 64 hexadecimal digits.
std::string NewSecret();
// A fast hash is enough for a secret that can't be guessed.
std::string HashSecret(std::string_view secret);
