#pragma once

#include <cstddef>
#include <optional>
#include <string>
#include <string_view>

// Compression, encryption and Base64 for what the game stores. The functions that undo them return nullopt
// for data that is not in the expected form.

std::string Gzip(std::string_view data);
// Also nullopt if the result is longer than `limit` bytes: a small file can unpack to a whole disk.
std::optional<std::string> Gunzip(std::string_view data, size_t limit = 256u << 20);

std::string ToBase64(std::string_view data);
std::optional<std::string> FromBase64(std::string_view text);  // padded, white space allowed

// AES-128-CBC with PKCS#7 padding; key and iv of 16 bytes.
std::string Encipher(std::string_view data, std::string_view key, std::string_view iv);
std::optional<std::string> Decipher(std::string_view data, std::string_view key, std::string_view iv);

// PBKDF2 with HMAC-SHA1.
std::string DeriveKey(std::string_view password, std::string_view salt, int iterations, size_t length);
