#pragma once

#include <QList>

#include "game/allies/Ally.h"
#include "ui/model/ListScreen.h"
#include "ui/widgets/AmountSetter.h"

class AllyAutomation;

// An ally that can be summoned and levelled up.
struct AllyRow {
  ROW(AllyRow);

  FIELD(int, id);
  FIELD(QString, name);
  FIELD(QString, stars);      // "Lv Max" for an ally without a highest level
  FIELD(QStringList, signs);  // his elements
  FIELD(QString, luck);
  FIELD(QStringList, levels);  // of each of the four things that can be bought; empty: not possible
  FIELD(QList<bool>, ready);   // can be bought now
  FIELD(bool, maxed);          // nothing is left to buy
  // Automatic summoning and levels.
  FIELD(QList<bool>, automatic);
  FIELD(QList<bool>, canSwitch);
  FIELD(bool, fresh);
  FIELD(int, pin, -1);
};

// The page on which allies are summoned and levelled up. Each row has four buttons, and two switches once
// there are slots for automatic summoning and levels.
class AlliesPage : public ListScreen<AllyRow> {
  Q_OBJECT
  Q_PROPERTY(QString result MEMBER _result NOTIFY changed)      // of the last summons
  Q_PROPERTY(QStringList places MEMBER _places NOTIFY changed)  // free slots for both, if any
  Q_PROPERTY(QStringList seeds MEMBER _seeds NOTIFY changed)    // the stock that each kind of level costs
  Q_PROPERTY(QList<bool> fullSeeds MEMBER _fullSeeds NOTIFY changed)
  Q_PROPERTY(QString hint MEMBER _hint NOTIFY changed)  // while the list shows at most one ally
  Q_PROPERTY(Screen* summonAmount MEMBER _summonAmount CONSTANT)
  Q_PROPERTY(Screen* levelAmount MEMBER _levelAmount CONSTANT)
  Q_PROPERTY(Screen* options MEMBER _options CONSTANT)  // to hide those who are maxed, once there is one

 public:
  enum Part { Summon = 1, Physical, Magical, Special, AutoSummon, AutoLevelUp };
  Q_ENUM(Part)

  explicit AlliesPage(Main& shown);

  void Refresh() override;
  void Click(Spot at) override;
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;
  std::vector<Command> Commands(Spot at) override;
  std::optional<AnyId> Thing(Spot at) const override { return AllyId(at.row); }
  // A: "Raise all". S: what the pointer was last on.
  bool Press(Spot at, Qt::Key key, Qt::KeyboardModifiers with) override;

 private:
  Ally& Get(int id) const;
  AllyAutomation& Automation(int part) const;
  void PurchaseAll(Ally& ally);
  Spot StepAt(Spot at) const;
  AllyRow MakeRow(const Ally& ally) const;

  Screen *const _summonAmount, *const _levelAmount, *const _options;
  QString _result, _hint;
  QStringList _places, _seeds;
  QList<bool> _fullSeeds;
};
