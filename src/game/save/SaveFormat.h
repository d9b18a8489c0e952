#pragma once

#include <string>
#include <string_view>

struct Save;
struct SaveR;

// The two documents as text: JSON, each field under its own name, identifiers as numbers.
std::string ToJson(const Save& save);
std::string ToJson(const SaveR& saveR);

// Fills a new document. What the text lacks keeps its first value, and what it has too much is passed over.
// Returns why the text is no save; nothing when all went well.
std::string FromJson(std::string_view text, Save& save);
std::string FromJson(std::string_view text, SaveR& saveR);
