#pragma once

#include "ui/model/ProseRow.h"
#include "ui/model/Rows.h"
#include "ui/model/Screen.h"

// The page with the whole log, the newest line last.
class LogPage : public Screen {
  Q_OBJECT
  Q_PROPERTY(RowList* lines READ Lines CONSTANT)

 public:
  using Screen::Screen;

  void Refresh() override;

 private:
  RowList* Lines() { return &_lines; }

  Rows<ProseRow> _lines;  // their ids are FoldedLine::id
  int64_t _seen = -1;     // Log::Count() at the last refresh
};
