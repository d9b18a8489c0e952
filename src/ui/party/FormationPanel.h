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
  QString time;     // until it has rested
  double rest = 0;  // the same, from 1 down to 0
  bool ready = false;
  bool current = false;
  bool automatic = false;  // taken by itself
  bool operator==(const FormationRow&) const = default;
};

// How the party stands, and for how long. It unfolds into the list of formations, where the player takes one
// or lets it be taken by itself. FormationPanel.qml shows it.
class FormationPanel : public ListScreen<FormationRow> {
  Q_OBJECT
  Q_PROPERTY(bool shown MEMBER _isShown NOTIFY changed)  // the story has come so far
  Q_PROPERTY(bool open READ IsOpen NOTIFY changed)
  Q_PROPERTY(QString name MEMBER _name NOTIFY changed)  // of the present one
  Q_PROPERTY(QString time MEMBER _time NOTIFY changed)  // that is left of it,
  Q_PROPERTY(double left MEMBER _left NOTIFY changed)   // from 1 down to 0
  Q_PROPERTY(QVariantMap words READ Words CONSTANT)

 public:
  using ListScreen::ListScreen;

  void Refresh() override;
  void Click(int id) override;
  std::shared_ptr<const IPopUpInfo> Info(int id) override;  // of 0: the present one
  std::vector<Command> Commands(int id) override;
  std::optional<AnyId> Thing(int id) const override;

  Q_INVOKABLE void unfold();  // or fold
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
