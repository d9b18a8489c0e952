#pragma once

#include "ui/model/Screen.h"

class LoopAction;

// The box over the page: what the hero is at, wherever the player reads. A click puts an end to his work.
// Under it stands where he fights; a click there leads to the fight.
class Activity : public Screen {
  Q_OBJECT
  Q_PROPERTY(QString work MEMBER _work NOTIFY changed)  // nothing: he has nothing to do
  Q_PROPERTY(QString timeLeft MEMBER _timeLeft NOTIFY changed)
  Q_PROPERTY(QString waiting MEMBER _waiting NOTIFY changed)  // what the work waits for; empty while it runs
  Q_PROPERTY(QString idle MEMBER _idle NOTIFY changed)        // says that nothing runs, once there is work
  Q_PROPERTY(QString dungeon MEMBER _dungeon NOTIFY changed)  // nothing: he is at home
  Q_PROPERTY(QString floor MEMBER _floor NOTIFY changed)
  Q_PROPERTY(double progress MEMBER _progress NOTIFY progressChanged)

 public:
  using Screen::Screen;
  enum Line { Work, Fight };

  void Refresh() override;
  void Frame() override;
  void Click(int line) override;
  std::vector<Command> Commands(int line) override;
  std::shared_ptr<const IPopUpInfo> Info(int line) override;

 signals:
  void changed();
  void progressChanged();

 private:
  QString _work, _timeLeft, _waiting, _idle, _dungeon, _floor;
  double _progress = -1;
};

// What a gauge shows of it: a lap that is over in no time shows a full one, that stands still. Below 0 there
// is no gauge.
double VisibleProgress(const LoopAction& work);
// The chosen work stands still: it lacks goods that resting doesn't bring, or there is no room for its yield.
bool WorkWaits(const Main& main);
