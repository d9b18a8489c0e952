/*
 * Turns the cells of one row into typed values. The readers get their cell through Text, and those
 * for cells with several lines go through ForEachLine, which catches the CellError of a bad line
 * and reports it. Such a line is left out of the result, so lists that are paired by line are
 * compared in length before use. Errors and missing columns clear _isGood, which is not set again
 * for this row; callers test it to avoid follow-up messages.
 */
#include "game/content/RowReader.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/Text.h"

// Tries the column at _next first and searches by name only if that is another one. After "Id" in
// column 0, a "Name" in column 1 is found at once; reading "Id" again takes a search and sets
// _next back to 1. The result refers to the table's own cell or to a static empty string, so it
// stays valid after later calls, which Skill relies on.
const std::string& RowReader::Text(std::string_view column) {
  static const std::string empty;
  size_t index = _next;
  if (index >= _table.columns.size() || _table.columns[index] != column) {
    const int found = _table.ColumnIndex(column);
    if (found < 0) {
      // Reported only once, for the first row.
      if (&_row == &_table.rows.front()) {
        _context.report.Error(fmt::format("{}: the column {} is missing.", _table.file, column));
      }
      // This happens for every row and not just the reported one, so that Add rejects the later
      // rows as well.
      _isGood = false;
      return empty;
    }
    index = static_cast<size_t>(found);
  }
  _next = index + 1;
  if (index < _row.cells.size()) return _row.cells[index];
  // A row that ends early is reported once: with 5 columns and 3 cells, reading the fourth reports
  // it and clears _isGood, and reading the fifth stays silent.
  if (_isGood) Report(column, "is missing: the row ends before it");
  return empty;
}

bool RowReader::Flag(std::string_view column) {
  std::string text = Text(column);
  // The parameter is an unsigned char because std::tolower is undefined for negative values, which
  // a plain char can have in non-ASCII text.
  std::ranges::transform(text, text.begin(), [](unsigned char c) { return std::tolower(c); });
  if (text != "true" && text != "false" && !text.empty()) Report(column, text, "should be TRUE or FALSE");
  return text == "true";
}

// Both an empty and an unreadable cell give nullopt, but only the unreadable one is reported here.
// Required reports the empty one, so a bad cell gets one message and not two.
std::optional<int> RowReader::OptionalWhole(std::string_view column) {
  const std::string& text = Text(column);
  const std::optional<int> number = ParseInt(text);
  if (!number && !text.empty()) Report(column, text, "should be a whole number");
  return number;
}

std::optional<int64_t> RowReader::OptionalWhole64(std::string_view column) {
  const std::string& text = Text(column);
  const std::optional<int64_t> number = ParseInt64(text);
  if (!number && !text.empty()) Report(column, text, "should be a whole number");
  return number;
}

std::optional<double> RowReader::OptionalReal(std::string_view column) {
  const std::string& text = Text(column);
  const std::optional<double> number = ParseDouble(text);
  if (!number && !text.empty()) Report(column, text, "should be a number");
  return number;
}

// An unknown name gives 0, the same value as an empty cell in OptionalId; the report tells the two
// apart.
int RowReader::FindId(std::string_view column, std::string_view name, const KindType& kind) {
  const std::optional<int> order = _context.ids.Find(kind, name);
  if (!order) Report(column, name, "is no " + NounOf(kind));
  return order.value_or(0);
}

DealingList RowReader::Dealings(std::string_view column, bool multiplierWorks) {
  DealingList list;
  ForEachLine(column, [&](std::string_view line) {
    const ContentWords::Dealing dealing = Cells().Dealing(line);
    if (!multiplierWorks) dealing->MultiplierWorks = false;
    list.Add(dealing);
  });
  return list;
}

ConditionList RowReader::Conditions(std::string_view column) {
  ConditionList list;
  ForEachLine(column, [&](std::string_view line) { list.Add(Cells().Condition(line)); });
  return list;
}

std::vector<LockCondition> RowReader::Events(std::string_view column) {
  std::vector<LockCondition> list;
  ForEachLine(column, [&](std::string_view line) { list.push_back(Cells().Event(line)); });
  return list;
}

std::vector<BulkDealingPtr> RowReader::BulkDealings(std::string_view column) {
  std::vector<BulkDealingPtr> list;
  ForEachLine(column, [&](std::string_view line) { list.push_back(Cells().BulkDealing(line)); });
  return list;
}

std::vector<std::shared_ptr<const ICalculateMethod>> RowReader::Curves(std::string_view column) {
  std::vector<std::shared_ptr<const ICalculateMethod>> list;
  ForEachLine(column, [&](std::string_view line) {
    std::string item(line);
    // Spaces are removed first, so a line of nothing but spaces is skipped and adds no curve.
    std::erase(item, ' ');
    if (!item.empty()) list.push_back(Cells().Curve(item));
  });
  return list;
}

std::vector<EffectId> RowReader::EffectIds(std::string_view column) {
  std::vector<EffectId> list;
  ForEachLine(column, [&](std::string_view line) { list.push_back(Cells().ParseEffectId(line)); });
  return list;
}

std::vector<EffectGrowth> RowReader::Effects(std::string_view kindColumn, std::string_view curveColumn) {
  const std::vector<EffectId> kinds = EffectIds(kindColumn);
  const auto curves = Curves(curveColumn);
  std::vector<EffectGrowth> effects;
  // With 3 kinds and 2 curves it is unclear which line is missing, so no pair is built at all. If
  // the row already has an error, a dropped line may be the cause, and the count is not reported.
  if (kinds.size() != curves.size()) {
    if (IsGood()) {
      Report(curveColumn,
             fmt::format("has {} lines for the {} of {}", curves.size(), kinds.size(), kindColumn));
    }
    return effects;
  }
  for (size_t i = 0; i < kinds.size(); ++i) effects.push_back({kinds[i], curves[i]});
  return effects;
}

// Groups the effects by resource, in the order in which the resources first appear. The lines
// wood, wood, stone with the effects a, b, c give wood with a and b, and stone with c.
std::vector<AddResourceEffectData> RowReader::ResourceEffects() {
  const std::vector<ResourceId> resources = Ids<ResourceKind>("ResourceIdOfEffect");
  const std::vector<EffectGrowth> effects = Effects("ResourcePassiveSkillKind", "ResourcePassiveSkillMethod");
  std::vector<AddResourceEffectData> result;
  if (resources.size() != effects.size()) {
    if (IsGood()) Report("ResourceIdOfEffect", "should have as many lines as ResourcePassiveSkillKind");
    return result;
  }
  for (size_t i = 0; i < resources.size(); ++i) {
    auto entry = std::ranges::find(result, resources[i], &AddResourceEffectData::ResourceId);
    // The insertion may move the vector's elements, so the iterator it returns must replace the
    // old one.
    if (entry == result.end()) entry = result.insert(entry, {resources[i], {}});
    entry->LevelEffects.push_back(effects[i]);
  }
  return result;
}

std::optional<SkillData> RowReader::Skill(std::string_view column) {
  const std::string prefix(column);
  const std::string &kind = Text(column), &name = Text(prefix + "Name"),
                    &interval = Text(prefix + "Interval"), &value = Text(prefix + "Value"),
                    &attributes = Text(prefix + "Attribute");
  std::optional<SkillData> skill;
  // An error in any of the five cells is reported under the main column with the text of `kind`,
  // and the skill stays empty.
  Try(column, kind, [&] { skill = Cells().Skill(kind, name, interval, value, attributes); });
  return skill;
}

void RowReader::NameAndDescription(AnyId id, int textRow) {
  // This test comes before any column is read, so tables of kinds without texts need no Name or
  // Description column.
  if (!_context.texts.Contains(*id.Type)) return;
  // An empty name is not set, so that the identifier is shown; a description may be empty.
  if (const std::string& name = Text("Name"); !name.empty()) {
    for (const auto column : {TextTables::Name, TextTables::MobileName})
      _context.texts.SetMissing(id, textRow, column, name);
  }
  _context.texts.SetMissing(id, textRow, TextTables::Description, Text("Description"));
}

// Errors of a cell should go through Report and not straight to the context's report, because
// IsGood would otherwise miss them.
void RowReader::Report(std::string_view column, std::string_view text, std::string_view problem) {
  _isGood = false;
  _context.report.Error(fmt::format("{}: \"{}\" {}.", _table.Place(_row, column), text, problem));
}

void RowReader::Report(std::string_view column, std::string_view problem) {
  _isGood = false;
  _context.report.Error(fmt::format("{} {}.", _table.Place(_row, column), problem));
}
