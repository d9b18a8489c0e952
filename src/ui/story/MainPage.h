#pragma once

#include "ui/model/Rows.h"
#include "ui/model/Screen.h"
#include "ui/model/TabRow.h"

// The page on which a life is lived: what can be done where the hero is, and the places that he can go to.
// Who wants to see the fight sees nothing else.
class MainPage : public Screen {
  Q_OBJECT
  Q_PROPERTY(RowList* areas READ Areas CONSTANT)
  Q_PROPERTY(Screen* steps MEMBER _steps CONSTANT)
  Q_PROPERTY(Screen* work MEMBER _work CONSTANT)
  Q_PROPERTY(Screen* errands MEMBER _errands CONSTANT)
  Q_PROPERTY(Screen* dungeons MEMBER _dungeons CONSTANT)
  Q_PROPERTY(Screen* battle MEMBER _battle CONSTANT)
  Q_PROPERTY(bool fighting MEMBER _fighting NOTIFY fightingChanged)
  // Where the story goes on, while there are no steps here; empty while there are.
  Q_PROPERTY(QString elsewhere MEMBER _elsewhere NOTIFY elsewhereChanged)

 public:
  explicit MainPage(Main& shown);

  void Refresh() override;
  void Frame() override;
  bool PressAnywhere(Qt::Key key, Qt::KeyboardModifiers with) override;
  Q_INVOKABLE void chooseArea(int area);

 signals:
  void fightingChanged();
  void elsewhereChanged();

 private:
  RowList* Areas() { return &_areas; }
  QString WhereTheStoryGoesOn() const;

  Screen *const _steps, *const _work, *const _errands, *const _dungeons, *const _battle;  // its children
  bool _fighting = false;
  QString _elsewhere;
  Rows<TabRow> _areas;
};
