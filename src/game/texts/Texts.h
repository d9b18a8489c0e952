#pragma once

#include <array>
#include <span>
#include <string>
#include <string_view>

#include "engine/Text.h"
#include "game/texts/Word.h"
#include "kinds/generated/Ids.h"

// The texts that the player reads. None of them is in the code: the translation tables have a name and a
// description in three languages for each identifier. Call these functions when the text is shown, since the
// language may change. For a missing text they return the identifier.
//
//   Name(ResourceId(ResourceKind::gold))           "Gold"
//   Description(upgrade, 2)                        what the third step of an upgrade says
//   Sentence(DomainSentence::UnlockAnnounce, a, b) "Farm work is now available in Town."
//
// The references are valid until other texts are installed.

const std::string& Name(AnyId id);
const std::string& Description(AnyId id);
const std::string& Name(Word word);
const std::string& Description(Word word);
// For content with a text for each clear, such as upgrades.
const std::string& Name(AnyId id, int row);
const std::string& Description(AnyId id, int row);
int GetRowCount(AnyId id);
// Whether the current language has a text of its own for it.
bool ContainsName(AnyId id);
bool ContainsDescription(AnyId id);

// The name of `id` with {0}, {1}, ... replaced by the arguments. If that fails, the error is logged and the
// text is returned as it is.
std::string MakeSentence(AnyId id, std::span<const TextArgument> arguments);
std::string MakeSentence(Word word, std::span<const TextArgument> arguments);

template <class IdOrWord, class... Arguments>
std::string Sentence(IdOrWord id, const Arguments&... arguments) {
  if constexpr (sizeof...(Arguments) == 0) {
    return MakeSentence(id, {});
  } else {
    const TextArgument texts[] = {arguments...};
    return MakeSentence(id, texts);
  }
}

// The language of the texts, and whether the shorter names for the small layout are used. Texts that were
// copied before a change don't follow it.
LanguageId CurrentLanguage();
void SetLanguage(LanguageId language);  // invalid values count as English
void SetMobileTexts(bool isMobile);

// The player's own choice if there is one (the stored number; below 1: none), else the language of the
// computer ("ja_JP.UTF-8", "zh-Hans-CN", ...), else English.
LanguageId ChooseLanguage(int stored, std::string_view systemLocale);

// A text in all languages, for texts that are made before the language is known.
struct ForeignWord {
  std::array<std::string, 3> texts;  // English, Japanese, Simplified Chinese

  const std::string& Get() const { return Get(CurrentLanguage()); }
  const std::string& Get(LanguageId language) const;
  bool operator==(const ForeignWord&) const = default;
};
ForeignWord CreateForeignWord(AnyId id);
ForeignWord CreateForeignSentence(AnyId id, std::span<const ForeignWord> arguments);
