#pragma once

#include "ui/model/Rows.h"
#include "ui/model/Screen.h"

struct SlotRow {
  ROW(SlotRow);
  FIELD(int, id);  // its number, from 1
  FIELD(QString, icon);
  FIELD(QString, letter);
  FIELD(QString, name);
  FIELD(bool, blocked);
};

// The unlocked shortcut slots, and the button that opens their templates.
class ShortcutBar : public Screen {
  Q_OBJECT
  Q_PROPERTY(RowList* slots READ Slots CONSTANT)
  Q_PROPERTY(bool hasTemplates MEMBER _hasTemplates NOTIFY changed)
  Q_PROPERTY(bool isUnused MEMBER _isUnused NOTIFY changed)  // nothing is in the few slots that there are

 public:
  using Screen::Screen;

  void Refresh() override;
  void Click(Spot at) override;
  bool Press(Spot at, Qt::Key key, Qt::KeyboardModifiers with) override;
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;
  std::vector<Command> Commands(Spot at) override;

  Q_INVOKABLE void openTemplates();

 private:
  RowList* Slots() { return &_slots; }

  Rows<SlotRow> _slots;
  bool _hasTemplates = false, _isUnused = false;
};
