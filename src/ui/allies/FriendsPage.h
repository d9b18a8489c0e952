#pragma once

#include <QList>

#include "game/allies/Ally.h"
#include "ui/model/ListScreen.h"
#include "ui/widgets/AmountSetter.h"

class AllyAutomation;

// Somebody who can be summoned and trained.
struct FriendRow {
  Q_GADGET
  Q_PROPERTY(int id MEMBER id)
  Q_PROPERTY(QString name MEMBER name)
  Q_PROPERTY(QString stars MEMBER stars)
  Q_PROPERTY(QStringList signs MEMBER signs)
  Q_PROPERTY(QString luck MEMBER luck)
  Q_PROPERTY(QStringList levels MEMBER levels)
  Q_PROPERTY(QList<bool> ready MEMBER ready)
  Q_PROPERTY(QList<bool> automatic MEMBER automatic)
  Q_PROPERTY(QList<bool> canSwitch MEMBER canSwitch)
  Q_PROPERTY(bool striped MEMBER striped)
  Q_PROPERTY(bool fresh MEMBER fresh)
  Q_PROPERTY(bool pinned READ IsPinned)

 public:
  int id = 0;
  QString name;
  QString stars;      // of those who have no end: that
  QStringList signs;  // his elements
  QString luck;
  QStringList levels;                // how far he is with each of the four; empty: not possible
  QList<bool> ready;                 // it can be paid now
  QList<bool> automatic, canSwitch;  // he is summoned, and trained, without a click
  bool striped = false;
  bool fresh = false;
  int pin = -1;

  bool IsPinned() const { return pin >= 0; }
  bool operator==(const FriendRow&) const = default;
};

// The page on which friends are summoned and trained. Each row has four things to press, and two switches
// when there are places for what goes on without a click.
class FriendsPage : public ListScreen<FriendRow> {
  Q_OBJECT
  Q_PROPERTY(QVariantMap words READ Words CONSTANT)
  Q_PROPERTY(QString result MEMBER _result NOTIFY changed)      // of the last summons
  Q_PROPERTY(QStringList places MEMBER _places NOTIFY changed)  // for what goes on without a click, if any
  Q_PROPERTY(QStringList seeds MEMBER _seeds NOTIFY changed)    // the stock that each kind of training spends
  Q_PROPERTY(QString hint MEMBER _hint NOTIFY changed)          // while there is only the hero
  Q_PROPERTY(Screen* summonAmount MEMBER _summonAmount CONSTANT)
  Q_PROPERTY(Screen* levelAmount MEMBER _levelAmount CONSTANT)
  Q_PROPERTY(int parts MEMBER _parts CONSTANT)

 public:
  enum Part { Row, Summon, Physical, Magical, Special, AutoSummon, AutoLevelUp, Parts };
  Q_ENUM(Part)

  explicit FriendsPage(Main& shown);

  // Each part of a row has an id: that of the row times `Parts`, and its number.
  void Refresh() override;
  void Click(int id) override;
  std::shared_ptr<const IPopUpInfo> Info(int id) override;
  std::vector<Command> Commands(int id) override;
  std::optional<AnyId> Thing(int id) const override { return AllyId(id / Parts); }
  // A: everything that can be done for him. S: what the pointer was last on.
  bool Press(int id, Qt::Key key, Qt::KeyboardModifiers with) override;

 signals:
  void changed();

 private:
  Ally& Get(int id) const;
  AllyAutomation& Automation(int part) const;
  void PurchaseAll(Ally& ally);
  FriendRow MakeRow(const Ally& ally) const;
  QVariantMap Words() const;

  const int _parts = Parts;
  Screen *const _summonAmount, *const _levelAmount;
  QString _result, _hint;
  QStringList _places, _seeds;
};
