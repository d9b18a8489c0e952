#include "ui/window/ClickGuard.h"

#include <QVariant>

namespace {

constexpr double Repetition = 0.4, Reacting = 0.4, Reading = 0.6;  // seconds
constexpr double Rest = 8;  // pixels: a hand that clicks moves the pointer by less

// Without numbers, which may change all the time.
QString TextOf(const QObject* button) {
  if (!button) return {};
  QString text = button->property("text").toString() + button->property("about").toString();
  return text.removeIf([](QChar c) { return !c.isLetter(); });
}

}  // namespace

bool ClickGuard::Ignores(double seconds, const QObject* button, QPointF at) {
  const QString text = TextOf(button);
  const bool isNear = (at - _at).manhattanLength() < Rest;
  const bool isSame = button && button == _button.data() && text == _text;
  const bool isUnread = seconds - _appeared < Reacting || (isNear && seconds - _disturbed < Reading);
  if (isUnread && isNear) _disturbed = seconds;
  if (isUnread || (isNear && !isSame && seconds - _pressed < Repetition)) return true;
  _appeared = _disturbed = Never;
  _pressed = seconds;
  _at = at;
  _button = button;
  _text = text;
  return false;
}
