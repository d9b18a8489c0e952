#pragma once

#include <array>
#include <bitset>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "kinds/generated/Ids.h"

// The loaded translation tables that Texts.h reads from: for each identifier its texts in every language.
// Made once, when the content is read, and then installed for the whole program.
class TextTables {
 public:
  enum class Form {
    One,     // one text for each identifier
    Mobile,  // one, with a second name for small screens; what is missing stays empty
    Many     // a row for each step
  };
  enum Column { Name, Description, MobileName };
  static constexpr int Languages = 3;  // English, Japanese, Simplified Chinese

  // The identifiers that a text kind holds texts for. None for the two kinds without texts.
  static const KindType* TypeOf(TextKindId textKind);

  // A second table for the same identifiers is refused.
  bool Add(const KindType& kind, Form form);
  bool Contains(const KindType& kind) const { return TableOf(kind) != nullptr; }
  Form FormOf(const KindType& kind) const { return TableOf(kind)->form; }

  // `id` must have a table; a row that isn't there yet is made.
  void Set(AnyId id, int row, int language, Column column, std::string_view text);
  // The same for all those languages that have no such text.
  void SetMissing(AnyId id, int row, Column column, std::string_view text);
  // Null when there is no such text. An empty text is one.
  const std::string* Find(AnyId id, int row, int language, Column column) const;
  int GetRowCount(AnyId id) const;

  // The same for the interface's own words (Word.h).
  void Set(std::string_view key, int language, Column column, std::string_view text);
  const std::string* Find(std::string_view key, int language, Column column) const;

  // Null takes the texts away: then everything is called by its identifier.
  static void Install(std::shared_ptr<const TextTables> texts);
  static const std::shared_ptr<const TextTables>& Installed();

 private:
  struct Row {
    std::array<std::string, Languages * 3> texts;
    std::bitset<Languages * 3> present;
  };
  struct Table {
    Form form;
    std::vector<std::vector<Row>> values;
  };

  const Table* TableOf(const KindType& kind) const {
    const auto index = static_cast<size_t>(&kind - KindTypes);
    return index < _tables.size() ? _tables[index].get() : nullptr;
  }

  std::vector<std::unique_ptr<Table>> _tables;  // in the order of the kinds
  std::map<std::string, Row, std::less<>> _words;
};
