#pragma once

#include "ui/model/Rows.h"
#include "ui/model/Screen.h"

// What QML knows of a ListScreen, whatever its rows are.
class AnyListScreen : public Screen {
  Q_OBJECT
  Q_PROPERTY(RowList* rows READ GetRows CONSTANT)

 public:
  using Screen::Screen;

 private:
  virtual RowList* GetRows() = 0;
};

// Most screens are a list. Refresh() hands the rows to `_rows`, and QML finds them as `screen.rows`.
template <class Of>
class ListScreen : public AnyListScreen {
 public:
  using AnyListScreen::AnyListScreen;

 protected:
  Rows<Of> _rows;

 private:
  RowList* GetRows() final { return &_rows; }
};
