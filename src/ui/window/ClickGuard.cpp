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
  QString text = item.property("text").toString() + item.property("about").toString();
  text.removeIf([](QChar c) { return !c.isLetter(); });
  return text;
}

bool IsNear(QPointF a, QPointF b, double distance) { return (a - b).manhattanLength() < distance; }

}  // namespace

bool ClickGuard::Target::operator==(const Target& other) const {
  return item == other.item && name == other.name && IsNear(place, other.place, Shift);
}

void ClickGuard::Watched::Look(std::vector<Target> now) {
  if (now != targets) sinceChange = 0;
  targets = std::move(now);
}

bool ClickGuard::Watched::IsNew() const { return sinceChange < SecondsToRead; }

bool ClickGuard::TakesClicks(const QObject& item) {
  return item.inherits("QQuickAbstractButton") ||
         (item.inherits("QQuickMouseArea") && item.property("enabled").toBool());
}

void ClickGuard::Collect(const QQuickItem& in, QPointF at, std::vector<Target>& found) {
  for (const QQuickItem* child : in.childItems()) {
    if (!child->isVisible()) continue;
    const bool isHere = child->contains(child->mapFromScene(at));
    if (isHere && TakesClicks(*child)) found.push_back({child, NameOf(*child), child->mapToScene({})});
    if (isHere || child->size().isEmpty()) Collect(*child, at, found);
  }
}

std::vector<ClickGuard::Target> ClickGuard::Below() const {
  std::vector<Target> found;
  Collect(*_window.contentItem(), _at, found);
  return found;
}

const QQuickItem* ClickGuard::FocusedButton() const {
  const QQuickItem* const item = _window.activeFocusItem();
  return item && item->inherits("QQuickAbstractButton") ? item : nullptr;
}

std::vector<ClickGuard::Target> ClickGuard::Focused() const {
  const QQuickItem* const button = FocusedButton();
  return button ? std::vector<Target>{{button, NameOf(*button), {}}} : std::vector<Target>();
}

void ClickGuard::Frame(double seconds) {
  _pointed.sinceChange += seconds;
  _pointed.Look(Below());
  _focused.sinceChange += seconds;
  _focused.Look(Focused());
}

void ClickGuard::Move(QPointF to) {
  if (IsNear(to, _at, Rest)) return;
  _at = to;
  _pointed = {Below()};
}

void ClickGuard::Read() {
  _pointed = {Below()};
  ReadFocus();
}

void ClickGuard::ReadFocus() { _focused = {Focused()}; }

bool ClickGuard::Ignores(QPointF press) {
  Move(press);
  _pointed.Look(Below());
  return _pointed.IsNew();
}

bool ClickGuard::IgnoresKey() {
  _focused.Look(Focused());
  return FocusedButton() && _focused.IsNew();
}

bool ClickGuard::KnowsPointed() { return !Ignores(_at) && !IgnoresKey(); }
