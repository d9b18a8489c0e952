#pragma once

#include <QPointer>

#include <limits>

// A quick second press is meant for what the first one has hit. So within 0.4 s and 8 pixels of a press,
// another one does nothing if it hits another button, or the same one with another text: the second half of a
// double click doesn't also do the next step.
//
// A question may open below the pointer when somebody who sees nothing happen clicks again. So its answer has
// a `patience` of its own: so many seconds in place of the 0.4.
//
// The text of a button is its `text`, and that of what it is `about`, if it has such a property.
class ClickGuard {
 public:
  // `seconds`: the time of the press, since any moment. `button`: what it hits, or null.
  bool Ignores(double seconds, const QObject* button, QPointF at = {});
  // The next press is no repetition.
  void Forget() { _time = -std::numeric_limits<double>::infinity(); }

 private:
  // Of the last press that wasn't ignored
  double _time = -std::numeric_limits<double>::infinity();
  QPointer<const QObject> _button;
  QString _text;
  QPointF _at;
};
