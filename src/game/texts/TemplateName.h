#pragma once

#include <string>
#include <string_view>

// The default name of a template, in the current language: "Template 3".
std::string TemplateName(int index);
// The name that the player has typed, or the default name if it is empty.
std::string TemplateName(int index, std::string_view typed);
// "3rd" in English, "3" in the other languages.
std::string PlaceNumber(int index);
// Whether `name` is the default name in any language, or empty.
bool IsTemplateName(std::string_view name, int index);
