#pragma once

#include <QPointer>
#include <QQuickView>

#include "ui/window/ClickGuard.h"

class Window;

// The QQuickView of the window. It decides who gets a key: first the text field with the focus, then the
// button that was reached by the Tab key, then the SceneView.
class View : public QQuickView {
 public:
  explicit View(::Window& window);

  void Frame(double seconds) { _seconds += seconds; }
  void ForgetPresses();  // the next one is no repetition: see ClickGuard
  void OnAppeared();     // something that takes no press for a moment

 protected:
  bool event(QEvent* event) override;
  void closeEvent(QCloseEvent* event) override;
  void keyPressEvent(QKeyEvent* event) override;
  void keyReleaseEvent(QKeyEvent* event) override;

 private:
  void OnPress(QPointF at);
  static void CancelClick(QPointerEvent& release);
  bool HasFocus() const;
  const QQuickItem* FocusedButton() const;  // null: something else has the focus
  void KeepRing();
  bool GoOn(bool forward);
  bool Press(const QKeyEvent& event);

  ::Window& _window;
  QPointer<QQuickItem> _last;  // the last control with the focus
  bool _byKeys = false;        // the player goes about by the Tab key
  QPointF _pointer, _pressedAt;
  double _seconds = 0;  // since the window was made
  ClickGuard _clicks;
  ClickGuard _keys;            // that click the button with the focus
  ClickGuard _hotkeys;         // that act on what is pointed at
  bool _ignoresClick = false;  // until the next press
};
