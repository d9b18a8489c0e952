/*
 * Makes the default names of numbered templates by filling the number into one word in all
 * languages, and recognises such names again.
 */
#include "game/texts/TemplateName.h"

#include <algorithm>

#include "game/texts/RichText.h"
#include "game/texts/Texts.h"
#include "kinds/generated/LanguageKind.h"

namespace {

ForeignWord InAllLanguages(int index) {
  ForeignWord name = CreateForeignWord(Word("templateNumber"));
  const std::string digits = std::to_string(index);
  const TextArgument number[] = {digits};
  for (std::string& text : name.texts) text = FormatText(text, number);
  return name;
}

}  // namespace

std::string TemplateName(int index) { return InAllLanguages(index).Get(); }

std::string TemplateName(int index, std::string_view typed) {
  // Cleaned before the test, so a name made only of angle brackets gets the default.
  std::string name = CleanName(typed);
  return name.empty() ? TemplateName(index) : name;
}

std::string PlaceNumber(int index) {
  return CurrentLanguage() == LanguageKind::english ? ToOrdinal(index) : std::to_string(index);
}

// Comparing with all languages still recognises a default name that was stored before the language
// changed. The number must match too: the default name of template 3 isn't one for template 4.
bool IsTemplateName(std::string_view name, int index) {
  return name.empty() || std::ranges::count(InAllLanguages(index).texts, name) > 0;
}
