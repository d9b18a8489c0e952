#pragma once

#include <QList>

#include <map>
#include <vector>

#include "game/numbers/BuyAmount.h"
#include "kinds/generated/Ids.h"
#include "ui/model/ListScreen.h"

class Habit_Routine;
class Routine;

// A routine with its habits.
struct HabitRow {
  ROW(HabitRow);
  FIELD(int, id);
  FIELD(QString, name);
  FIELD(QString, words);  // its effect; for a locked one, what unlocks it; for a waiting one, for what
  FIELD(QString, level);  // empty if its levels have no effect
  FIELD(QString, note);   // says that it has reached its highest speed
  FIELD(QString, habits);
  FIELD(double, progress);  // to the next level
  FIELD(bool, running);
  FIELD(bool, waiting);  // it has habits, but lacks a resource or room for one
  FIELD(bool, locked);
  FIELD(int, pin, -1);
  FIELD(bool, canSend);
  FIELD(bool, canCall);
};

// The routines of a family, with buttons to assign and remove habits, as many at once as the AmountSetter
// says.
class HabitList : public ListScreen<HabitRow> {
  Q_OBJECT
  Q_PROPERTY(QString title MEMBER _title CONSTANT)
  Q_PROPERTY(QString icon MEMBER _icon CONSTANT)

 public:
  enum Part { Less = 1 };  // the button that takes habits back

  HabitList(Main& shown, const std::string& title, const char* icon, std::vector<Habit_Routine*> family,
            BuyAmountEnum atOnce);

  void Refresh() override;
  void Frame() override { Refresh(); }  // the gauges
  bool Press(Spot at, Qt::Key key, Qt::KeyboardModifiers with) override;
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;
  std::vector<Command> Commands(Spot /*at*/) override { return {}; }  // its buttons are in the row
  std::optional<AnyId> Thing(Spot at) const override { return RoutineId(at.row); }

  bool CallAllBack();  // of those that are shown; returns whether a plan keeps some

  Q_INVOKABLE void send(int id);
  Q_INVOKABLE void callBack(int id);

 private:
  void TakeBack(Routine& routine, int64_t count);

  const QString _title, _icon;
  const std::vector<Habit_Routine*> _routines;
  const BuyAmountEnum _atOnce;
  std::map<int, int> _stillFor;  // since each routine went on last, in refreshes
};

// The base of the pages with habits: a HabitList below the number of free habits and their efficiency.
class HabitPage : public Screen {
  Q_OBJECT
  Q_PROPERTY(QList<QObject*> lists READ Lists CONSTANT)
  Q_PROPERTY(Screen* beside MEMBER _beside CONSTANT)  // the only list, or null
  Q_PROPERTY(QString besidePage MEMBER _besidePage CONSTANT)
  Q_PROPERTY(QString section MEMBER _section CONSTANT)  // of the help
  Q_PROPERTY(QString free MEMBER _free NOTIFY changed)
  Q_PROPERTY(QString all MEMBER _all NOTIFY changed)
  Q_PROPERTY(QString power MEMBER _power NOTIFY changed)
  Q_PROPERTY(Screen* amount MEMBER _amount CONSTANT)  // how many at once: an AmountSetter

 public:
  enum Part { CallAllBack = 1 };
  Q_ENUM(Part)

  void Refresh() override;
  void Frame() override;
  bool PressAnywhere(Qt::Key key, Qt::KeyboardModifiers with) override;
  void Click(Spot at) override;
  bool ActsAtOnce(Spot at) override { return at.part == CallAllBack; }
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;  // else of the habits themselves
  std::vector<Command> Commands(Spot /*at*/) override { return {}; }

 protected:
  explicit HabitPage(Main& shown, const char* section = "routine",
                     BuyAmountEnum atOnce = BuyAmountEnum::habit);
  void Add(const std::string& title, const char* icon, std::vector<Habit_Routine*> family);
  // Adds another screen on the right half of the page, with its QML file.
  void AddBeside(Screen* screen, const char* page);

 private:
  QList<QObject*> Lists() const { return {_lists.begin(), _lists.end()}; }

  const QString _section;
  const BuyAmountEnum _atOnce;
  std::vector<HabitList*> _lists;
  Screen* _beside = nullptr;
  QString _besidePage;
  Screen* _amount;
  QString _free, _all, _power;
};

// The page of the sacred ritual's routines.
struct DevotionPage : HabitPage {
  explicit DevotionPage(Main& shown);
};

// The page of the energy routines.
struct EnergyPage : HabitPage {
  explicit EnergyPage(Main& shown);
};
