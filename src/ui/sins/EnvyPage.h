#pragma once

#include "ui/routines/ChoiceList.h"
#include "ui/routines/HabitPage.h"

// The page of envy: its routines with their habits, and beside them the EnvyPanel.
struct EnvyPage : HabitPage {
  explicit EnvyPage(Main& shown);
};

// The current and the next strategy (called wishes in the game), their multipliers, and the envy levels.
class EnvyPanel : public Screen {
  Q_OBJECT
  Q_PROPERTY(QString title MEMBER _title CONSTANT)
  Q_PROPERTY(QStringList strategies MEMBER _strategies CONSTANT)  // that can be chosen
  Q_PROPERTY(int current MEMBER _current NOTIFY changed)
  Q_PROPERTY(int next MEMBER _next NOTIFY changed)
  Q_PROPERTY(QStringList multipliers MEMBER _multipliers NOTIFY changed)  // one for each strategy
  Q_PROPERTY(QString sin MEMBER _sin NOTIFY changed)      // how much more often monsters drop it
  Q_PROPERTY(QString total MEMBER _total NOTIFY changed)  // of all levels; empty before it can be bought
  Q_PROPERTY(Screen* levels MEMBER _levels CONSTANT)      // a ChoiceList

 public:
  enum Part { Summary = 1, Sin, Total };  // a strategy is a row
  Q_ENUM(Part)

  explicit EnvyPanel(Main& shown);

  void Refresh() override;
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;
  std::vector<Command> Commands(Spot /*at*/) override { return {}; }

  Q_INVOKABLE void choose(int strategy);

 private:
  const QString _title;
  QStringList _strategies, _multipliers;
  int _current = 0, _next = 0;
  QString _sin, _total;
  Screen* const _levels;
};
