#pragma once

#include <QBasicTimer>
#include <QElapsedTimer>
#include <QQuickItem>

// A handle for dragging a row to another place in its list. The row follows the pointer one place at a time;
// near the upper and lower edge the list scrolls.
//
//   Grip { index: row.index; onMoved: step => screen.move(row.id, step) }   // -1 up, +1 down
class Grip : public QQuickItem {
  Q_OBJECT
  Q_PROPERTY(int index MEMBER _index NOTIFY indexChanged)  // the row's place in its list
  Q_PROPERTY(bool held READ IsHeld NOTIFY heldChanged)

 public:
  explicit Grip(QQuickItem* parent = nullptr);

  bool IsHeld() const { return _timer.isActive(); }
  // How fast the list scrolls while the pointer is at this height (0: the list's lower edge, 1: the upper).
  // Negative: downwards.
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
