#include <QGuiApplication>
#include <QLocale>
#include <QQuickView>
#include <QTimer>

#include <csignal>

#include "engine/Files.h"
#include "engine/FolderLock.h"
#include "game/content/ContentReport.h"
#include "game/Process.h"
#include "game/texts/Texts.h"
#include "ui/window/Faults.h"
#include "ui/window/Window.h"

namespace {

volatile std::sig_atomic_t isToldToEnd = 0;

// Who logs out or shuts his machine down doesn't close the window first. The game is written down all the
// same.
void EndWhenTold(QTimer& timer) {
  for (const int signal : {SIGTERM, SIGINT, SIGHUP}) std::signal(signal, [](int) { isToldToEnd = 1; });
  timer.callOnTimeout([] {
    if (isToldToEnd) QGuiApplication::quit();
  });
  timer.start(100);
}

template <class... Reasons>
int RefuseToBegin(const Reasons&... reasons) {
  QQuickView view;
  ShowFaults(view, reasons...);
  view.resize(900, 600);
  view.show();
  QGuiApplication::exec();
  return 1;
}

}  // namespace

int main(int argc, char** argv) {
  QGuiApplication app(argc, argv);
  QGuiApplication::setApplicationName("Quellmar");
  const FolderLock lock(DataFolder("Quellmar"));  // before anything is read from there
  Process process({.contentFolder = QUELLMAR_CONTENT,
                   .dataFolder = DataFolder("Quellmar"),
                   .systemLanguage = QLocale::system().name().toStdString()});
  if (const ContentReport report = process.ReadContent(); !report.errors.empty())
    return RefuseToBegin(report.errors);
  if (lock.IsHeldByAnother()) return RefuseToBegin(std::vector{Sentence(Word("alreadyRunning"))}, "Quellmar");
  Window window(process);
  window.view.resize(1280, 814);
  window.view.show();
  window.StartClock();
  QTimer timer;
  EndWhenTold(timer);
  return QGuiApplication::exec();
}
