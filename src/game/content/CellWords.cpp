/*
 * Turns the fields of a cell's item into numbers and ids, and throws CellError with a phrase for
 * the content's writer when a field doesn't fit.
 */
#include "game/content/CellWords.h"

#include <fmt/format.h>

#include <cctype>

#include "engine/Text.h"

// With a word, both positions start at 1, without one at 0, so "Research:slime:5" and "slime:5"
// both count two fields and begin reading at "slime".
CellItem::CellItem(std::string_view text, const NewIdReplacer& ids, bool hasWord)
    : _fields(Split(text, ":")), _first(hasWord), _next(hasWord), _ids(ids) {}

void CellItem::Read(std::string_view field, int& number) const {
  const std::optional<int> found = ParseInt(field);
  if (!found || *found < 0) throw CellError(fmt::format("has \"{}\" in place of a whole number", field));
  number = *found;
}

void CellItem::Read(std::string_view field, double& number) const {
  const std::optional<double> found = ParseDouble(field);
  if (!found) throw CellError(fmt::format("has \"{}\" in place of a number", field));
  number = *found;
}

int CellItem::Find(const KindType& kind, std::string_view field) const {
  const std::optional<int> found = _ids.Find(kind, field);
  if (!found) throw CellError(fmt::format("names \"{}\", and there is no such {}", field, NounOf(kind)));
  return *found;
}

std::string NounOf(const KindType& kind) {
  std::string_view name = kind.Name;
  // A kind named "UniqueEquipmentNameKind" loses its last four letters and becomes "unique
  // equipment name".
  if (name.ends_with("Kind")) name.remove_suffix(4);
  std::string noun;
  for (const char c : name) {
    if (std::isupper(static_cast<unsigned char>(c)) && !noun.empty()) noun += ' ';
    noun += static_cast<char>(std::tolower(static_cast<unsigned char>(c)));
  }
  return noun;
}
