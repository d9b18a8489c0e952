/*
 * While the handle is held, a timer drives everything. A press starts it, a move merely records
 * where the pointer is, and at each tick Follow asks the list which row lies there, reports a step
 * and scrolls near the edges. So a pointer at rest near an edge keeps the list moving. The running
 * timer is also what IsHeld reads, and Release ends both.
 */
#include "ui/widgets/lists/Grip.h"

#include <QCursor>

#include <algorithm>

namespace {

constexpr int FrameTime = 33;  // milliseconds

QQuickItem* ListOf(const QQuickItem* item) {
  QQuickItem* list = item->parentItem();
  while (list && !list->inherits("QQuickListView")) list = list->parentItem();
  return list;
}

}  // namespace

Grip::Grip(QQuickItem* parent) : QQuickItem(parent) {
  setAcceptedMouseButtons(Qt::LeftButton);
  setCursor(Qt::OpenHandCursor);
}

double Grip::ScrollSpeed(double height) {
  height = std::clamp(height, 0.0, 1.0);
  if (height > 0.9) return 1 / (1 - std::min(height, 0.99));
  if (height < 0.1) return -1 / std::max(height, 0.01);
  return 0;
}

void Grip::mousePressEvent(QMouseEvent* event) {
  setKeepMouseGrab(true);  // or the list would scroll instead
  setKeepTouchGrab(true);
  _pointer = event->scenePosition();
  _timer.start(FrameTime, this);
  _sinceStep.start();
  emit heldChanged();
}

void Grip::mouseMoveEvent(QMouseEvent* event) { _pointer = event->scenePosition(); }
void Grip::mouseReleaseEvent(QMouseEvent*) { Release(); }
void Grip::mouseUngrabEvent() { Release(); }
void Grip::timerEvent(QTimerEvent*) { Follow(_sinceStep.restart() / 1000.0); }

void Grip::Release() {
  // A release and the loss of the grab can both arrive for one drag; the second must not emit
  // heldChanged again.
  if (!IsHeld()) return;
  _timer.stop();
  setKeepMouseGrab(false);
  setKeepTouchGrab(false);
  emit heldChanged();
}

void Grip::Follow(double seconds) {
  QQuickItem* const list = ListOf(this);
  if (!list) return;
  const QPointF at = list->mapFromScene(_pointer);
  const double top = list->property("contentY").toDouble();

  // The gap between two rows belongs to the upper one.
  const double spacing = list->property("spacing").toDouble();
  const double middle = list->width() / 2;
  int under = -1;
  for (const double y : {at.y(), at.y() - spacing / 2, at.y() + spacing / 2}) {
    if (under >= 0) break;
    QMetaObject::invokeMethod(list, "indexAt", Q_RETURN_ARG(int, under), Q_ARG(double, middle),
                              Q_ARG(double, top + y));
  }
  if (under < 0) return;
  // One place per tick, however far away the pointer is; later ticks go on from the index that the
  // row has by then.
  if (under != _index) emit moved(under > _index ? +1 : -1);

  const double content = list->property("contentHeight").toDouble();
  const double room = content - list->height();
  const double speed = ScrollSpeed(1 - at.y() / list->height());
  if (room <= 0 || speed == 0) return;
  const double first = list->property("originY").toDouble();
  const int count = std::max(list->property("count").toInt(), 1);
  // The speed is in average rows per second: with 50 rows and speed 10, a fifth of the room passes
  // each second.
  const double way = seconds / count * speed * room;
  list->setProperty("contentY", std::clamp(top - way, first, first + room));
}
