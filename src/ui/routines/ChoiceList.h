#pragma once

#include "ui/model/ListScreen.h"

class Routine;

// A routine without habits: its levels come from elsewhere, and the player chooses which routines get them.
struct ChoiceRow {
  ROW(ChoiceRow);
  FIELD(int, id);
  FIELD(QString, name);
  FIELD(QString, words);  // its effect; for a locked one, what unlocks it
  FIELD(QString, level);
  FIELD(bool, locked);
  FIELD(int, pin, -1);
  FIELD(bool, ready);  // its button can be pressed, where the list has one
  FIELD(bool, hasSwitch, true);
  FIELD(bool, isOn);
  FIELD(bool, running);  // switched on, and its levels can grow
  FIELD(bool, waiting);  // switched on, but something is missing; `words` tell what
};

class ChoiceList : public ListScreen<ChoiceRow> {
  Q_OBJECT
  Q_PROPERTY(QString title MEMBER _title CONSTANT)
  Q_PROPERTY(QString icon MEMBER _icon CONSTANT)
  Q_PROPERTY(QString button MEMBER _button CONSTANT)    // what each row's button says; empty: they have none
  Q_PROPERTY(Screen* options MEMBER _options CONSTANT)  // under the list, or null
  Q_PROPERTY(QString words MEMBER _words NOTIFY changed)            // over it
  Q_PROPERTY(QString note MEMBER _note NOTIFY changed)              // in its heading
  Q_PROPERTY(QString switchName MEMBER _switchName NOTIFY changed)  // over the switches

 public:
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;
  std::optional<AnyId> Thing(Spot at) const override { return RoutineId(at.row); }

  Q_INVOKABLE virtual void toggle(int /*id*/) {}

 protected:
  ChoiceList(Main& shown, const std::string& title, const char* icon, QString button = {});
  void SetRows(std::vector<ChoiceRow> rows);
  ChoiceRow RowOf(const Routine& routine) const;
  Command Toggle(int id);

  Screen* _options = nullptr;
  QString _words, _note, _switchName;

 private:
  const QString _title, _icon, _button;
};
