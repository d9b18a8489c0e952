#pragma once

#include <algorithm>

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

  QVariant Row(int id) const override {
    const auto row = std::ranges::find(_rows.All(), id, &Of::id);
    return row == _rows.All().end() ? QVariant() : QVariant::fromValue(*row);
  }
  bool Shows(Spot at) const override { return at.row < 0 || Row(at.row).isValid(); }

 protected:
  Rows<Of> _rows;

 private:
  RowList* GetRows() final { return &_rows; }
};
