#pragma once

#include <QObject>
#include <QStringList>
#include <QUrl>
#include <QVariantList>

#include <optional>

#include "game/notices/PopUp.h"
#include "ui/model/Rows.h"

class Log;
class Windows;

// A dialog box: a message, a question or a form.
struct WindowRow {
  ROW(WindowRow);
  FIELD(int, id);
  FIELD(QString, title);
  FIELD(QString, text);
  FIELD(QString, confirmText);
  FIELD(QString, cancelText);
  FIELD(bool, closable, true);
  FIELD(bool, closesBeside);  // a click beside it closes it too; not for a form
  FIELD(bool, tells);         // a message with one button, which closes it
  FIELD(bool, canConfirm, true);
  FIELD(QVariantList, fields);  // only for a form, like switchText and result
  FIELD(QString, switchText);
  FIELD(QString, result);
  FIELD(bool, asksText);
  FIELD(bool, processing);
  FIELD(int, width);
  FIELD(bool, story);       // a text of the story, in large type
  FIELD(QString, present);  // the input field's first text
};

// A new line of the log that is shown over the page for a few seconds.
struct Toast {
  ROW(Toast);
  FIELD(int, id);
  FIELD(QString, text);
  FIELD(bool, fading);
  FIELD(bool, aside);              // the unlock notes, which stand back behind what people say
  std::vector<std::string> notes;  // what `text` was made of, the newest first
  double born = 0;                 // in SceneView::_toastSeconds
};

// The tooltip: a title, a short description, then labelled sections. A great moment takes its place for two
// seconds.
struct Tip {
  ROW(Tip);
  FIELD(bool, shown);
  FIELD(QString, title);
  FIELD(QString, note);  // at the right of the title
  FIELD(QString, words);
  FIELD(bool, plain);             // only `words`, in the ordinary font
  FIELD(QVariantList, sections);  // each has a label and lines, either of which can be empty
  FIELD(bool, wide);
  FIELD(bool, passing);          // a moment, which takes no taps
  FIELD(QString, picture);       // of a moment: "circle", or a dungeon's folder
  FIELD(QVariantList, figures);  // of a moment: each has a name and a value
};

// What the window shows of the current scene: the title screen or the running game. This base class has what
// both need: dialog boxes, toasts, the tooltip and the low-CPU cover.
class SceneView : public QObject {
  Q_OBJECT
  Q_PROPERTY(QUrl page MEMBER _page CONSTANT)
  Q_PROPERTY(RowList* windows READ WindowRows CONSTANT)
  Q_PROPERTY(RowList* toasts READ Toasts CONSTANT)
  Q_PROPERTY(bool covered READ IsCovered NOTIFY stillChanged)
  Q_PROPERTY(bool still READ IsStill NOTIFY stillChanged)
  Q_PROPERTY(Tip tip MEMBER _tip NOTIFY tipChanged)

 public:
  // `showsToasts`: new lines of the log appear over the page, because the page itself doesn't show the log.
  SceneView(const QString& page, Windows& windows, PopUpCtrl& popUp, const Log& log, bool showsToasts);

  // Call it after each frame of the game. Ten times a second it refreshes the screens.
  void Frame(double realSeconds);
  // Refreshes the screens at once, after a click, a key or a turn of the wheel has acted.
  void Update();

  // For a key that no button and no text field has handled. Returns false if it does nothing. `knowsPointed`:
  // what is pointed at hasn't just come there, so the key may be meant for it.
  bool Press(Qt::Key key, Qt::KeyboardModifiers with, bool knowsPointed);
  // By mouse or finger, whatever it hits
  virtual void OnPress() { _lastPress = _toastSeconds; }
  virtual void OnTap() {}  // after what it hits has acted
  // After a tap, a key, a turn of the wheel or the choice of a file
  virtual void GoOn() { _lastPress = _toastSeconds; }
  // The window has lost or regained the focus.
  virtual void SetIsInBackground(bool /*isInBackground*/) {}
  virtual int FrameRate() const { return 30; }  // 0: the monitor's refresh rate
  // In low-CPU mode: nothing of it is drawn, and its screens aren't refreshed.
  virtual bool IsCovered() const { return false; }
  virtual bool IsStill() const { return false; }  // nothing moves
  Q_INVOKABLE virtual void uncover() {}

  Q_INVOKABLE void confirm(int window, const QString& typed);
  Q_INVOKABLE void submit(int window, const QStringList& typed);  // of a form
  Q_INVOKABLE void switchForm(int window);
  Q_INVOKABLE void cancel(int window);
  Q_INVOKABLE void dismiss(int toast);
  Q_INVOKABLE virtual void hideTip();

 signals:
  void stillChanged();
  void tipChanged();

 protected:
  virtual void Refresh() = 0;
  virtual bool OnKey(Qt::Key /*key*/, Qt::KeyboardModifiers /*with*/, bool /*knowsPointed*/) { return false; }
  void RefreshSoon() { _untilRefresh = 0; }  // in the next frame
  virtual void EachFrame() {}
  virtual bool HidesToasts() const { return false; }
  virtual std::optional<Tip> MomentTip() const { return std::nullopt; }

 private:
  RowList* WindowRows() { return &_windowRows; }
  RowList* Toasts() { return &_toasts; }
  void ShowWindows();
  void ShowTip();
  void ShowToasts();

  const QUrl _page;
  Windows& _windows;
  PopUpCtrl& _popUp;
  const Log& _log;
  const bool _showsToasts;
  int64_t _toastedLines = 0;  // how many lines of the log have been shown as toasts, or skipped
  double _toastSeconds = 0;   // counts only while toasts can be seen
  double _lastPress = -1;     // in _toastSeconds
  Rows<WindowRow> _windowRows;
  Rows<Toast> _toasts;
  PopUp _told;  // what _tip was made of
  Tip _tip;
  double _untilRefresh = 0;
  bool _wasCovered = false, _wasStill = false;
};
