#pragma once

#include "ui/model/Rows.h"
#include "ui/model/Screen.h"

// The part of ListScreen that QML sees. (A template can't be a QML type.)
class AnyListScreen : public Screen {
  Q_OBJECT
  Q_PROPERTY(RowList* rows READ GetRows CONSTANT)

 public:
  using Screen::Screen;

 private:
  virtual RowList* GetRows() = 0;
};

// A screen that shows one list. Its Refresh() sets `_rows`, which QML reads as `screen.rows`.
template <class Of>
class ListScreen : public AnyListScreen {
 public:
  using AnyListScreen::AnyListScreen;

 protected:
  Rows<Of> _rows;

 private:
  RowList* GetRows() final { return &_rows; }
};
