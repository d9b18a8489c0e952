#include <QGuiApplication>
#include <QStandardPaths>

#include "game/core/Process.h"
#include "ui/Window.h"

int main(int argc, char** argv) {
  QGuiApplication app(argc, argv);
  QGuiApplication::setApplicationName("Quellmar");
  const QString data = QStandardPaths::writableLocation(QStandardPaths::AppDataLocation);
  Process process({.contentFolder = QUELLMAR_CONTENT, .dataFolder = data.toStdString()});
  Window window(process);
  window.view.resize(1280, 814);
  window.view.show();
  window.StartClock();
  return QGuiApplication::exec();
}
