#include "ui/window/ClickGuard.h"

#include <QVariant>

namespace {

constexpr double Repetition = 0.4;  // seconds
constexpr double Rest = 8;          // pixels: a hand that clicks moves the pointer by less

// Without numbers, which may change all the time.
QString TextOf(const QObject* button) {
  if (!button) return {};
  QString text = button->property("text").toString() + button->property("about").toString();
  return text.removeIf([](QChar c) { return !c.isLetter(); });
}

}  // namespace

bool ClickGuard::Ignores(double seconds, const QObject* button, QPointF at) {
  const QString text = TextOf(button);
  const bool isRepeated = seconds - _time < Repetition && (at - _at).manhattanLength() < Rest;
  if (isRepeated && (button != _button.data() || text != _text)) return true;
  _time = seconds;
  _button = button;
  _text = text;
  _at = at;
  return false;
}
