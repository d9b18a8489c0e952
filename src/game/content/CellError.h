#pragma once

#include <stdexcept>

// What is wrong with the text of a cell. The words go on where the report has named file, line and column.
struct CellError : std::runtime_error {
  using std::runtime_error::runtime_error;
};
