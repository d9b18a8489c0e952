#include "game/texts/TemplateName.h"

#include <algorithm>

#include "game/texts/SmallWords.h"
#include "game/texts/Texts.h"
#include "kinds/LanguageKind.h"

namespace {

ForeignWord InAllLanguages(int index) {
  const std::string number = std::to_string(index);
  const ForeignWord arguments[] = {{{number, number, number}}};
  return CreateForeignSentence(SmallWords::Template, arguments);
}

}  // namespace

std::string TemplateName(int index) { return InAllLanguages(index).Get(); }

std::string PlaceNumber(int index) {
  return CurrentLanguage() == LanguageKind::english ? ToOrdinal(index) : std::to_string(index);
}

bool IsTemplateName(std::string_view name, int index) {
  return std::ranges::count(InAllLanguages(index).texts, name) > 0;
}
