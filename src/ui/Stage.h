#pragma once

#include <QObject>
#include <QStringList>
#include <QUrl>

#include "ui/Rows.h"

class PopUpCtrl;
class Windows;

// A page that is laid over the book to ask or tell something.
struct WindowRow {
  Q_GADGET
  Q_PROPERTY(int id MEMBER id)
  Q_PROPERTY(QString title MEMBER title)
  Q_PROPERTY(QString text MEMBER text)
  Q_PROPERTY(QString confirmText MEMBER confirmText)
  Q_PROPERTY(QString cancelText MEMBER cancelText)
  Q_PROPERTY(bool closable MEMBER closable)
  Q_PROPERTY(bool asksText MEMBER asksText)
  Q_PROPERTY(bool processing MEMBER processing)
  Q_PROPERTY(int width MEMBER width)

 public:
  int id = 0;
  QString title, text, confirmText, cancelText;
  bool closable = true;
  bool asksText = false;
  bool processing = false;
  int width = 0;
  bool operator==(const WindowRow&) const = default;
};

// What the window shows at a time: the title, or the running game. With it come the things that both have:
// the pages laid over it and the one tooltip.
class Stage : public QObject {
  Q_OBJECT
  Q_PROPERTY(QUrl page MEMBER _page CONSTANT)
  Q_PROPERTY(RowList* windows READ WindowRows CONSTANT)
  Q_PROPERTY(QStringList tip MEMBER _tip NOTIFY tipChanged)
  Q_PROPERTY(bool wideTip MEMBER _wideTip NOTIFY tipChanged)

 public:
  Stage(const QString& page, Windows& windows, PopUpCtrl& popUp);

  // After each frame of the game. Ten times a second the screens look at its state anew.
  void Frame(double realSeconds);

  Q_INVOKABLE void confirm(int window, const QString& typed);
  Q_INVOKABLE void cancel(int window);

 signals:
  void tipChanged();

 protected:
  virtual void Refresh() = 0;
  virtual void EachFrame() {}

 private:
  RowList* WindowRows() { return &_windowRows; }
  void ShowWindows();
  void ShowTip();

  const QUrl _page;
  Windows& _windows;
  PopUpCtrl& _popUp;
  Rows<WindowRow> _windowRows;
  QStringList _tip;
  bool _wideTip = false;
  double _untilRefresh = 0;
};
