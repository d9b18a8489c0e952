#pragma once

#include <array>
#include <span>
#include <string>
#include <string_view>

#include "engine/Text.h"
#include "game/texts/Word.h"
#include "kinds/generated/Ids.h"

// Everything the player reads. No text of the game stands in its code: whatever has an identifier has a
// name and a description in three languages, written in the translation tables, and is asked for them here
// at the moment it is shown. A missing text shows the identifier instead, never nothing.
//
//   Name(ResourceId(ResourceKind::gold))           "Gold"
//   Description(upgrade, 2)                        what the third step of an upgrade says
//   Sentence(DomainSentence::UnlockAnnounce, a, b) "Farm work is now available in Town."
//
// A plain name or description costs two look-ups in arrays and no memory; the reference stays good until
// other texts are installed.

const std::string& Name(AnyId id);
const std::string& Description(AnyId id);
const std::string& Name(Word word);
const std::string& Description(Word word);
// Some content has a text for every step it takes: upgrades do.
const std::string& Name(AnyId id, int row);
const std::string& Description(AnyId id, int row);
int GetRowCount(AnyId id);
// Whether the current language has a text of its own for it.
bool ContainsName(AnyId id);
bool ContainsDescription(AnyId id);

// The name of `id` with its {0}, {1}, ... filled in, with words or numbers. A text that can't be filled so is
// shown as it stands, and its fault is written to the developers' log.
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

// The language and the layout that texts are read in. Changing them costs nothing; whoever keeps texts must
// ask for them again.
LanguageId CurrentLanguage();
void SetLanguage(LanguageId language);  // what is no language counts as English
void SetMobileTexts(bool isMobile);     // some names have a shorter form for small screens

// The player's own choice if there is one (the stored number; below 1: none), else the language of the
// computer ("ja_JP.UTF-8", "zh-Hans-CN", ...), else English.
LanguageId ChooseLanguage(int stored, std::string_view systemLocale);

// A text in all languages at once, for the few that are made before it is known who reads them.
struct ForeignWord {
  std::array<std::string, 3> texts;  // English, Japanese, Simplified Chinese

  const std::string& Get() const { return Get(CurrentLanguage()); }
  const std::string& Get(LanguageId language) const;
  bool operator==(const ForeignWord&) const = default;
};
ForeignWord CreateForeignWord(AnyId id);
ForeignWord CreateForeignWord(Word word);
ForeignWord CreateForeignSentence(AnyId id, std::span<const ForeignWord> arguments);
