#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

// Tables as spreadsheets write them: commas between cells, quotes around a cell that holds a comma, a quote
// (doubled) or a line break.
class CSVReader {
 public:
  explicit CSVReader(std::string_view text);  // must outlive the reader; a byte-order mark is no part of it

  bool EndOfStream() const { return _rest.empty(); }

  // The next row's cells; none for a blank line.
  std::vector<std::string> ReadLine();

  // The line of the text, from 1, on which the row read last begins.
  int Line() const { return _rowLine; }
  // That row has a quote without a partner: it swallowed lines, or the rest of the text.
  bool IsUnclosed() const { return _isUnclosed; }

 private:
  std::string_view NextPhysicalLine();

  std::string_view _rest;
  int _line = 0;
  int _rowLine = 0;
  bool _isUnclosed = false;
};

// The rows below the header whose first cell isn't empty.
std::vector<std::vector<std::string>> GeneratesCsv(std::string_view text);

// A row whose cells are found by the names in the header.
struct CsvRecord {
  std::map<std::string, std::string, std::less<>> cells;

  // Throws std::out_of_range when the header has no such column, or the row ends before it.
  const std::string& operator[](std::string_view column) const;
};

// One record for each value in the column `idLabel`: a later row takes the place of an earlier one with the
// same value. Throws std::invalid_argument for a text without a header or with a blank line in it.
std::vector<CsvRecord> SeparateCSVToDict(std::string_view text, std::string_view idLabel);
