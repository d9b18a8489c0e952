#pragma once

#include "ui/model/ListScreen.h"

class Eat_Routine;
class EatingSin;

// A dish, or a thing to examine.
struct EatRow {
  ROW(EatRow);
  FIELD(int, id);
  FIELD(QString, name);
  FIELD(QString, raises);
  FIELD(QString, level);
  FIELD(QString, count);    // of bites, toward the next level
  FIELD(double, progress);  // the same, 0 to 1
  FIELD(int, pin, -1);
  FIELD(bool, blocked);  // there isn't enough of it
  FIELD(bool, isOn);     // eaten without a click
  FIELD(bool, canSwitch);
  FIELD(QString, keeps);  // the amount that automatic eating leaves
  FIELD(QString, cook);   // what the second button says; empty: there is none
  FIELD(bool, canCook);
};

// The page of gluttony or greed: its capacity, and what it can be fed with.
class EatPage : public ListScreen<EatRow> {
  Q_OBJECT
  Q_PROPERTY(QString title MEMBER _title CONSTANT)
  Q_PROPERTY(QString section MEMBER _section CONSTANT)  // of the help
  Q_PROPERTY(QString byItself MEMBER _byItself CONSTANT)
  Q_PROPERTY(QString powerLabel MEMBER _powerLabel CONSTANT)
  Q_PROPERTY(QString power MEMBER _power NOTIFY changed)
  Q_PROPERTY(double fullness MEMBER _fullness NOTIFY changed)  // 0 to 1
  Q_PROPERTY(QString percent MEMBER _percent NOTIFY changed)
  Q_PROPERTY(QString button MEMBER _button NOTIFY changed)         // what each row's button says
  Q_PROPERTY(bool hasSwitches MEMBER _hasSwitches NOTIFY changed)  // for automatic eating
  Q_PROPERTY(bool hasFields MEMBER _hasFields NOTIFY changed)      // for the amount to keep
  Q_PROPERTY(bool hasCooks MEMBER _hasCooks NOTIFY changed)  // some rows have a button that produces more
  Q_PROPERTY(Screen* amount MEMBER _amount CONSTANT)         // how many levels at once: an AmountSetter
  Q_PROPERTY(Screen* options MEMBER _options CONSTANT)       // an OptionList

 public:
  enum Part { Eat = 1, Cook, Switch, Field, Fullness, Summary };  // the first four of a row
  Q_ENUM(Part)

  void Refresh() override;
  void Click(Spot at) override;
  std::vector<Command> Commands(Spot at) override;
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;
  std::optional<AnyId> Thing(Spot at) const override;
  std::optional<ShortcutId> Shortcut(Spot at) const override;
  bool Press(Spot at, Qt::Key key, Qt::KeyboardModifiers with) override;
  bool PressAnywhere(Qt::Key key, Qt::KeyboardModifiers with) override;

  Q_INVOKABLE void keep(int id, const QString& typed);

 protected:
  EatPage(Main& shown, EatingSin& sin, HelpSectionLabelListId section);

 private:
  Eat_Routine& Get(int id) const;
  EatRow RowOf(const Eat_Routine& routine, bool all) const;

  EatingSin& _sin;
  const QString _title, _section, _byItself, _powerLabel;
  QString _power, _percent, _button;
  double _fullness = 0;
  bool _hasSwitches = false, _hasFields = false, _hasCooks = false;
  Screen *const _amount, *const _options;
};

struct GluttonyPage : EatPage {
  explicit GluttonyPage(Main& shown);
};

struct GreedPage : EatPage {
  explicit GreedPage(Main& shown);
};
