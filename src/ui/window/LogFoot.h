#pragma once

#include <QStringList>

#include "ui/model/Screen.h"

// The last lines of the log, below every page, and the button that opens all of it.
class LogFoot : public Screen {
  Q_OBJECT
  Q_PROPERTY(QStringList lines MEMBER _lines NOTIFY changed)
  Q_PROPERTY(int latest MEMBER _latest NOTIFY changed)  // the line that stands out; -1: none

 public:
  using Screen::Screen;

  void Refresh() override;

  Q_INVOKABLE void open();

 private:
  QStringList _lines;
  int _latest = -1;
  int64_t _seen = -1;     // Log::Count() at the last refresh
  int64_t _batch = 0;     // Log::Count() before the newest batch of lines
  double _changedAt = 0;  // main.secondsSinceStart when the last line came
};
