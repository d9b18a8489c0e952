#pragma once

#include <QQuickView>

class Window;

// What is drawn in the window, and how its keys are shared out. A text field that is typed in has them all.
// Then comes the button that the Tab key has led to, and the rest is for the stage.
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
