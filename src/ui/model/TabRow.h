#pragma once

#include "ui/model/Field.h"

// A main tab, or a tab below it.
struct TabRow {
  ROW(TabRow);
  FIELD(int, id);
  FIELD(QString, name);
  FIELD(QString, icon);
  FIELD(bool, current);
  FIELD(bool, fresh);  // something new, or due
  FIELD(bool, due);    // something to claim or to do
  FIELD(bool, locked);
};
