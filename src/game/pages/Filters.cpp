#include "game/pages/Filters.h"

#include <cctype>
#include <set>

namespace {

std::string Small(std::string_view text) {
  std::string small(text);
  for (char& c : small) c = static_cast<char>(std::tolower(static_cast<unsigned char>(c)));
  return small;
}

}  // namespace

void WordFilter::Initialize(const std::vector<std::vector<std::string>>& listed) {
  std::set<std::string> words;
  for (const auto& keywords : listed) words.insert(keywords.begin(), keywords.end());
  Words = {std::string(All)};
  Words.insert(Words.end(), words.begin(), words.end());
  selected_word = All;
}

bool WordFilter::ToFilter(const std::vector<std::string>& keywords) const {
  return selected_word == All || keywords.empty() ||
         std::ranges::find(keywords, selected_word) != keywords.end();
}

bool TextFilter::ToFilter(const std::vector<std::string>& keywords) const {
  if (currentText.empty()) return true;
  const std::string wanted = Small(currentText);
  return std::ranges::any_of(
      keywords, [&](const std::string& keyword) { return Small(keyword).find(wanted) != std::string::npos; });
}
