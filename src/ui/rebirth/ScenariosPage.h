#pragma once

#include "ui/model/ListScreen.h"
#include "ui/rebirth/ScenarioRow.h"

// The file that draws this scenario's ending.
QUrl EndingPicture(VarnelId varnel);

// All scenarios with their clears, and of each ending's picture as much as has been earned.
class ScenariosPage : public ListScreen<ScenarioRow> {
 public:
  using ListScreen::ListScreen;

  void Refresh() override;
  void Click(Spot at) override;
  std::vector<Command> Commands(Spot at) override;
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;
};

// The overlay page with an ending's picture.
class EndingPage : public Screen {
  Q_OBJECT
  Q_PROPERTY(QString title MEMBER _title NOTIFY changed)
  Q_PROPERTY(QString clears MEMBER _clears NOTIFY changed)
  Q_PROPERTY(QUrl picture MEMBER _picture NOTIFY changed)
  Q_PROPERTY(int step MEMBER _step NOTIFY changed)

 public:
  using Screen::Screen;

  void Refresh() override;

 private:
  QString _title, _clears;
  QUrl _picture;
  int _step = 0;
};
