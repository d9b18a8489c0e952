#pragma once

#include <QQuickView>

class Window;

// What is drawn in the window, and how its keys are shared out. A text field that is typed in has them all.
// Then comes the button that the Tab key has led to, and the rest is for the stage.
class View : public QQuickView {
 public:
  explicit View(const ::Window& window);

 protected:
  bool event(QEvent* event) override;
  void keyPressEvent(QKeyEvent* event) override;

 private:
  bool HasFocus() const;
  bool Press(const QKeyEvent& event);

  const ::Window& _window;
};
