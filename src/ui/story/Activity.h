#pragma once

#include "ui/model/Screen.h"

class LoopAction;

// The box above every page that shows the running work and the current dungeon. A click on the work ends it,
// a click on the dungeon shows the battle.
class Activity : public Screen {
  Q_OBJECT
  Q_PROPERTY(QString work MEMBER _work NOTIFY changed)      // and before it the rest that it needs now
  Q_PROPERTY(QString chosen MEMBER _chosen NOTIFY changed)  // the work alone
  Q_PROPERTY(QString timeLeft MEMBER _timeLeft NOTIFY changed)
  // That the work queue waits, or what the work waits for; empty while it runs.
  Q_PROPERTY(QString waiting MEMBER _waiting NOTIFY changed)
  Q_PROPERTY(QString idle MEMBER _idle NOTIFY changed)        // says that nothing runs, once there is work
  Q_PROPERTY(QString dungeon MEMBER _dungeon NOTIFY changed)  // empty: not in a dungeon
  Q_PROPERTY(QString floor MEMBER _floor NOTIFY changed)
  Q_PROPERTY(double progress MEMBER _progress NOTIFY progressChanged)

 public:
  using Screen::Screen;
  enum Part { Work, Fight };
  Q_ENUM(Part)

  void Refresh() override;
  void Frame() override;
  void Click(Spot at) override;
  std::vector<Command> Commands(Spot at) override;
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;

 signals:
  void progressChanged();

 private:
  QString _work, _chosen, _timeLeft, _waiting, _idle, _dungeon, _floor;
  double _progress = -1;
};

// The value of its gauge: always full if it would fill too fast to follow. Negative: there is no gauge.
double VisibleProgress(const LoopAction& work);
// Whether the selected work has stopped: resources other than stamina are missing, its rewards are at their
// limits, or the work queue is on and does something else or nothing.
bool WorkWaits(const Main& main);
