#pragma once

#include "ui/model/ListScreen.h"

struct FormationRow {
  Q_GADGET
  Q_PROPERTY(int id MEMBER id)
  Q_PROPERTY(QString name MEMBER name)
  Q_PROPERTY(QString time MEMBER time)
  Q_PROPERTY(double rest MEMBER rest)
  Q_PROPERTY(bool ready MEMBER ready)
  Q_PROPERTY(bool current MEMBER current)
  Q_PROPERTY(bool automatic MEMBER automatic)

 public:
  int id = 0;
  QString name;
  QString time;     // of cooldown left
  double rest = 0;  // the same as a share, 1 to 0
  bool ready = false;
  bool current = false;
  bool automatic = false;  // selected automatically when ready
  bool operator==(const FormationRow&) const = default;
};

// The current formation, and the list in which the player selects one or switches on its automatic selection.
class FormationPanel : public ListScreen<FormationRow> {
  Q_OBJECT
  Q_PROPERTY(bool shown MEMBER _isShown NOTIFY changed)  // formations are released
  Q_PROPERTY(bool open READ IsOpen NOTIFY changed)
  Q_PROPERTY(QString name MEMBER _name NOTIFY changed)  // of the current formation
  Q_PROPERTY(QString time MEMBER _time NOTIFY changed)  // left of it,
  Q_PROPERTY(double left MEMBER _left NOTIFY changed)   // as a share, 1 to 0
  Q_PROPERTY(QVariantMap words READ Words CONSTANT)

 public:
  using ListScreen::ListScreen;

  void Refresh() override;
  void Click(int id) override;
  std::shared_ptr<const IPopUpInfo> Info(int id) override;  // 0: the current one
  std::vector<Command> Commands(int id) override;
  std::optional<AnyId> Thing(int id) const override;

  Q_INVOKABLE void unfold();  // opens or closes the list
  Q_INVOKABLE void setAutomatic(int id, bool isAutomatic);

 signals:
  void changed();

 private:
  bool IsOpen() const;
  QVariantMap Words() const;

  bool _isShown = false;
  QString _name, _time;
  double _left = 0;
};
