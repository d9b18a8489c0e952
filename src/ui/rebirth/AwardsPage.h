#pragma once

#include "ui/model/ListScreen.h"

// An award or a title with its button, or the heading of a group.
struct AwardRow {
  Q_GADGET
  Q_PROPERTY(int id MEMBER id)
  Q_PROPERTY(QString name MEMBER name)
  Q_PROPERTY(QString note MEMBER note)
  Q_PROPERTY(QString words MEMBER words)
  Q_PROPERTY(QString button MEMBER button)
  Q_PROPERTY(double progress MEMBER progress)
  Q_PROPERTY(bool head MEMBER head)
  Q_PROPERTY(bool striped MEMBER striped)
  Q_PROPERTY(bool fresh MEMBER fresh)
  Q_PROPERTY(bool blocked MEMBER blocked)
  Q_PROPERTY(bool running MEMBER running)
  Q_PROPERTY(bool cleared MEMBER cleared)

 public:
  int id = 0;
  QString name, note;    // in one line
  QString words;         // below them
  QString button;        // what stands on it
  double progress = -1;  // 0 to 1, or none
  bool head = false;     // of a group
  bool striped = false;
  bool fresh = false;    // waits for the player
  bool blocked = false;  // can't be taken now
  bool running = false;  // takes effect at this moment
  bool cleared = false;  // has been taken
  bool operator==(const AwardRow&) const = default;
};

class AwardList : public ListScreen<AwardRow> {
  Q_OBJECT
  Q_PROPERTY(QString title READ Title CONSTANT)
  Q_PROPERTY(QString note READ Note NOTIFY changed)
  Q_PROPERTY(QString section READ Section CONSTANT)  // of the help

 public:
  using ListScreen::ListScreen;

  std::vector<Command> Commands(int /*id*/) override { return {}; }  // its button is in the row

  Q_INVOKABLE virtual void take(int id) = 0;

 signals:
  void changed();

 protected:
  virtual QString Title() const = 0;
  virtual QString Note() const { return {}; }
  virtual QString Section() const = 0;
  void Show(std::vector<AwardRow> rows);
};

// The page of awards, which can be claimed once. Claimed ones are at the end.
class AwardsPage : public AwardList {
 public:
  using AwardList::AwardList;

  void Refresh() override;
  std::shared_ptr<const IPopUpInfo> Info(int id) override;
  void take(int id) override;

 private:
  QString Title() const override;
  QString Section() const override { return "achievement"; }
};

// The page on which the player chooses the hero's title. The choice closes it.
class TitlesPage : public AwardList {
 public:
  using AwardList::AwardList;

  void Refresh() override;
  std::shared_ptr<const IPopUpInfo> Info(int id) override;
  void take(int id) override;

 private:
  QString Title() const override;
  QString Note() const override;
  QString Section() const override { return "title"; }
};
