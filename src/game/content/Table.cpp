/*
 * Splits a CSV file into column names and rows, and finds columns and places in them. ReadTable
 * drops rows that can't be matched to the columns, but lets short rows through; RowReader::Text
 * reports those when a cell beyond their end is read.
 */
#include "game/content/Table.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/Csv.h"
#include "game/content/ContentFiles.h"
#include "game/content/ContentReport.h"

int Table::ColumnIndex(std::string_view name) const {
  const auto found = std::ranges::find(columns, name);
  return found == columns.end() ? -1 : static_cast<int>(found - columns.begin());
}

std::string Table::Place(const Row& row, std::string_view column) const {
  std::string place = fmt::format("{}, line {}", file, row.line);
  int id = ColumnIndex("Id");
  if (id < 0) id = ColumnIndex("id");
  // The row may be shorter than the header, so the index is checked against its own cells.
  if (id >= 0 && static_cast<size_t>(id) < row.cells.size() && !row.cells[id].empty()) {
    place += fmt::format(" ({})", row.cells[id]);
  }
  if (!column.empty()) place.append(", ").append(column);
  return place;
}

Table ReadTable(const ContentFile& file, ContentReport& report) {
  Table table{file.name, {}, {}};
  CSVReader reader(file.text);
  while (!reader.EndOfStream()) {
    std::vector<std::string> cells = reader.ReadLine();
    if (cells.empty()) continue;
    // Reading stops here: earlier rows are kept and this one is dropped. If it was the header, the
    // error about missing column names follows as well.
    if (reader.IsUnclosed()) {
      report.Error(
          fmt::format("{}, line {}: a quote opens here and is never closed.", file.name, reader.Line()));
      break;
    }
    if (table.columns.empty()) {
      table.columns = std::move(cells);
      continue;
    }
    Table::Row row{reader.Line(), std::move(cells)};
    if (std::ranges::all_of(row.cells, &std::string::empty)) {
      report.Remark(table.Place(row) + ": the row is blank.");
      continue;
    }
    while (row.cells.size() > table.columns.size() && row.cells.back().empty()) row.cells.pop_back();
    // Empty cells at the end have been removed above. With 5 columns, 7 cells pass if the last two
    // are empty, but not if the last one is filled.
    if (row.cells.size() > table.columns.size()) {
      report.Error(
          fmt::format("{}: {} cells for {} columns; a text with a comma should stand between quotes.",
                      table.Place(row), row.cells.size(), table.columns.size()));
      continue;
    }
    table.rows.push_back(std::move(row));
  }
  if (table.columns.empty()) report.Error(file.name + ": the first line should name the columns.");
  return table;
}
