/*
 * Keeps texts in one table for each kind, addressed by value, row and a cell for column and
 * language; interface words have a map of their own. A table is created with Add, filled with Set
 * and SetMissing, and then shared as read-only through Install. A presence bit beside each text
 * tells an empty text from a missing one.
 */
#include "game/texts/TextTables.h"

namespace {

std::shared_ptr<const TextTables> installed;

}  // namespace

const KindType* TextTables::TypeOf(TextKindId textKind) {
  for (int kind = 0; kind < KindTypeCount; ++kind) {
    if (KindTypes[kind].Text == textKind) return &KindTypes[kind];
  }
  return nullptr;
}

// The index is the distance from the start of KindTypes, so `kind` must be an element of that
// array and not a copy. Kinds skipped while growing stay null, which means no table. Each value
// starts with no rows.
bool TextTables::Add(const KindType& kind, Form form) {
  const auto index = static_cast<size_t>(&kind - KindTypes);
  if (_tables.size() <= index) _tables.resize(index + 1);
  if (_tables[index]) return false;
  _tables[index] = std::make_unique<Table>(Table{form, std::vector<std::vector<Row>>(kind.Count)});
  return true;
}

void TextTables::Set(AnyId id, int row, int language, Column column, std::string_view text) {
  // at() throws std::out_of_range for a number outside the kind; the table itself isn't checked.
  auto& rows = _tables[&*id.Type - KindTypes]->values.at(id.Order - id.Type->First);
  if (rows.size() <= static_cast<size_t>(row)) rows.resize(row + 1);
  // Languages lie side by side within a column: Answer (3) in Simplified Chinese (2) is cell 3 * 3
  // + 2 = 11 of 0 to 14.
  const int cell = column * Languages + language;
  rows[row].texts[cell] = text;
  rows[row].present.set(cell);
}

void TextTables::SetMissing(AnyId id, int row, Column column, std::string_view text) {
  for (int language = 0; language < Languages; ++language) {
    // Find looks at the presence bit, so a text that was set to empty is kept.
    if (!Find(id, row, language, column)) Set(id, row, language, column, text);
  }
}

const std::string* TextTables::Find(AnyId id, int row, int language, Column column) const {
  const Table* const table = TableOf(*id.Type);
  // A number below First wraps to a huge unsigned value, so the one comparison with the size
  // rejects both ends.
  const auto value = static_cast<size_t>(id.Order - id.Type->First);
  if (!table || value >= table->values.size()) return nullptr;
  const auto& rows = table->values[value];
  if (static_cast<size_t>(row) >= rows.size()) return nullptr;
  const int cell = column * Languages + language;
  return rows[row].present[cell] ? &rows[row].texts[cell] : nullptr;
}

int TextTables::GetRowCount(AnyId id) const {
  const Table* const table = TableOf(*id.Type);
  const auto value = static_cast<size_t>(id.Order - id.Type->First);
  if (!table || value >= table->values.size()) return 0;
  return static_cast<int>(table->values[value].size());
}

void TextTables::Set(std::string_view key, int language, Column column, std::string_view text) {
  Row& row = _words[std::string(key)];
  row.texts[column * Languages + language] = text;
  row.present.set(column * Languages + language);
}

const std::string* TextTables::Find(std::string_view key, int language, Column column) const {
  // The map's transparent comparison lets the view be searched without making a string.
  const auto word = _words.find(key);
  const int cell = column * Languages + language;
  return word != _words.end() && word->second.present[cell] ? &word->second.texts[cell] : nullptr;
}

// The former tables are freed once no other shared_ptr holds them, and references to their texts
// end with them.
void TextTables::Install(std::shared_ptr<const TextTables> texts) { installed = std::move(texts); }

const std::shared_ptr<const TextTables>& TextTables::Installed() { return installed; }
