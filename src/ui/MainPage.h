#pragma once

#include "ui/Rows.h"
#include "ui/Screen.h"
#include "ui/TabRow.h"

// The page on which a life is lived: what can be done where the hero is, and the places that he can go to.
class MainPage : public Screen {
  Q_OBJECT
  Q_PROPERTY(RowList* areas READ Areas CONSTANT)
  Q_PROPERTY(Screen* steps MEMBER _steps CONSTANT)
  Q_PROPERTY(Screen* work MEMBER _work CONSTANT)
  Q_PROPERTY(Screen* errands MEMBER _errands CONSTANT)

 public:
  explicit MainPage(Main& shown);

  void Refresh() override;
  void Frame() override;
  Q_INVOKABLE void chooseArea(int area);

 private:
  RowList* Areas() { return &_areas; }

  Screen *const _steps, *const _work, *const _errands;  // its children
  Rows<TabRow> _areas;
};
