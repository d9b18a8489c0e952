#pragma once

#include "ui/Rows.h"
#include "ui/Screen.h"

struct NoteRow {
  Q_GADGET
  Q_PROPERTY(QString text MEMBER text)

 public:
  int64_t id = 0;  // its number among all that were ever written
  QString text;
  bool operator==(const NoteRow&) const = default;
};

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

  Rows<NoteRow> _lines;
  int64_t _seen = -1;
};
