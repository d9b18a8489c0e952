/*
 * Parses a text summary line by line, merges entries with the same name and sort, and writes them
 * as rows separated by commas. One line that can't be read ends the whole conversion, as the
 * exception isn't caught here.
 */
#include "game/platform/StandardData.h"

#include <algorithm>
#include <stdexcept>

#include "engine/Text.h"
#include "game/texts/NumberText.h"

// For "- StatsKind.Additive.luck: 2", the bullet, the marker and the spaces are cut out, which
// leaves "luck:2", and so luck with 2.
StandardDataContainer::StandardData StandardDataContainer::ReadLine(std::string_view line) {
  constexpr std::string_view Additive = "StatsKind.Additive.", Multiplicative = "StatsKind.Multiplicative.";
  const bool isAdditive = line.find(Additive) != line.npos;
  if (!isAdditive && line.find(Multiplicative) == line.npos) {
    throw std::invalid_argument(
        "A line in summary doesn't contain StatsKind.Additive. or StatsKind.Multiplicative. Data:" +
        std::string(line));
  }
  // The marker found above is ASCII, so the line is long enough and the loop ends within it.
  size_t bullet = 1;  // the first character, in bytes of UTF-8
  while ((line[bullet] & 0xC0) == 0x80) ++bullet;
  std::string entry = Join(Split(line.substr(bullet), isAdditive ? Additive : Multiplicative), "");
  std::erase(entry, ' ');

  const auto pieces = Split(entry, ":");
  const auto value = pieces.size() >= 2 ? ReadNumber(pieces[1]) : std::nullopt;
  if (!value) throw std::invalid_argument("A line in summary has no value. Data:" + std::string(line));
  return {std::string(pieces[0]), isAdditive, *value};
}

StandardDataContainer StandardDataContainer::CreateFromRawSummary(std::string_view summary) {
  StandardDataContainer container;
  for (const std::string_view line : Split(summary, "\n")) {
    StandardData entry = ReadLine(line);
    // A linear search keeps the order of first appearance.
    const auto same = std::ranges::find_if(container._data, [&](const StandardData& other) {
      return other.isAdditive == entry.isAdditive && other.name == entry.name;
    });
    if (same == container._data.end()) {
      container._data.push_back(std::move(entry));
    } else {
      same->value += entry.value;
    }
  }
  return container;
}

// The first column says 加算 for additive and 乗算 for multiplicative.
std::string StandardDataContainer::ToCsv() const {
  std::string csv;
  for (const auto& [name, isAdditive, value] : _data)
    csv += FormatText("{0},{1},{2}\n", {isAdditive ? "加算" : "乗算", name, value});
  return csv;
}
