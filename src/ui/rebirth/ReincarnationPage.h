#pragma once

#include <QVariantMap>

#include "ui/model/ListScreen.h"
#include "ui/rebirth/ScenarioRow.h"

// One choice among "no scenario" and all scenarios.
class NextScenarioList : public ListScreen<ScenarioRow> {
 public:
  using ListScreen::ListScreen;

  void Refresh() override;
  void Click(Spot at) override;
  std::vector<Command> Commands(Spot at) override;
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;
};

// What ending this life would bring, the scenario of the next one, and the button that does it.
class ReincarnationPage : public Screen {
  Q_OBJECT
  Q_PROPERTY(Screen* scenarios MEMBER _scenarios CONSTANT)
  Q_PROPERTY(QStringList factors MEMBER _factors NOTIFY changed)
  Q_PROPERTY(QString sin MEMBER _sin NOTIFY changed)
  Q_PROPERTY(QString inStore MEMBER _inStore NOTIFY changed)
  Q_PROPERTY(bool pays MEMBER _pays NOTIFY changed)             // any sin at all
  Q_PROPERTY(QString obstacle MEMBER _obstacle NOTIFY changed)  // why the button is blocked, or empty
  Q_PROPERTY(QString nextLife MEMBER _nextLife NOTIFY changed)
  Q_PROPERTY(QString thisLife MEMBER _thisLife NOTIFY changed)
  Q_PROPERTY(bool canGiveUp MEMBER _canGiveUp NOTIFY changed)
  Q_PROPERTY(bool knowsHardModes MEMBER _knowsHardModes NOTIFY changed)

 public:
  explicit ReincarnationPage(Main& shown);

  void Refresh() override;
  void Click(Spot at) override;  // the button
  std::vector<Command> Commands(Spot at) override;
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;

  Q_INVOKABLE void giveUp();
  Q_INVOKABLE void openHardModes();

 private:
  Screen* _scenarios;
  QStringList _factors;
  QString _sin, _inStore, _obstacle, _nextLife, _thisLife;
  bool _pays = false, _canGiveUp = false, _knowsHardModes = false;
};
