#pragma once

#include <string>
#include <string_view>

struct Save;
struct SaveR;

// Converts the two save documents to and from JSON. Identifiers are written as numbers.
std::string ToJson(const Save& save);
std::string ToJson(const SaveR& saveR);

// Fills a new document. Missing fields keep their initial values, unknown ones are ignored. Returns the
// reason if the text is no object of such fields, and else an empty text. `known` becomes the number of known
// fields minus that of unknown ones: below zero for the other document.
std::string FromJson(std::string_view text, Save& save, int* known = nullptr);
std::string FromJson(std::string_view text, SaveR& saveR, int* known = nullptr);
