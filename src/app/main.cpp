#include <QApplication>
#include <QIcon>
#include <QLibrary>
#include <QLocale>
#include <QLoggingCategory>
#include <QQuickView>
#include <QScopeGuard>
#include <QSemaphore>
#include <QThread>
#include <QTimer>

#include <csignal>
#include <cstdlib>
#include <future>
#include <utility>

#include "engine/Files.h"
#include "engine/FolderLock.h"
#include "game/content/ContentReport.h"
#include "game/Process.h"
#include "game/save/Save.h"
#include "game/save/SaveR.h"
#include "game/save/SaveString.h"
#include "game/texts/Texts.h"
#include "ui/window/Desktop.h"
#include "ui/window/ErrorPage.h"
#include "ui/window/Window.h"

namespace {

// Silent unless QT_LOGGING_RULES=quellmar.info=true.
Q_LOGGING_CATEGORY(startLog, "quellmar", QtWarningMsg)

// The installed content, else the one beside the program, as in a build folder.
std::filesystem::path ContentFolder() {
  const std::filesystem::path program = std::filesystem::read_symlink("/proc/self/exe").parent_path();
  const std::filesystem::path installed = program.parent_path() / "share/quellmar/content";
  return std::filesystem::is_directory(installed) ? installed : program / "content";
}

void LogFirstFrame(QQuickWindow& view, const QElapsedTimer& sinceStart) {
  const auto log = [sinceStart] {
    const bool isSoftware = QQuickWindow::sceneGraphBackend() == "software";
    qCInfo(startLog, "first frame after %lld ms, drawn by %s", sinceStart.elapsed(),
           isSoftware ? "the processor" : "the graphics card");
  };
  QObject::connect(&view, &QQuickWindow::frameSwapped, &view, log, Qt::SingleShotConnection);
}

volatile std::sig_atomic_t hasSignal = 0;

// Logging out and shutting down end the program by a signal. It then exits regularly, so that the game is
// saved.
void ExitOnSignal(QTimer& timer) {
  for (const int signal : {SIGTERM, SIGINT, SIGHUP}) std::signal(signal, [](int) { hasSignal = 1; });
  std::signal(SIGPIPE, SIG_IGN);  // at a logout, what reads the standard error may end before the game
  timer.callOnTimeout([] {
    if (hasSignal) QGuiApplication::exit();  // quit() would first ask whether the window may close
  });
  timer.start(100);
}

// When the display is gone before that, as at some logouts, Qt ends the program at once, after a warning. On
// Wayland another thread may notice it first: it must wait until the main thread has saved. The libraries of
// X11 and of its session manager call exit().
Window* toSave = nullptr;
QSemaphore isSaved;
QtMessageHandler showMessage = nullptr;
void SaveBeforeTheEnd() {
  if (toSave) std::exchange(toSave, nullptr)->SaveGame();
  isSaved.release();
}
void SaveWhenTheDisplayIsGone(Window& window) {
  toSave = &window;
  ToSaveString(SaveR(), Save());  // makes the cipher, since exit() first destroys what is made after this:
  std::atexit(SaveBeforeTheEnd);
  using Handler = int (*)(void*);  // GTK, where it is loaded, has set one that calls _exit()
  const auto setHandler =
      reinterpret_cast<Handler (*)(Handler)>(QLibrary::resolve("X11", 6, "XSetIOErrorHandler"));
  if (setHandler) setHandler(nullptr);
  showMessage = qInstallMessageHandler([](QtMsgType type, const QMessageLogContext& at, const QString& text) {
    showMessage(type, at, text);
    if (!text.contains("connection broke") && !text.contains("connection experienced a fatal error")) return;
    if (QThread::currentThread() == qApp->thread()) return SaveBeforeTheEnd();
    QMetaObject::invokeMethod(qApp, SaveBeforeTheEnd, Qt::QueuedConnection);
    isSaved.tryAcquire(1, 5000);  // milliseconds, in case the main thread waits for this one
  });
}

template <class... Reasons>
int ShowStartErrors(const Reasons&... reasons) {
  QQuickView view;
  ShowErrors(view, reasons...);
  view.resize(900, 600);
  view.show();
  QGuiApplication::exec();
  return 1;
}

int Play(int argc, char** argv) {
  QElapsedTimer sinceStart;
  sinceStart.start();
  const FolderLock lock(DataFolder("Quellmar"));  // before anything is read from there
  Process process({.contentFolder = ContentFolder(),
                   .dataFolder = DataFolder("Quellmar"),
                   .systemLanguage = QLocale::system().name().toStdString()});
  // Another thread loads the content while this one prepares the window, which takes as long.
  std::future<ContentReport> content = std::async(std::launch::async, [&] { return process.ReadContent(); });
  QApplication app(argc, argv);
  QGuiApplication::setApplicationName("Quellmar");
  QGuiApplication::setDesktopFileName("quellmar");  // Wayland takes the icon from there
  QGuiApplication::setWindowIcon(QIcon(":/quellmar.png"));
  ChooseRenderer();
  Window window(process);
  if (const ContentReport report = content.get(); !report.errors.empty())
    return ShowStartErrors(report.errors);
  if (lock.IsHeldByAnother())
    return ShowStartErrors(std::vector{Sentence(Word("alreadyRunning"))}, "Quellmar");
  window.Open();
  LogFirstFrame(window.view, sinceStart);
  ShowAsRemembered(window.view, *process.settings);
  window.StartClock();
  QTimer timer;
  ExitOnSignal(timer);
  const auto forget = qScopeGuard([] { toSave = nullptr; });  // before the window is gone
  SaveWhenTheDisplayIsGone(window);
  const int status = QGuiApplication::exec();
  RememberSize(window.view, *process.settings);
  return status;
}

}  // namespace

int main(int argc, char** argv) {
  PreferDesktopDialogs();
  try {
    return Play(argc, argv);
  } catch (const std::exception& error) {  // settings that can't be read, an incomplete installation
    QGuiApplication app(argc, argv);
    return ShowStartErrors(std::vector<std::string>{error.what()}, "Quellmar");
  }
}
