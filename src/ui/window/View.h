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

  ClickGuard clicks{*this};

 protected:
  bool event(QEvent* event) override;
  void closeEvent(QCloseEvent* event) override;
  void keyPressEvent(QKeyEvent* event) override;
  void keyReleaseEvent(QKeyEvent* event) override;

 private:
  void OnPress(QPointF at);
  static void CancelClick(QPointerEvent& release);
  bool HasFocus() const;
  void KeepRing();
  bool GoOn(bool forward);
  bool Press(const QKeyEvent& event);

  ::Window& _window;
  QPointer<QQuickItem> _last;  // the last control with the focus
  bool _byKeys = false;        // the player goes about by the Tab key
  bool _ignoresClick = false;  // until the next press
  QPointF _pressedAt;
};
