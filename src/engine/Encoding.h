#pragma once

#include <string>

// The content of a text file as UTF-8 without a byte-order mark. A mark may name UTF-8, UTF-16 or UTF-32;
// without one the bytes are UTF-8 already. Throws std::runtime_error if they aren't what the mark says.
std::string ToUtf8(std::string bytes);
