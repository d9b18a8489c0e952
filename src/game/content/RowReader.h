#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/Text.h"
#include "game/content/CellParser.h"
#include "game/content/ContentReport.h"
#include "game/content/NameUses.h"
#include "game/content/rows/AllyMasterData.h"
#include "game/content/Table.h"
#include "game/texts/TextTables.h"

// Reads the cells of a table row by the names of their columns. A cell that can't be read is reported with
// its place and what was expected, and counts as empty, so that the report lists all errors at once.
class RowReader {
 public:
  struct Context {
    const NewIdReplacer& ids;
    const CellParser& cells;
    TextTables& texts;
    ContentReport& report;
    NameUses& uses;
  };

  RowReader(const Table& table, const Table::Row& row, const Context& context)
      : _table(table), _row(row), _context(context) {
    context.uses.SetRow(table, row);
  }

  const std::string& Text(std::string_view column);
  bool Flag(std::string_view column);  // TRUE or FALSE; empty is false
  int Whole(std::string_view column) { return Required(column, OptionalWhole(column), "a whole number"); }
  int64_t Whole64(std::string_view column) {
    return Required(column, OptionalWhole64(column), "a whole number");
  }
  double Real(std::string_view column) { return Required(column, OptionalReal(column), "a number"); }
  std::optional<int> OptionalWhole(std::string_view column);
  std::optional<int64_t> OptionalWhole64(std::string_view column);
  std::optional<double> OptionalReal(std::string_view column);

  // 0 ("nothing") for an empty cell; the required one must not be empty.
  template <class Kind>
  Id<Kind> OptionalId(std::string_view column) {
    const std::string& name = Text(column);
    if (name.empty()) return {};
    return Id<Kind>(FindId(column, name, Id<Kind>::Type()));
  }
  template <class Kind>
  Id<Kind> RequiredId(std::string_view column) {
    if (Text(column).empty()) Report(column, "is empty and should name a " + NounOf(Id<Kind>::Type()));
    return OptionalId<Kind>(column);
  }
  template <class Kind>
  std::vector<Id<Kind>> Ids(std::string_view column) {
    std::vector<Id<Kind>> ids;
    ForEachLine(column, [&](std::string_view line) {
      const std::optional<Id<Kind>> id = _context.ids.Find<Kind>(Trim(line));
      if (!id) throw CellError("is no " + NounOf(Id<Kind>::Type()));
      ids.push_back(*id);
    });
    return ids;
  }
  std::vector<AreaId> Areas() {
    const AreaId area = OptionalId<AreaKind>("Area");
    return Text("Area").empty() ? std::vector<AreaId>() : std::vector{area};
  }

  DealingList Dealings(std::string_view column, bool multiplierWorks = true);
  ConditionList Conditions(std::string_view column);
  std::vector<LockCondition> Events(std::string_view column);
  std::vector<BulkDealingPtr> BulkDealings(std::string_view column);
  std::vector<std::shared_ptr<const ICalculateMethod>> Curves(std::string_view column);
  // `parse` is ParseInt, ParseInt64 or ParseDouble.
  template <class T>
  std::vector<T> Numbers(std::string_view column, std::optional<T> (*parse)(std::string_view)) {
    std::vector<T> list;
    ForEachLine(column, [&](std::string_view line) {
      const std::optional<T> number = parse(line);
      if (!number) throw CellError(std::is_integral_v<T> ? "should be a whole number" : "should be a number");
      list.push_back(*number);
    });
    return list;
  }
  std::vector<EffectId> EffectIds(std::string_view column);
  // Line i of the first column is an effect, line i of the second its curve.
  std::vector<EffectGrowth> Effects(std::string_view kindColumn, std::string_view curveColumn);
  // The three columns "ResourceIdOfEffect", "ResourcePassiveSkillKind" and "...Method", line by line.
  std::vector<AddResourceEffectData> ResourceEffects();
  // One of several words. Without `whenEmpty` the cell must not be empty.
  template <class T>
  T Choice(std::string_view column, std::optional<T> whenEmpty,
           std::initializer_list<std::pair<std::string_view, T>> choices) {
    const std::string& text = Text(column);
    if (text.empty() && whenEmpty) return *whenEmpty;
    std::string expected;
    for (const auto& [word, value] : choices) {
      if (word == text) return value;
      expected.append(expected.empty() ? "" : ", ").append(word);
    }
    Report(column, text, "should be one of " + expected);
    return {};
  }
  // The skill in the columns "...Skill", "...SkillName", "...SkillInterval" and so on.
  std::optional<SkillData> Skill(std::string_view column);

  // Calls `read` for each line of a cell that isn't empty. It throws CellError for an invalid one.
  template <class Read>
  void ForEachLine(std::string_view column, Read read) {
    std::string_view rest = Text(column);
    while (!rest.empty()) {
      const std::string_view line = rest.substr(0, rest.find('\n'));
      rest.remove_prefix(std::min(line.size() + 1, rest.size()));
      if (!line.empty()) Try(column, line, [&] { read(line); });
    }
  }
  template <class Read>
  void Try(std::string_view column, std::string_view text, Read read) {
    try {
      read();
    } catch (const CellError& error) {
      Report(column, text, error.what());
    }
  }

  // Uses the row's own texts where the translation tables have none.
  void NameAndDescription(AnyId id, int textRow = 0);

  void Report(std::string_view column, std::string_view text, std::string_view problem);
  void Report(std::string_view column, std::string_view problem);
  // No error in the row so far.
  bool IsGood() const { return _isGood; }
  const CellParser& Cells() const { return _context.cells; }
  std::string Place() const { return _table.Place(_row); }

 private:
  template <class T>
  T Required(std::string_view column, std::optional<T> value, const char* expected) {
    if (!value && Text(column).empty()) Report(column, std::string("is empty and should be ") + expected);
    return value.value_or(T());
  }
  int FindId(std::string_view column, std::string_view name, const KindType& kind);

  const Table& _table;
  const Table::Row& _row;
  const Context& _context;
  size_t _next = 0;  // the column after the last one read, since columns are mostly read in order
  bool _isGood = true;
};
