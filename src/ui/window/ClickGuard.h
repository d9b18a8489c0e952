#pragma once

#include <QPointer>
#include <QQuickItem>

#include <limits>
#include <vector>

class QQuickWindow;

// A click is for what the player has read. So a row or a button that comes or moves under a resting pointer,
// or gets another name, takes no click for a moment: the second half of a double click doesn't also do the
// next step. The same holds for keys and a button to which the focus has gone by itself.
//
// The name of a button is its `text`, and that of what it is `about`, if it has such a property.
class ClickGuard {
 public:
  explicit ClickGuard(const QQuickWindow& window) : _window(window) {}

  void Frame(double seconds);
  void Move(QPointF to);  // the pointer, in the scene
  bool Ignores(QPointF press);
  bool IgnoresKey();    // that clicks the button with the focus
  bool KnowsPointed();  // by the pointer or the focus, for keys that act on it
  // The player knows what is there.
  void Read();
  void ReadFocus();

  static bool TakesClicks(const QObject& item);
  const QQuickItem* FocusedButton() const;  // null: something else has the focus

 private:
  struct Target {
    QPointer<const QQuickItem> item;
    QString name;
    QPointF place;
    bool operator==(const Target& other) const;
  };
  struct Watched {
    std::vector<Target> targets;
    double sinceChange = std::numeric_limits<double>::infinity();  // seconds

    void Look(std::vector<Target> now);
    bool IsNew() const;
  };
  static void Collect(const QQuickItem& in, QPointF at, std::vector<Target>& found);
  std::vector<Target> Below() const;
  std::vector<Target> Focused() const;

  const QQuickWindow& _window;
  QPointF _at;       // where the pointer rests
  Watched _pointed;  // what can be clicked there
  Watched _focused;
};
