#pragma once

#include <stdexcept>

// An error in the text of a cell. Its message completes a sentence that begins with the text: `"gold:x" has
// "x" in place of a number`.
struct CellError : std::runtime_error {
  using std::runtime_error::runtime_error;
};
