/*
 * Joins the game's scenes to the QML window. Each tick of the clock calls Frame, which runs the
 * view, then the scene loop, then the current SceneView. A scene hands its view to Show when built
 * and withdraws it when destroyed, so _sceneView can be null and is checked before use. LoadScene
 * only gives the loop a factory, which applies the language and theme before it builds the scene.
 * Closing is refused until CloseGame has set _mayClose.
 */
#include "ui/window/Window.h"

#include <QAbstractAnimation>
#include <QGuiApplication>
#include <QLibraryInfo>
#include <QQmlComponent>
#include <QQmlContext>
#include <QQmlEngine>
#include <QScreen>

#include <algorithm>
#include <chrono>

#ifdef __GLIBC__
#include <malloc.h>
#endif

#include "engine/StoredSettings.h"
#include "game/Main.h"
#include "game/Process.h"
#include "game/save/ExceptionalSave.h"
#include "game/start/MobileUI.h"
#include "game/start/QuitGame.h"
#include "game/start/SaveManager.h"
#include "game/start/StartScene.h"
#include "kinds/generated/LanguageKind.h"
#include "ui/model/Guarded.h"
#include "ui/model/Qml.h"
#include "ui/model/Say.h"
#include "ui/pictures/Pictures.h"
#include "ui/pictures/Signs.h"
#include "ui/start/Title.h"
#include "ui/story/StoryMap.h"
#include "ui/window/Desktop.h"
#include "ui/window/FileDialogs.h"
#include "ui/window/GameView.h"

namespace {

// A scene together with its view, which is destroyed first.
struct GameScene : Main {
  GameScene(Process& of, const SaveDocuments& from, Window& on) : Main(of, from), window(on), view(*this) {
    window.Show(&view);
  }
  // The body runs before the members are destroyed, so the window lets go of the view while it
  // still exists.
  ~GameScene() override { window.Show(nullptr); }

  Window& window;
  Guarded<GameView> view;
};

struct TitleScene : StartScene {
  TitleScene(Process& of, Window& on) : StartScene(of), window(on), title(of, *this) { window.Show(&title); }
  ~TitleScene() override { window.Show(nullptr); }

  Window& window;
  Guarded<Title> title;
};

}  // namespace

void RegisterWidgets(QQmlEngine& engine) {
  Q_INIT_RESOURCE(pages);  // otherwise the linker drops the resources
  engine.addImportPath("qrc:/");
  QFont::insertSubstitution("Noto Sans", "Noto Sans Math");  // has the arrows
  // The canvas is scaled, and hinted glyphs have whole sizes only.
  QFont font = QGuiApplication::font();
  font.setHintingPreference(QFont::PreferNoHinting);
  QGuiApplication::setFont(font);
  qmlRegisterType<Box>("Quellmar", 1, 0, "Box");
  qmlRegisterType<Gauge>("Quellmar", 1, 0, "PlainGauge");
  qmlRegisterType<Icon>("Quellmar", 1, 0, "Icon");
  qmlRegisterType<Ink>("Quellmar", 1, 0, "Ink");
  qmlRegisterType<MapSheet>("Quellmar", 1, 0, "MapSheet");
  qmlRegisterType<Picture>("Quellmar", 1, 0, "Picture");
  qmlRegisterSingletonType<Say>("Quellmar", 1, 0, "Say",
                                [](QQmlEngine*, QJSEngine* js) { return new Say(*js); });
}

// QML resolves the name Theme, so a throwaway object with a property bound to it fetches the
// singleton; only that holder dies on return.
QObject* ThemeOf(QQmlEngine& engine) {
  QQmlComponent component(&engine);
  component.setData("import QtQuick; import Quellmar; QtObject { property QtObject theme: Theme }", {});
  const std::unique_ptr<QObject> holder(component.create());
  return holder->property("theme").value<QObject*>();
}

Window::Window(Process& process) : _process(process) {
  RegisterWidgets(*view.engine());
  process.LoadScene = [this](SceneKind kind, const SaveDocuments& from) { LoadScene(kind, from); };
  process.CloseGame = [this] {
    // Set before the close is queued, or MayClose would refuse it and start quitting again.
    _mayClose = true;
    // Queued, because this may be called from the window's closeEvent.
    QMetaObject::invokeMethod(&view, &QWindow::close, Qt::QueuedConnection);
  };
  // Still empty here; ApplySettings loads the words once the language is known.
  QCoreApplication::installTranslator(&_qtWords);
  view.setTitle("Quellmar");
  view.setResizeMode(QQuickView::SizeRootObjectToView);
  view.engine()->addImageProvider("icon", new Signs);  // owned by the engine
  auto* const files = new FileDialogs(view, *process.settings, this);
  connect(files, &FileDialogs::hasChosen, this, [this] {
    if (_sceneView) _sceneView->GoOn();
  });
  view.rootContext()->setContextProperty("fileDialogs", files);
  // The initial properties and the context property must be in place before setSource, which
  // creates the root object that uses them.
  view.setInitialProperties({{"window", QVariant::fromValue(this)}});
  view.setSource(QmlUrl("Window.qml"));
  const QQmlComponent title(view.engine(), QmlUrl("Title.qml"));  // preloads it: the engine caches the type
}

void Window::Open() {
  _process.StartServices(loop.tasks);
  LoadScene(SceneKind::Start, {});
  // A frame of no length builds the scene now, so that Current finds the title screen below.
  loop.Frame(0);
  connect(&view, &QWindow::activeChanged, this, [this] {
    if (_sceneView) _sceneView->SetIsInBackground(!view.isActive());
  });
  if (auto* title = dynamic_cast<StartScene*>(loop.Current()))
    OfferMobileOnce(_process, title->windows, nullptr);
}

void Window::SaveGame() {
  if (const Main* const game = RunningGame()) game->saveManager->AutoSave();
}

// The order matters: the game is saved while it still exists, then the QML items that use its view
// go. An empty scene then replaces it, and the frame makes the change happen here, while the
// window can still take the Show(nullptr) of the old scene.
Window::~Window() {
  SaveGame();
  view.setSource({});
  loop.ChangeScene([] { return std::make_unique<Scene>(); });
  loop.Frame(0);
}

void Window::StartClock() {
  _clock.setTimerType(Qt::PreciseTimer);
  // The software renderer's animations have their own timer, which would add 60 repaints a second.
  if (QQuickWindow::sceneGraphBackend() == "software") {
    auto* const animations = new QAnimationDriver(this);
    animations->install();
    // Connected before Frame, so on each tick the animations advance first.
    _clock.callOnTimeout(animations, [animations] {
      if (animations->isRunning()) animations->advance();
    });
  }
  // The measured time is passed, not the nominal interval, so a late tick gives a longer frame.
  _clock.callOnTimeout([this] { Frame(_sinceFrame.nsecsElapsed() / 1e9); });
  SetClock();
  _clock.start();
  _sinceFrame.start();
#ifdef __GLIBC__
  // The C library keeps the gaps that closed pages and old saves leave: 20 MB after a look at all pages.
  _tidying.callOnTimeout([] { malloc_trim(0); });
  _tidying.start(std::chrono::minutes(1));
#endif
}

// A rate of 60 gives 1000 / 60 = 16 ms, and 30, used while there is no view, gives 33 ms. Zero or
// less means the screen's own rate. The clamp prevents a division by zero and an interval below 1
// ms.
void Window::SetClock() {
  int rate = _sceneView ? _sceneView->FrameRate() : 30;
  if (rate <= 0) rate = qRound(view.screen()->refreshRate());
  const int interval = 1000 / std::clamp(rate, 1, 1000);
  // Setting the interval of a running timer restarts its wait, so it is done only on a change.
  if (interval != _clock.interval()) _clock.setInterval(interval);
}

void Window::Frame(double realSeconds) {
  // Restarted before the work, so that the time this frame takes counts towards the next.
  _sinceFrame.start();
  view.Frame(realSeconds);
  loop.Frame(realSeconds);
  // Read only after the loop has run, which may have replaced the scene and its view.
  if (_sceneView) _sceneView->Frame(realSeconds);
  SetClock();
}

void Window::Show(SceneView* sceneView) {
  _sceneView = sceneView;
  emit sceneViewChanged();
}

Main* Window::RunningGame() {
  if (!loop.Current()) loop.Frame(0);
  return dynamic_cast<Main*>(loop.Current());
}

bool Window::MayClose() {
  if (!_mayClose) QuitGame(_process, RunningGame());
  // Read again, because QuitGame may already have led to CloseGame.
  return _mayClose;
}

void Window::LoadScene(SceneKind kind, const SaveDocuments& from) {
  // Captures copies, since the factory may run after the caller's documents are gone.
  loop.ChangeScene([this, kind, from]() -> std::unique_ptr<Scene> {
    ApplySettings(from.save.get());
    if (kind == SceneKind::Start) return std::make_unique<TitleScene>(_process, *this);
    try {
      // If the Main or its view throws while being built, Show has not been reached, so the window
      // never points to a half-made view. The title screen then reports the error.
      return std::make_unique<GameScene>(_process, from, *this);
    } catch (const std::exception& error) {
      auto title = std::make_unique<TitleScene>(_process, *this);
      title->TellOfFailure(error);
      return title;
    }
  });
}

// A scene is built for one language, layout and theme; when they change, the scene is loaded again.
void Window::ApplySettings(const Save* save) {
  // -1 stands for no stored choice.
  const LanguageId language =
      ChooseLanguage(_process.settings->GetInt("language", -1), _process.options.systemLanguage);
  SetLanguage(language);
  SetMobileTexts(IsMobile(_process));

  QObject* const theme = ThemeOf(*view.engine());
  const QString code = language == LanguageKind::japanese    ? "ja"
                       : language == LanguageKind::s_chinese ? "zh"
                                                             : "en";
  theme->setProperty("language", code);
  (void)_qtWords.load(QLocale(code), "qtbase", "_", QLibraryInfo::path(QLibraryInfo::TranslationsPath));
  theme->setProperty("phone", IsMobile(_process));
  // Without a save, as on the title screen, the value kept in the settings decides.
  theme->setProperty("dark",
                     save ? save->colorMode == 1 : ExceptionalSave::Load(*_process.settings).darkMode);
}
