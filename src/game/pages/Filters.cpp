/*
 * Implements the filters by listed keyword and by typed text.
 */
#include "game/pages/Filters.h"

#include <set>

#include "engine/Text.h"

void WordFilter::Initialize(const std::vector<std::vector<std::string>>& listed) {
  std::set<std::string> words;
  for (const auto& keywords : listed) words.insert(keywords.begin(), keywords.end());
  // The set sorts the words and drops duplicates: {b, a} and {b} give "---", a, b.
  Words = {std::string(All)};
  Words.insert(Words.end(), words.begin(), words.end());
  selected_word = All;
}

bool WordFilter::ToFilter(const std::vector<std::string>& keywords) const {
  // Entries without keywords pass any selection.
  return selected_word == All || keywords.empty() ||
         std::ranges::find(keywords, selected_word) != keywords.end();
}

bool TextFilter::ToFilter(const std::vector<std::string>& keywords) const {
  // Here an entry without keywords passes only while the text is empty.
  return currentText.empty() || std::ranges::any_of(keywords, [this](const std::string& keyword) {
           return ContainsAnyCases(keyword, currentText);
         });
}
