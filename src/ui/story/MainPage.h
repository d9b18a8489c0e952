#pragma once

#include "ui/model/Rows.h"
#include "ui/model/Screen.h"
#include "ui/model/TabRow.h"
#include "ui/story/ActionList.h"

// The main page: tabs for the areas, and the current area's upgrades, actions and dungeons. The battle
// replaces them while it is shown.
class MainPage : public Screen {
  Q_OBJECT
  Q_PROPERTY(RowList* areas READ Areas CONSTANT)
  Q_PROPERTY(Screen* steps MEMBER _steps CONSTANT)
  Q_PROPERTY(Screen* work MEMBER _work CONSTANT)
  Q_PROPERTY(Screen* instantActions MEMBER _instantActions CONSTANT)
  Q_PROPERTY(Screen* dungeons MEMBER _dungeons CONSTANT)
  Q_PROPERTY(Screen* battle MEMBER _battle CONSTANT)
  Q_PROPERTY(bool fighting MEMBER _fighting NOTIFY changed)
  // Where the story goes on, while there are no steps here; empty while there are.
  Q_PROPERTY(QString elsewhere MEMBER _elsewhere NOTIFY changed)

 public:
  explicit MainPage(Main& shown);

  void Refresh() override;
  void Frame() override;
  bool PressAnywhere(Qt::Key key, Qt::KeyboardModifiers with) override;
  Q_INVOKABLE void chooseArea(int area);

 private:
  RowList* Areas() { return &_areas; }

  ActionList *const _steps, *const _work, *const _instantActions, *const _dungeons;
  Screen* const _battle;
  AreaId _area;  // whose lists are shown
  bool _fighting = false;
  QString _elsewhere;
  Rows<TabRow> _areas;
};
