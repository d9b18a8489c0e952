#pragma once

#include <string>
#include <string_view>

// The default name of a template, in the current language: "Template 3".
std::string TemplateName(int index);
// "3rd" in English, "3" in the other languages.
std::string PlaceNumber(int index);
// Whether `name` is the default name in any language.
bool IsTemplateName(std::string_view name, int index);
