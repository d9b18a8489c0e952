#include "ui/window/ClickGuard.h"

#include <QVariant>

#include <algorithm>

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
  const double patience = std::max(Repetition, button ? button->property("patience").toDouble() : 0);
  const bool isRepeated = seconds - _time < patience && (at - _at).manhattanLength() < Rest;
  if (isRepeated && (button != _button.data() || text != _text)) return true;
  _time = seconds;
  _button = button;
  _text = text;
  _at = at;
  return false;
}
