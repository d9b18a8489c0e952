#include "kinds/Id.h"

#include <algorithm>
#include <charconv>
#include <mutex>
#include <string>
#include <unordered_map>

namespace {

// The digits of numbers that no value has, for example from a save of a later release.
std::string_view Digits(int order) {
  static std::mutex mutex;
  static std::unordered_map<int, std::string> digits;
  std::lock_guard lock(mutex);
  auto [entry, isNew] = digits.try_emplace(order);
  if (isNew) entry->second = std::to_string(order);
  return entry->second;
}

std::string_view Trimmed(std::string_view text) {
  constexpr std::string_view space = " \t\r\n\v\f";
  const auto first = text.find_first_not_of(space);
  if (first == text.npos) return {};
  return text.substr(first, text.find_last_not_of(space) - first + 1);
}

bool ReadNumber(std::string_view text, int& number) {
  if (text[0] == '+') {
    text.remove_prefix(1);
    if (text.empty() || text[0] == '-') return false;
  }
  const char* const end = text.data() + text.size();
  const auto [rest, error] = std::from_chars(text.data(), end, number);
  return error == std::errc() && rest == end;
}

}  // namespace

std::string_view KindType::NameOf(int order) const {
  const long long index = static_cast<long long>(order) - First;
  return index >= 0 && index < Count ? Names[index] : Digits(order);
}

bool KindType::TryParse(std::string_view text, int& order) const {
  order = 0;
  text = Trimmed(text);
  if (text.empty()) return false;
  if (text[0] == '+' || text[0] == '-' || (text[0] >= '0' && text[0] <= '9')) {
    int number = 0;
    if (!ReadNumber(text, number)) return false;
    order = number;
    return true;
  }
  const auto* const end = ByName + Count;
  const auto* const found = std::lower_bound(
      ByName, end, text, [this](int index, std::string_view name) { return Names[index] < name; });
  if (found == end || Names[*found] != text) return false;
  order = First + *found;
  return true;
}
