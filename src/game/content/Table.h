#pragma once

#include <string>
#include <string_view>
#include <vector>

class ContentReport;
struct ContentFile;

// A CSV file with named columns.
struct Table {
  struct Row {
    int line;  // of the file, from 1
    std::vector<std::string> cells;
  };

  std::string file;
  std::vector<std::string> columns;
  std::vector<Row> rows;

  int ColumnIndex(std::string_view name) const;  // -1 if there is none
  // The place of a cell for reports: "Upgrade_home.csv, line 12 (buy_wallet), Cost".
  std::string Place(const Row& row, std::string_view column = {}) const;
};

// Skips blank lines, and reports unclosed quotes and rows with too many cells.
Table ReadTable(const ContentFile& file, ContentReport& report);
