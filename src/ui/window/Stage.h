#pragma once

#include <QObject>
#include <QStringList>
#include <QUrl>
#include <QVariantList>

#include "ui/model/Rows.h"

class Log;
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
  Q_PROPERTY(bool tells MEMBER tells)
  Q_PROPERTY(bool canConfirm MEMBER canConfirm)
  Q_PROPERTY(QVariantList fields MEMBER fields)
  Q_PROPERTY(QString switchText MEMBER switchText)
  Q_PROPERTY(QString result MEMBER result)
  Q_PROPERTY(bool asksText MEMBER asksText)
  Q_PROPERTY(bool processing MEMBER processing)
  Q_PROPERTY(int width MEMBER width)
  Q_PROPERTY(QString present MEMBER present)
  Q_PROPERTY(bool story MEMBER story)

 public:
  int id = 0;
  QString title, text, confirmText, cancelText;
  bool closable = true;
  bool tells = false;  // it asks nothing: its one button closes it
  bool canConfirm = true;
  QVariantList fields;  // of a form, as are the next two
  QString switchText, result;
  bool asksText = false;
  bool processing = false;
  int width = 0;
  bool story = false;  // a few words of the story, in large type
  QString present;     // what the field starts with
  bool operator==(const WindowRow&) const = default;
};

// A line of the notes that passes by over the page and fades.
struct PassingNote {
  Q_GADGET
  Q_PROPERTY(int id MEMBER id)
  Q_PROPERTY(QString text MEMBER text)
  Q_PROPERTY(bool fading MEMBER fading)

 public:
  int id = 0;
  QString text;
  bool fading = false;
  double born = 0;  // in Stage::_noteSeconds
  bool operator==(const PassingNote&) const = default;
};

// What is pointed at says about itself: a title, a few words in the story's voice, then labelled sections.
struct Tip {
  Q_GADGET
  Q_PROPERTY(bool shown MEMBER shown)
  Q_PROPERTY(QString title MEMBER title)
  Q_PROPERTY(QString note MEMBER note)
  Q_PROPERTY(QString words MEMBER words)
  Q_PROPERTY(bool plain MEMBER plain)
  Q_PROPERTY(QVariantList sections MEMBER sections)
  Q_PROPERTY(bool wide MEMBER wide)

 public:
  bool shown = false;
  QString title, note;  // the note stands at the right of the title
  QString words;
  bool plain = false;     // a single text that only informs
  QVariantList sections;  // each with a label and a text, either of which can be empty
  bool wide = false;
  bool operator==(const Tip&) const = default;
};

// What the window shows at a time: the title, or the running game. With it come the things that both have:
// the pages laid over it and the one tooltip.
class Stage : public QObject {
  Q_OBJECT
  Q_PROPERTY(QUrl page MEMBER _page CONSTANT)
  Q_PROPERTY(RowList* windows READ WindowRows CONSTANT)
  Q_PROPERTY(RowList* passingNotes READ PassingNotes CONSTANT)
  Q_PROPERTY(bool covered READ IsCovered NOTIFY coveredChanged)
  Q_PROPERTY(QString coverWords READ CoverWords CONSTANT)
  Q_PROPERTY(QString uncoverWords READ UncoverWords CONSTANT)
  Q_PROPERTY(Tip tip MEMBER _tip NOTIFY tipChanged)

 public:
  // Where the page has no room for the notes, new ones pass by over it.
  Stage(const QString& page, Windows& windows, PopUpCtrl& popUp, const Log& log, bool notesPass);

  // After each frame of the game. Ten times a second the screens look at its state anew.
  void Frame(double realSeconds);

  // A key that no button and no text field has taken for itself. False: it means nothing.
  virtual bool Press(Qt::Key /*key*/, Qt::KeyboardModifiers /*with*/) { return false; }
  void OnPress() { _lastPress = _noteSeconds; }  // by mouse or finger, whatever it hits
  // The player turns to another window, or back.
  virtual void SetIsInBackground(bool /*isInBackground*/) {}
  virtual int FrameRate() const { return 30; }  // 0: as often as the screen can show it
  // Nothing of it is drawn, and nobody looks at its screens.
  virtual bool IsCovered() const { return false; }
  Q_INVOKABLE virtual void uncover() {}

  Q_INVOKABLE void confirm(int window, const QString& typed);
  Q_INVOKABLE void submit(int window, const QStringList& typed);  // a form
  Q_INVOKABLE void switchForm(int window);
  Q_INVOKABLE void cancel(int window);
  Q_INVOKABLE void dismiss(int note);
  Q_INVOKABLE void hideTip();

 signals:
  void coveredChanged();
  void tipChanged();

 protected:
  virtual void Refresh() = 0;
  void RefreshSoon() { _untilRefresh = 0; }  // with the next frame
  virtual void EachFrame() {}
  virtual bool HidesNotes() const { return false; }

 private:
  RowList* WindowRows() { return &_windowRows; }
  RowList* PassingNotes() { return &_passingNotes; }
  QString CoverWords() const;
  QString UncoverWords() const;
  void ShowWindows();
  void ShowTip();
  void ShowPassingNotes();

  const QUrl _page;
  Windows& _windows;
  PopUpCtrl& _popUp;
  const Log& _log;
  const bool _notesPass;
  int64_t _notesPassed;
  double _noteSeconds = 0;  // runs only while the passing notes can be seen
  double _lastPress = -1;   // in _noteSeconds
  Rows<WindowRow> _windowRows;
  Rows<PassingNote> _passingNotes;
  Tip _tip;
  double _untilRefresh = 0;
  bool _wasCovered = false;
};
