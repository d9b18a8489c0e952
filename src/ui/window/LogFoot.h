#pragma once

#include <QStringList>

#include "ui/model/Screen.h"

// The last lines of the log, below every page, and the button that opens all of it.
class LogFoot : public Screen {
  Q_OBJECT
  Q_PROPERTY(QStringList lines MEMBER _lines NOTIFY changed)

 public:
  using Screen::Screen;

  void Refresh() override;

  Q_INVOKABLE void open();

 private:
  QStringList _lines;
  int64_t _seen = -1;  // Log::Count() at the last refresh
};
