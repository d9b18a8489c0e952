#pragma once

#include <string>
#include <string_view>
#include <vector>

class ContentReport;
struct ContentFile;

// One file of a table as its writer sees it: columns with names, and rows.
struct Table {
  struct Row {
    int line;  // of the file, from 1
    std::vector<std::string> cells;
  };

  std::string file;
  std::vector<std::string> columns;
  std::vector<Row> rows;

  int ColumnIndex(std::string_view name) const;  // -1 when there is none
  // "Upgrade_home.csv, line 12 (buy_wallet), Cost": where to look.
  std::string Place(const Row& row, std::string_view column = {}) const;
};

// Blank lines count for nothing. What spreadsheets do to tables by accident is reported: a quote without its
// partner, a comma too many.
Table ReadTable(const ContentFile& file, ContentReport& report);
