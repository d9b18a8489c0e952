#include "ui/Window.h"

#include <QQuickView>

void ShowWindow(QQuickView& view) {
  view.setSource(QUrl("qrc:/ui/Window.qml"));
  view.show();
}
