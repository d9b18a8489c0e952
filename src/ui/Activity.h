#pragma once

#include "ui/Screen.h"

class LoopAction;

// The box over the page: what the hero is at, wherever the player reads. A click puts an end to it.
class Activity : public Screen {
  Q_OBJECT
  Q_PROPERTY(QString work MEMBER _work NOTIFY changed)  // nothing: he has nothing to do
  Q_PROPERTY(QString timeLeft MEMBER _timeLeft NOTIFY changed)
  Q_PROPERTY(double progress MEMBER _progress NOTIFY progressChanged)

 public:
  using Screen::Screen;

  void Refresh() override;
  void Frame() override;
  void Click(int line) override;
  std::vector<Command> Commands(int line) override;
  std::shared_ptr<const IPopUpInfo> Info(int line) override;

 signals:
  void changed();
  void progressChanged();

 private:
  QString _work, _timeLeft;
  double _progress = -1;
};

// What a gauge shows of it: a lap that is over in no time shows a full one, that stands still. Below 0 there
// is no gauge.
double VisibleProgress(const LoopAction& work);
