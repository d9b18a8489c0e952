#pragma once

#include "ui/model/ListScreen.h"

class Ally;
class Squad;

// A squad: its progress and what can be done with it.
struct SquadRow {
  Q_GADGET
  Q_PROPERTY(int id MEMBER id)
  Q_PROPERTY(QString name MEMBER name)
  Q_PROPERTY(QString action MEMBER action)
  Q_PROPERTY(QList<double> gauges MEMBER gauges)
  Q_PROPERTY(bool striped MEMBER striped)
  Q_PROPERTY(bool chosen MEMBER chosen)
  Q_PROPERTY(bool out MEMBER out)
  Q_PROPERTY(bool done MEMBER done)
  Q_PROPERTY(bool canAct MEMBER canAct)
  Q_PROPERTY(bool rests MEMBER rests)

 public:
  int id = 0;
  QString name;
  QString action;        // what the row's large button does now
  QList<double> gauges;  // stamina, the next item, the whole quest: 0 to 1
  bool striped = false;
  bool chosen = false;
  bool out = false;   // on a quest
  bool done = false;  // its reward can be claimed
  bool canAct = false;
  bool rests = false;  // automatic recovery
  bool operator==(const SquadRow&) const = default;
};

// The squads.
class SquadList : public ListScreen<SquadRow> {
  Q_OBJECT
  Q_PROPERTY(int parts MEMBER _parts CONSTANT)

 public:
  enum Part { Row, Rests, Rest, Edit, Act, Parts };
  Q_ENUM(Part)

  using ListScreen::ListScreen;

  // Each part of a row has an id: that of the row times `Parts`, and its number.
  void Refresh() override;
  void Click(int id) override;
  std::shared_ptr<const IPopUpInfo> Info(int id) override;
  std::vector<Command> Commands(int id) override;

 signals:
  void opened();  // its members can be changed

 private:
  Squad& Get(int id) const;
  SquadRow MakeRow(const Squad& squad) const;
  void ActOn(Squad& squad);
  void OpenEditor(const Squad& squad);

  const int _parts = Parts;
};

// A quest on the board.
struct QuestRow {
  Q_GADGET
  Q_PROPERTY(int id MEMBER id)
  Q_PROPERTY(QString name MEMBER name)
  Q_PROPERTY(QStringList cells MEMBER cells)
  Q_PROPERTY(bool striped MEMBER striped)
  Q_PROPERTY(bool taken MEMBER taken)
  Q_PROPERTY(bool empty MEMBER empty)
  Q_PROPERTY(bool canStart MEMBER canStart)

 public:
  int id = 0;
  QString name;
  QStringList cells;  // the item on the way, the reward, the length
  bool striped = false;
  bool taken = false;  // in progress
  bool empty = false;
  bool canStart = false;
  bool operator==(const QuestRow&) const = default;
};

// The board. A click sends the selected squad.
class QuestList : public ListScreen<QuestRow> {
 public:
  using ListScreen::ListScreen;

  void Refresh() override;
  void Click(int id) override;
  std::shared_ptr<const IPopUpInfo> Info(int id) override;
  std::vector<Command> Commands(int id) override;
};

// An ally who is, or could be, in the open squad.
struct SquadMemberRow {
  Q_GADGET
  Q_PROPERTY(int id MEMBER id)
  Q_PROPERTY(QString name MEMBER name)
  Q_PROPERTY(QStringList cells MEMBER cells)
  Q_PROPERTY(bool striped MEMBER striped)
  Q_PROPERTY(bool member MEMBER member)
  Q_PROPERTY(bool canChange MEMBER canChange)

 public:
  int id = 0;
  QString name;
  QStringList cells;  // his level, and his part of the squad's power
  bool striped = false;
  bool member = false;
  bool canChange = false;  // join, or leave
  bool operator==(const SquadMemberRow&) const = default;
};

// All allies for the open squad. A click adds or removes one.
class SquadMembers : public ListScreen<SquadMemberRow> {
 public:
  using ListScreen::ListScreen;

  void Refresh() override;
  void Click(int id) override;
  std::shared_ptr<const IPopUpInfo> Info(int id) override;
  std::vector<Command> Commands(int id) override;

 private:
  bool CanChange(const Ally& ally) const;
};

// The page of the quests: above the squads, below the board, or the members of the open squad.
class QuestPage : public Screen {
  Q_OBJECT
  Q_PROPERTY(QVariantMap words READ Words CONSTANT)
  Q_PROPERTY(Screen* squads MEMBER _squads CONSTANT)
  Q_PROPERTY(Screen* quests MEMBER _quests CONSTANT)
  Q_PROPERTY(Screen* members MEMBER _members CONSTANT)
  Q_PROPERTY(Screen* boardOptions MEMBER _boardOptions CONSTANT)
  Q_PROPERTY(Screen* memberOptions MEMBER _memberOptions CONSTANT)
  Q_PROPERTY(bool open MEMBER _isOpen NOTIFY changed)
  Q_PROPERTY(QString openName MEMBER _openName NOTIFY changed)          // of the open squad
  Q_PROPERTY(QString openQuests MEMBER _openQuests NOTIFY changed)      // how many can be chosen
  Q_PROPERTY(QString untilRefresh MEMBER _untilRefresh NOTIFY changed)  // empty: the board can be refreshed
  Q_PROPERTY(QString hint MEMBER _hint NOTIFY changed)                  // what to do next to send a squad
  Q_PROPERTY(bool hasEffects MEMBER _hasEffects NOTIFY changed)

 public:
  enum Button { NewQuests, Effects };
  Q_ENUM(Button)

  explicit QuestPage(Main& shown);

  void Refresh() override;
  bool PressAnywhere(Qt::Key key, Qt::KeyboardModifiers with) override;  // Escape: closes the squad
  std::shared_ptr<const IPopUpInfo> Info(int id) override;               // see Button

  Q_INVOKABLE void refreshQuests();
  Q_INVOKABLE void showEffects();
  Q_INVOKABLE void rename();
  Q_INVOKABLE void addAll();
  Q_INVOKABLE void reset();
  Q_INVOKABLE void close();

 signals:
  void changed();

 private:
  QVariantMap Words() const;

  SquadList* const _squads;
  Screen *const _quests, *const _members, *const _boardOptions, *const _memberOptions;
  bool _isOpen = false, _hasEffects = false;
  QString _openName, _openQuests, _untilRefresh, _hint;
};
