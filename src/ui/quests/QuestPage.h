#pragma once

#include "ui/model/ListScreen.h"

class Ally;
class Squad;

// A squad: its progress and what can be done with it.
struct SquadRow {
  ROW(SquadRow);
  FIELD(int, id);
  FIELD(QString, name);
  FIELD(QString, action);        // what the row's large button does now
  FIELD(QString, quest);         // that it is on,
  FIELD(QString, timeLeft);      // and for how long
  FIELD(QList<double>, gauges);  // stamina, the next item, the whole quest: 0 to 1
  FIELD(bool, chosen);
  FIELD(bool, out);   // on a quest
  FIELD(bool, done);  // its reward can be claimed
  FIELD(bool, canAct);
  FIELD(bool, rests);  // automatic recovery
};

// The squads.
class SquadList : public ListScreen<SquadRow> {
  Q_OBJECT

 public:
  enum Part { Rests = 1, Rest, Edit, Act };
  Q_ENUM(Part)

  using ListScreen::ListScreen;

  void Refresh() override;
  void Click(Spot at) override;
  bool ActsAtOnce(Spot at) override { return at.part == Rests; }
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;
  std::vector<Command> Commands(Spot at) override;

 signals:
  void opened();  // its members can be changed

 private:
  Squad& Get(int id) const;
  SquadRow MakeRow(const Squad& squad) const;
  void ActOn(Squad& squad);
  void OpenEditor(const Squad& squad);
};

// A quest on the board.
struct QuestRow {
  ROW(QuestRow);
  FIELD(int, id);
  FIELD(QString, name);
  FIELD(QStringList, cells);  // the item on the way, the reward, the length
  FIELD(bool, taken);         // in progress
  FIELD(bool, empty);
  FIELD(bool, canStart);
};

// The board. A click sends the selected squad.
class QuestList : public ListScreen<QuestRow> {
 public:
  using ListScreen::ListScreen;

  void Refresh() override;
  void Click(Spot at) override;
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;
  std::vector<Command> Commands(Spot at) override;
};

// An ally who is, or could be, in the open squad.
struct SquadMemberRow {
  ROW(SquadMemberRow);
  FIELD(int, id);
  FIELD(QString, name);
  FIELD(QStringList, cells);  // his level, and his part of the squad's power
  FIELD(bool, member);
  FIELD(bool, canChange);  // join, or leave
};

// All allies for the open squad. A click adds or removes one.
class SquadMembers : public ListScreen<SquadMemberRow> {
 public:
  using ListScreen::ListScreen;

  void Refresh() override;
  void Click(Spot at) override;
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;
  std::vector<Command> Commands(Spot at) override;

 private:
  bool CanChange(const Ally& ally) const;
};

// The page of the quests: above the squads, below the board, or the members of the open squad.
class QuestPage : public Screen {
  Q_OBJECT
  Q_PROPERTY(Screen* squads MEMBER _squads CONSTANT)
  Q_PROPERTY(Screen* quests MEMBER _quests CONSTANT)
  Q_PROPERTY(Screen* members MEMBER _members CONSTANT)
  Q_PROPERTY(Screen* boardOptions MEMBER _boardOptions CONSTANT)
  Q_PROPERTY(Screen* memberOptions MEMBER _memberOptions CONSTANT)
  Q_PROPERTY(bool open MEMBER _isOpen NOTIFY changed)
  Q_PROPERTY(bool openIsOut MEMBER _openIsOut NOTIFY changed)           // on a quest: nobody can be added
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
  void Click(Spot at) override;                                          // see Button
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;
  std::vector<Command> Commands(Spot at) override;

  Q_INVOKABLE void rename();
  Q_INVOKABLE void addAll();
  Q_INVOKABLE void reset();
  Q_INVOKABLE void close();

 private:
  SquadList* const _squads;
  Screen *const _quests, *const _members, *const _boardOptions, *const _memberOptions;
  bool _isOpen = false, _openIsOut = false, _hasEffects = false;
  QString _openName, _openQuests, _untilRefresh, _hint;
};
