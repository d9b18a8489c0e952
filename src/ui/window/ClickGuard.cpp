#include "ui/window/ClickGuard.h"

#include <QQuickWindow>

#include <utility>

namespace {

constexpr double SecondsToRead = 0.4;
// In pixels: a hand that clicks moves the pointer by less than the first, and a row moves by more than the
// second.
constexpr double Rest = 8, Shift = 4;

// Without numbers, which may change all the time.
QString NameOf(const QQuickItem& item) {
  QString text = item.property("text").toString();
  text.removeIf([](QChar c) { return !c.isLetter(); });
  return text;
}

bool IsNear(QPointF a, QPointF b, double distance) { return (a - b).manhattanLength() < distance; }

}  // namespace

bool ClickGuard::Target::operator==(const Target& other) const {
  return item == other.item && name == other.name && IsNear(place, other.place, Shift);
}

void ClickGuard::Collect(const QQuickItem& in, QPointF at, std::vector<Target>& found) {
  for (const QQuickItem* child : in.childItems()) {
    if (!child->isVisible()) continue;
    const bool isHere = child->contains(child->mapFromScene(at));
    if (isHere && child->inherits("QQuickAbstractButton"))
      found.push_back({child, NameOf(*child), child->mapToScene({})});
    if (isHere || child->size().isEmpty()) Collect(*child, at, found);
  }
}

std::vector<ClickGuard::Target> ClickGuard::Below() const {
  std::vector<Target> found;
  Collect(*_window.contentItem(), _at, found);
  return found;
}

void ClickGuard::Look() {
  std::vector<Target> now = Below();
  if (now != _targets) _sinceChange = 0;
  _targets = std::move(now);
}

void ClickGuard::Frame(double seconds) {
  _sinceChange += seconds;
  Look();
}

void ClickGuard::Move(QPointF to) {
  if (IsNear(to, _at, Rest)) return;
  _at = to;
  Read();
}

void ClickGuard::Read() {
  _targets = Below();
  _sinceChange = Long;
}

bool ClickGuard::Ignores(QPointF press) {
  Move(press);
  Look();
  return _sinceChange < SecondsToRead;
}
