/*
 * Converts between the numbers of a kind's values and their names; numbers without a name are
 * written as digits and can be parsed back.
 */
#include "kinds/Id.h"

#include <algorithm>
#include <mutex>
#include <string>
#include <unordered_map>

#include "engine/Text.h"

namespace {

// The digits of numbers that no value has, for example from a save of a later release.
std::string_view Digits(int order) {
  // Map nodes don't move, so a returned view stays valid after the lock is released and more
  // numbers are added.
  static std::mutex mutex;
  static std::unordered_map<int, std::string> digits;
  std::lock_guard lock(mutex);
  auto [entry, isNew] = digits.try_emplace(order);
  if (isNew) entry->second = std::to_string(order);
  return entry->second;
}

}  // namespace

std::string_view KindType::NameOf(int order) const {
  // Widened first, so that subtracting First can't overflow an int.
  const long long index = static_cast<long long>(order) - First;
  return index >= 0 && index < Count ? Names[index] : Digits(order);
}

bool KindType::TryParse(std::string_view text, int& order) const {
  order = 0;
  text = Trim(text);
  // Numbers are accepted without a range check. For other text that matches no name, `order` stays
  // 0.
  if (const std::optional<int> number = ParseInt(text)) {
    order = *number;
    return true;
  }
  // ByName holds indexes into Names, which must be sorted by name for the binary search. It stops
  // at the first name not below the text, hence the test for equality.
  const auto* const end = ByName + Count;
  const auto* const found = std::lower_bound(
      ByName, end, text, [this](int index, std::string_view name) { return Names[index] < name; });
  if (found == end || Names[*found] != text) return false;
  order = First + *found;
  return true;
}
