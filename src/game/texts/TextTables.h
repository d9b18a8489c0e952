#pragma once

#include <array>
#include <bitset>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "kinds/generated/Ids.h"

// The translation tables that the functions of Texts.h read: the texts of each identifier in every language.
// Made when the content is read, and then installed for the whole program.
class TextTables {
 public:
  enum class Form {
    One,     // one text for each identifier
    Mobile,  // the same, with a second name for the small layout; missing texts are empty
    Many     // a row for each step
  };
  // Story steps have two more texts: what is said when the step is done, and a description for later lives.
  enum Column { Name, Description, MobileName, Answer, Later };
  static constexpr int Columns = 5;
  static constexpr int Languages = 3;  // English, Japanese, Simplified Chinese

  // The type of the identifiers in a table; nullptr for the two text kinds that belong to no type.
  static const KindType* TypeOf(TextKindId textKind);

  // Returns false if there is a table for these identifiers already.
  bool Add(const KindType& kind, Form form);
  bool Contains(const KindType& kind) const { return TableOf(kind) != nullptr; }
  Form FormOf(const KindType& kind) const { return TableOf(kind)->form; }

  // `id` must have a table. Missing rows are added.
  void Set(AnyId id, int row, int language, Column column, std::string_view text);
  // Sets the text in the languages that have none.
  void SetMissing(AnyId id, int row, Column column, std::string_view text);
  // nullptr if there is no such text. It may be there and empty.
  const std::string* Find(AnyId id, int row, int language, Column column) const;
  int GetRowCount(AnyId id) const;

  // The same for texts of the interface (Word.h).
  void Set(std::string_view key, int language, Column column, std::string_view text);
  const std::string* Find(std::string_view key, int language, Column column) const;

  // With nullptr all texts are missing, and identifiers are shown instead.
  static void Install(std::shared_ptr<const TextTables> texts);
  static const std::shared_ptr<const TextTables>& Installed();

 private:
  struct Row {
    std::array<std::string, Languages * Columns> texts;
    std::bitset<Languages * Columns> present;
  };
  struct Table {
    Form form;
    std::vector<std::vector<Row>> values;
  };

  const Table* TableOf(const KindType& kind) const {
    const auto index = static_cast<size_t>(&kind - KindTypes);
    return index < _tables.size() ? _tables[index].get() : nullptr;
  }

  std::vector<std::unique_ptr<Table>> _tables;  // in the order of KindTypes
  std::map<std::string, Row, std::less<>> _words;
};
