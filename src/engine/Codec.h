#pragma once

#include <cstddef>
#include <optional>
#include <string>
#include <string_view>

// How stored texts are packed, enciphered and made printable. Reading gives none for what was not written
// this way.

std::string Gzip(std::string_view data);
// `limit`: a small file can claim to unpack to a whole disk.
std::optional<std::string> Gunzip(std::string_view data, size_t limit = 256u << 20);

std::string ToBase64(std::string_view data);
std::optional<std::string> FromBase64(std::string_view text);  // padded, white space allowed

// AES-128-CBC with PKCS#7 padding; key and iv of 16 bytes.
std::string Encipher(std::string_view data, std::string_view key, std::string_view iv);
std::optional<std::string> Decipher(std::string_view data, std::string_view key, std::string_view iv);

// PBKDF2 with HMAC-SHA1.
std::string DeriveKey(std::string_view password, std::string_view salt, int iterations, size_t length);
