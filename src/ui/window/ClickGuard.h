#pragma once

#include <QPointer>

#include <limits>

// A quick second press is meant for what the first one has hit. So within 0.4 s and 8 pixels of a press,
// another one does nothing if it hits another button, or the same one with another text: the second half of a
// double click doesn't also do the next step.
//
// What has just appeared (a question, what a closing window uncovers, the phone's commands) takes no press at
// that place for 0.6 s, counted from when it appeared, and none elsewhere before anybody can have seen it. A
// press in vain begins that time anew: somebody who clicks steadily doesn't answer a question unread.
//
// The text of a button is its `text`, and that of what it is `about`, if it has such a property.
class ClickGuard {
 public:
  // `seconds`: the time of the press, since any moment. `button`: what it hits, or null.
  bool Ignores(double seconds, const QObject* button, QPointF at = {});
  void OnAppeared(double seconds) { _appeared = seconds; }
  // The next press is no repetition.
  void Forget() {
    _pressed = _appeared = Never;
    _at = {Never, Never};
  }

 private:
  static constexpr double Never = -std::numeric_limits<double>::infinity();

  double _appeared = Never;
  QPointF _at;  // of the last press
  // Of the last one that wasn't ignored
  double _pressed = Never;
  QPointer<const QObject> _button;
  QString _text;
};
