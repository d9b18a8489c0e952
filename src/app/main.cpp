#include <QGuiApplication>
#include <QQuickView>

#include "ui/Window.h"

int main(int argc, char** argv) {
  QGuiApplication app(argc, argv);
  QQuickView view;
  ShowWindow(view);
  return QGuiApplication::exec();
}
