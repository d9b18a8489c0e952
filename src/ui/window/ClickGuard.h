#pragma once

#include <QPointer>
#include <QQuickItem>

#include <limits>
#include <vector>

class QQuickWindow;

// A click is for what the player has read. So a row or a button that comes or moves under a resting pointer,
// or gets another name, takes no click for a moment: the second half of a double click doesn't also do the
// next step.
class ClickGuard {
 public:
  explicit ClickGuard(const QQuickWindow& window) : _window(window) {}

  void Frame(double seconds);
  void Move(QPointF to);  // the pointer, in the scene
  bool Ignores(QPointF press);
  void Read();  // the player knows what is there

 private:
  static constexpr double Long = std::numeric_limits<double>::infinity();

  struct Target {
    QPointer<const QQuickItem> item;
    QString name;
    QPointF place;
    bool operator==(const Target& other) const;
  };
  static void Collect(const QQuickItem& in, QPointF at, std::vector<Target>& found);
  std::vector<Target> Below() const;
  void Look();

  const QQuickWindow& _window;
  QPointF _at;                   // where the pointer rests
  std::vector<Target> _targets;  // what can be clicked there
  double _sinceChange = Long;    // seconds
};
