#pragma once

#include <QPointer>

#include <limits>

// A quick second press is meant for what the first one has hit. So within 0.4 s and 8 pixels of the last
// press that counted, another one does nothing, unless it hits the same button with the same text: the second
// half of a double click doesn't also do the next step.
//
// A question that has just opened takes no press for 0.4 s, and none at the place of that last press until
// nobody has pressed there for 0.6 s: somebody who clicks steadily doesn't answer it unread. The same goes
// for the game when the cover page closes, and for the phone's commands, if they open over the row that was
// tapped.
//
// The text of a button is its `text`, and that of what it is `about`, if it has such a property.
class ClickGuard {
 public:
  // `seconds`: the time of the press, since any moment. `button`: what it hits, or null.
  bool Ignores(double seconds, const QObject* button, QPointF at = {});
  void OnAppeared(double seconds) { _appeared = _disturbed = seconds; }
  // The next press is no repetition.
  void Forget() {
    _pressed = _appeared = _disturbed = Never;
    _at = {Never, Never};
  }

 private:
  static constexpr double Never = -std::numeric_limits<double>::infinity();

  double _appeared = Never;
  double _disturbed = Never;  // then, or by the last press since at the same place
  // Of the last press that counted
  double _pressed = Never;
  QPointF _at;
  QPointer<const QObject> _button;
  QString _text;
};
