#pragma once

#include "ui/model/ListScreen.h"

// An award or a title with its button, or the heading of a group.
struct AwardRow {
  ROW(AwardRow);
  FIELD(int, id);
  FIELD(QString, name);
  FIELD(QString, note);         // beside it
  FIELD(QString, words);        // below the name
  FIELD(QString, button);       // what stands on it
  FIELD(double, progress, -1);  // 0 to 1, or none
  FIELD(bool, head);            // of a group
  FIELD(bool, fresh);
  FIELD(bool, due);      // can be claimed
  FIELD(bool, blocked);  // can't be taken now
  FIELD(bool, running);  // takes effect at this moment
  FIELD(bool, cleared);  // has been taken
};

class AwardList : public ListScreen<AwardRow> {
  Q_OBJECT
  Q_PROPERTY(QString note READ Note NOTIFY changed)

 public:
  using ListScreen::ListScreen;

  std::vector<Command> Commands(Spot /*at*/) override { return {}; }  // its button is in the row

  Q_INVOKABLE virtual void take(int id) = 0;

 protected:
  virtual QString Note() const { return {}; }
};

// The page of awards, which can be claimed once. Claimed ones are at the end.
class AwardsPage : public AwardList {
 public:
  using AwardList::AwardList;

  void Refresh() override;
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;
  void take(int id) override;
};

// The page on which the player chooses the hero's title. The choice closes it.
class TitlesPage : public AwardList {
 public:
  using AwardList::AwardList;

  void Refresh() override;
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;
  void take(int id) override;

 private:
  QString Note() const override;
};
