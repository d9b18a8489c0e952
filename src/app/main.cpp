#include <QGuiApplication>
#include <QLocale>
#include <QQuickView>
#include <QStandardPaths>

#include "game/content/ContentReport.h"
#include "game/core/Process.h"
#include "ui/Faults.h"
#include "ui/Window.h"

int main(int argc, char** argv) {
  QGuiApplication app(argc, argv);
  QGuiApplication::setApplicationName("Quellmar");
  const QString data = QStandardPaths::writableLocation(QStandardPaths::AppDataLocation);
  Process process({.contentFolder = QUELLMAR_CONTENT,
                   .dataFolder = data.toStdString(),
                   .systemLanguage = QLocale::system().name().toStdString()});
  if (const ContentReport report = process.ReadContent(); !report.errors.empty()) {
    QQuickView view;
    ShowFaults(view, report.errors);
    view.resize(900, 600);
    view.show();
    QGuiApplication::exec();
    return 1;
  }
  Window window(process);
  window.view.resize(1280, 814);
  window.view.show();
  window.StartClock();
  return QGuiApplication::exec();
}
