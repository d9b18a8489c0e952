#pragma once

#include <QUrl>
#include "ui/model/Field.h"

// A scenario in a list.
struct ScenarioRow {
  ROW(ScenarioRow);
  FIELD(int, id);  // VarnelId
  FIELD(QString, name);
  FIELD(QString, clears);
  FIELD(bool, cleared);
  FIELD(bool, blocked);  // can't be chosen yet
  FIELD(bool, chosen);   // for the next life
  FIELD(QUrl, picture);  // empty until there is something to see
  FIELD(int, step);      // how far the picture is uncovered
};
