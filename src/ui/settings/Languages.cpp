/*
 * Keeps the selectable languages in one table and translates between a language and its place
 * there, so that a view can work with plain indexes.
 */
#include "ui/settings/Languages.h"

#include <algorithm>
#include <iterator>

#include "game/texts/Texts.h"
#include "kinds/generated/LanguageKind.h"

namespace {

struct NamedLanguage {
  LanguageKind kind;
  const char* name;
};
// The order fixes the indexes, and the first entry is also the fallback for a current language
// that is not listed.
constexpr NamedLanguage Languages[] = {{LanguageKind::english, "English"},
                                       {LanguageKind::japanese, "日本語"},
                                       {LanguageKind::s_chinese, "简体中文"}};

}  // namespace

QStringList LanguageNames() {
  QStringList names;
  for (const NamedLanguage& each : Languages) names += QString::fromUtf8(each.name);
  return names;
}

int LanguagePlace() {
  const LanguageKind now = CurrentLanguage();
  const auto* const found = std::ranges::find(Languages, now, &NamedLanguage::kind);
  return found == std::end(Languages) ? 0 : int(found - Languages);
}

// The index is not checked: it must be 0 to 2, as LanguageNames and LanguagePlace give it.
LanguageId LanguageAt(int place) { return Languages[place].kind; }
