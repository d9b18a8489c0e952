#pragma once

#include <QBasicTimer>
#include <QElapsedTimer>
#include <QQuickItem>

// What a row of a list is taken by, to be put somewhere else. While it is held, the row follows the pointer,
// one place at a time; at the upper and lower edge the list scrolls along.
//
//   Grip { index: row.index; onMoved: step => screen.move(row.id, step) }   // -1 up, +1 down
class Grip : public QQuickItem {
  Q_OBJECT
  Q_PROPERTY(int index MEMBER _index NOTIFY indexChanged)  // the row's place in its list
  Q_PROPERTY(bool held READ IsHeld NOTIFY heldChanged)

 public:
  explicit Grip(QQuickItem* parent = nullptr);

  bool IsHeld() const { return _timer.isActive(); }
  // How fast the list scrolls while the pointer is at this height of it (0: the lower edge, 1: the upper);
  // below 0: down.
  static double ScrollSpeed(double height);

 signals:
  void indexChanged();
  void heldChanged();
  void moved(int step);

 protected:
  void mousePressEvent(QMouseEvent* event) override;
  void mouseMoveEvent(QMouseEvent* event) override;
  void mouseReleaseEvent(QMouseEvent* event) override;
  void mouseUngrabEvent() override;
  void timerEvent(QTimerEvent* event) override;

 private:
  void Follow(double seconds);
  void Release();

  int _index = 0;
  QPointF _pointer;  // in the window
  QBasicTimer _timer;
  QElapsedTimer _sinceStep;
};
