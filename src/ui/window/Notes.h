#pragma once

#include "ui/model/ProseRow.h"
#include "ui/model/Rows.h"
#include "ui/model/Screen.h"

// All the story's running notes, the newest last.
class Notes : public Screen {
  Q_OBJECT
  Q_PROPERTY(QString name READ Name CONSTANT)
  Q_PROPERTY(RowList* lines READ Lines CONSTANT)

 public:
  using Screen::Screen;

  void Refresh() override;

 private:
  QString Name() const;
  RowList* Lines() { return &_lines; }

  Rows<ProseRow> _lines;  // by their numbers among all that were ever written
  int64_t _seen = -1;
};
