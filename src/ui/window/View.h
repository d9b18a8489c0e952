#pragma once

#include <QQuickView>

class Window;

// The QQuickView of the window. It decides who gets a key: first the text field with the focus, then the
// button that was reached by the Tab key, then the SceneView.
class View : public QQuickView {
 public:
  explicit View(::Window& window);

 protected:
  bool event(QEvent* event) override;
  void closeEvent(QCloseEvent* event) override;
  void keyPressEvent(QKeyEvent* event) override;

 private:
  bool HasFocus() const;
  bool Press(const QKeyEvent& event);

  ::Window& _window;
};
