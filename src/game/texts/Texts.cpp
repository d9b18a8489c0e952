/*
 * Answers text requests from the installed tables and supplies a substitute where a text is
 * missing. Name and Description go through Get to Find, which chooses row and column, and then to
 * Missing if nothing was found. Sentences are names whose placeholders are filled afterwards. The
 * language and the layout are shared state read at each lookup, so a change shows at the next
 * call. Foreign words go through the languages one by one instead of using the current one.
 */
#include "game/texts/Texts.h"

#include <algorithm>
#include <unordered_set>

#include "engine/Log.h"
#include "game/texts/TextTables.h"
#include "kinds/generated/LanguageKind.h"

namespace {

LanguageId currentLanguage = LanguageKind::english;
bool mobileTexts = false;

// Language numbers start at 1 and table cells at 0, so 3 becomes 2. Numbers outside 1 to 3 become
// 0, the English cell.
int Index(LanguageId language) {
  const bool isLanguage = language.Order >= 1 && language.Order <= TextTables::Languages;
  return isLanguage ? language.Order - 1 : 0;
}

// Stores a substitute for a missing text, since callers get a reference.
const std::string& Keep(std::string text) {
  // Elements of an unordered_set stay at their address when it grows, so the references remain
  // valid. Nothing is erased, and equal substitutes share one entry.
  static std::unordered_set<std::string> texts;
  return *texts.insert(std::move(text)).first;
}

// For an identifier named abc, a missing description of row 2 reads "abc's Description (2)" in a
// table of form Many. Without a table it is "abc's description", so the capital shows whether a
// table exists.
const std::string& Missing(AnyId id, int row, TextTables::Column column) {
  static const std::string empty;
  const TextTables* const texts = TextTables::Installed().get();
  const bool hasTable = texts && texts->Contains(*id.Type);
  if (hasTable && texts->FormOf(*id.Type) == TextTables::Form::Mobile) return empty;
  std::string text(id.Name());
  if (column == TextTables::Description) text += hasTable ? "'s Description" : "'s description";
  if (row >= 0 && hasTable && texts->FormOf(*id.Type) == TextTables::Form::Many) {
    text += " (" + std::to_string(row) + ")";
  }
  return Keep(std::move(text));
}

// Gives nullptr instead of a substitute, so callers can tell a missing text from a real one.
const std::string* Find(AnyId id, int row, LanguageId language, TextTables::Column column) {
  const TextTables* const texts = TextTables::Installed().get();
  if (!texts || !texts->Contains(*id.Type)) return nullptr;
  const TextTables::Form form = texts->FormOf(*id.Type);
  // Other forms have one text for each identifier, kept in row 0, so the row asked for doesn't
  // matter.
  if (form != TextTables::Form::Many) row = 0;
  // A missing mobile name doesn't fall back to the normal one; Get then returns the empty text for
  // this form.
  if (form == TextTables::Form::Mobile && mobileTexts && column == TextTables::Name) {
    column = TextTables::MobileName;
  }
  return texts->Find(id, row, Index(language), column);
}

const std::string& Get(AnyId id, int row, TextTables::Column column) {
  // A negative row reads row 0, but Missing receives the original number and then leaves the row
  // out of the substitute.
  const std::string* const text = Find(id, std::max(row, 0), currentLanguage, column);
  return text ? *text : Missing(id, row, column);
}

const std::string& Get(Word word, TextTables::Column column) {
  const TextTables* const texts = TextTables::Installed().get();
  const std::string* const text = texts ? texts->Find(word.key, Index(currentLanguage), column) : nullptr;
  return text ? *text : Keep(std::string(word.key));
}

// Only std::invalid_argument is turned into a log entry and the unfilled text; other exceptions
// reach the caller.
std::string Fill(std::string_view key, const std::string& format, std::span<const TextArgument> arguments) {
  try {
    return FormatText(format, arguments);
  } catch (const std::invalid_argument& error) {
    Debug::Log(key, error.what());
    return format;
  }
}

}  // namespace

const std::string& Name(AnyId id) { return Get(id, 0, TextTables::Name); }
const std::string& Description(AnyId id) { return Get(id, 0, TextTables::Description); }
const std::string& Name(Word word) { return Get(word, TextTables::Name); }
const std::string& Description(Word word) { return Get(word, TextTables::Description); }
const std::string& Name(AnyId id, int row) { return Get(id, row, TextTables::Name); }
const std::string& Description(AnyId id, int row) { return Get(id, row, TextTables::Description); }

// Without a table of form Many the answer is 1, for the single text. An identifier in such a table
// whose rows were never set gives 0.
int GetRowCount(AnyId id) {
  const TextTables* const texts = TextTables::Installed().get();
  if (!texts || !texts->Contains(*id.Type) || texts->FormOf(*id.Type) != TextTables::Form::Many) return 1;
  return texts->GetRowCount(id);
}

// The pointer is tested, not the text, so a text that is present but empty counts.
bool ContainsName(AnyId id) { return Find(id, 0, currentLanguage, TextTables::Name); }
bool ContainsDescription(AnyId id) { return Find(id, 0, currentLanguage, TextTables::Description); }

std::string MakeSentence(AnyId id, std::span<const TextArgument> arguments) {
  return Fill(id.Name(), Name(id), arguments);
}

std::string MakeSentence(Word word, std::span<const TextArgument> arguments) {
  return Fill(word.key, Name(word), arguments);
}

LanguageId CurrentLanguage() { return currentLanguage; }
// Passing through Index keeps the stored language within 1 to 3: 7 becomes 0 and then 1.
void SetLanguage(LanguageId language) { currentLanguage = LanguageId(Index(language) + 1); }
void SetMobileTexts(bool isMobile) { mobileTexts = isMobile; }

LanguageId ChooseLanguage(int stored, std::string_view systemLocale) {
  if (stored >= 1 && stored <= TextTables::Languages) return LanguageId(stored);
  // The tag must match the start of the locale and end there or before a character that is no
  // letter or digit. "ja_JP.UTF-8" matches ja, but "jav" doesn't. Underscores count as hyphens, so
  // "zh_CN.UTF-8" matches zh-CN. Case matters.
  auto speaks = [&](std::string_view tag) {
    std::string locale(systemLocale.substr(0, tag.size()));
    std::ranges::replace(locale, '_', '-');
    const bool ends = systemLocale.size() <= tag.size() ||
                      !std::isalnum(static_cast<unsigned char>(systemLocale[tag.size()]));
    return ends && locale == tag;
  };
  if (speaks("ja")) return LanguageKind::japanese;
  if (speaks("zh-CN") || speaks("zh-SG") || speaks("zh-Hans")) return LanguageKind::s_chinese;
  // Other Chinese locales, such as zh-TW or zh-Hant, end up here as well.
  return LanguageKind::english;
}

const std::string& ForeignWord::Get(LanguageId language) const { return texts[Index(language)]; }

ForeignWord CreateForeignWord(AnyId id) {
  ForeignWord word;
  for (int i = 0; i < TextTables::Languages; ++i) {
    const std::string* const text = Find(id, 0, LanguageId(i + 1), TextTables::Name);
    // The plain identifier stands in for the missing text, even for the mobile form, where Name
    // would give an empty one.
    word.texts[i] = text ? *text : id.Name();
  }
  return word;
}

// Each language is filled with the arguments' texts in that same language. FormatText is called
// without Fill, so its std::invalid_argument reaches the caller.
ForeignWord CreateForeignSentence(AnyId id, std::span<const ForeignWord> arguments) {
  ForeignWord word = CreateForeignWord(id);
  for (int i = 0; i < TextTables::Languages; ++i) {
    std::vector<TextArgument> texts;
    for (const ForeignWord& argument : arguments) texts.emplace_back(argument.texts[i]);
    word.texts[i] = FormatText(word.texts[i], texts);
  }
  return word;
}
