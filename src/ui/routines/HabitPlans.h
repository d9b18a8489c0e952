#pragma once

#include "ui/model/Rows.h"
#include "ui/model/Screen.h"

// A plan of the automatic habit allocation.
struct HabitPlanRow {
  ROW(HabitPlanRow);
  FIELD(int, id);  // an AHA_Slot_Id
  FIELD(QString, name);
  FIELD(bool, isOn);  // the selected plan
  FIELD(bool, open);  // its lines are shown
};

// A line of the open plan: a routine and its number of habits.
struct HabitPlanLine {
  ROW(HabitPlanLine);
  FIELD(int, id);          // stays the same when the line is moved
  FIELD(int, choice, -1);  // the index of its routine among the choices
  FIELD(QString, name);
  FIELD(QString, number);
  FIELD(double, progress);
};

// The page on which the player edits and selects the plans of the automatic habit allocation.
class HabitPlans : public Screen {
  Q_OBJECT
  Q_PROPERTY(RowList* plans READ Plans CONSTANT)
  Q_PROPERTY(RowList* lines READ Lines CONSTANT)
  Q_PROPERTY(QStringList choices MEMBER _choices NOTIFY changed)
  Q_PROPERTY(QString title MEMBER _title NOTIFY changed)  // of the open plan
  Q_PROPERTY(QStringList counts MEMBER _counts NOTIFY changed)
  Q_PROPERTY(bool isFollowed MEMBER _isFollowed NOTIFY changed)  // a plan is switched on

 public:
  enum Part { ByHand = 1, ByThemselves };  // the two buttons under the plans
  Q_ENUM(Part)

  explicit HabitPlans(Main& shown);

  void Refresh() override;
  void Click(Spot at) override;  // shows a plan's lines, or presses one of the two buttons
  bool ActsAtOnce(Spot /*at*/) override { return false; }
  std::vector<Command> Commands(Spot at) override;
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;
  std::optional<ShortcutId> Shortcut(Spot at) const override;

  Q_INVOKABLE void use(int plan);  // switches it on or off
  Q_INVOKABLE void open(int plan);
  Q_INVOKABLE void rename();
  Q_INVOKABLE void clear();
  // Of the open plan's lines, by their ids.
  Q_INVOKABLE void add();
  Q_INVOKABLE void remove(int line);
  Q_INVOKABLE void choose(int line, int choice);
  Q_INVOKABLE void type(int line, const QString& number);
  Q_INVOKABLE void move(int line, int step);

 private:
  RowList* Plans() { return &_plans; }
  RowList* Lines() { return &_lines; }
  int PlaceOf(int line) const;
  void ShowLines();

  AHA_Slot_Id _open;
  std::vector<int> _ids;  // of the open plan's lines
  int _lastId = 0;
  std::vector<RoutineId> _contents;
  QStringList _choices, _counts;
  QString _title;
  bool _isFollowed = false;
  Rows<HabitPlanRow> _plans;
  Rows<HabitPlanLine> _lines;
};
