#pragma once

#include "ui/model/ListScreen.h"

struct FormationRow {
  ROW(FormationRow);
  FIELD(int, id);
  FIELD(QString, name);
  FIELD(QString, time);  // of cooldown left
  FIELD(double, rest);   // the same as a share, 1 to 0
  FIELD(bool, ready);
  FIELD(bool, current);
  FIELD(bool, automatic);  // selected automatically when ready
};

// The current formation, and the list in which the player selects one or switches on its automatic selection.
class FormationPanel : public ListScreen<FormationRow> {
  Q_OBJECT
  Q_PROPERTY(bool shown MEMBER _isShown NOTIFY changed)  // formations are released
  Q_PROPERTY(bool open READ IsOpen NOTIFY changed)
  Q_PROPERTY(QString name MEMBER _name NOTIFY changed)  // of the current formation
  Q_PROPERTY(QString time MEMBER _time NOTIFY changed)  // left of it,
  Q_PROPERTY(double left MEMBER _left NOTIFY changed)   // as a share, 1 to 0

 public:
  using ListScreen::ListScreen;

  void Refresh() override;
  void Click(Spot at) override;                              // without a row: opens or closes the list
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;  // without a row: of the current one
  bool ActsAtOnce(Spot at) override { return at.row < 0; }
  std::vector<Command> Commands(Spot at) override;
  std::optional<AnyId> Thing(Spot at) const override;

  Q_INVOKABLE void setAutomatic(int id, bool isAutomatic);

 private:
  bool IsOpen() const;

  bool _isShown = false;
  QString _name, _time;
  double _left = 0;
};
