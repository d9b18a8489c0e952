#pragma once

#include "ui/model/Field.h"

#include <cstdint>

// A paragraph of a long text. The text is shown as a list, so that only the visible part is laid out.
struct ProseRow {
  ROW(ProseRow);
  int64_t id = 0;
  FIELD(QString, text);
};
