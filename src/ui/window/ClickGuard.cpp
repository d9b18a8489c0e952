#include "ui/window/ClickGuard.h"

#include <QVariant>

#include <utility>

namespace {

constexpr double Repetition = 0.4, Reading = 0.6, Reacting = 0.25;  // seconds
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
  const bool isNear = (at - std::exchange(_at, at)).manhattanLength() < Rest;
  const bool isTooSoon = seconds - _appeared < (isNear ? Reading : Reacting);
  const bool isRepeated = isTooSoon || (isNear && seconds - _pressed < Repetition);
  const bool isSame = button == _button.data() && text == _text && (button || !isTooSoon);
  if (isRepeated && !isSame) {
    if (isTooSoon) _appeared = seconds;
    return true;
  }
  _appeared = Never;
  _pressed = seconds;
  _button = button;
  _text = text;
  return false;
}
