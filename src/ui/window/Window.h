#pragma once

#include <QElapsedTimer>
#include <QTimer>
#include <QTranslator>

#include "engine/FrameLoop.h"
#include "ui/window/View.h"

class SceneView;
enum class SceneKind;
struct Main;
struct Process;
struct Save;
struct SaveDocuments;

// Registers the C++ widgets with QML. It can be called more than once.
void RegisterWidgets(QQmlEngine& engine);
// The singleton of Theme.qml, which the engine owns.
QObject* ThemeOf(QQmlEngine& engine);

// The game's window. Its timer drives the game: each tick runs a frame of the game and then updates the view.
class Window : public QObject {
  Q_OBJECT
  Q_PROPERTY(SceneView* sceneView READ CurrentView NOTIFY sceneViewChanged)

 public:
  // Prepares what the title screen needs. It uses no content before `Open`, so that another thread can load
  // the content meanwhile.
  explicit Window(Process& process);
  ~Window() override;
  void Open();      // shows the title screen
  void SaveGame();  // if one is running

  // Tests call Frame themselves instead.
  void StartClock();
  void Frame(double realSeconds);

  SceneView* CurrentView() const { return _sceneView; }
  void Show(SceneView* sceneView);  // null while there is none
  Q_INVOKABLE void appeared() { view.OnAppeared(); }
  // Called when the player closes the window: saves the game first, and returns false until that is done.
  bool MayClose();

  View view{*this};
  FrameLoop loop;

 signals:
  void sceneViewChanged();

 private:
  // The game to save before the program ends; nullptr on the title screen. One that is to begin with the next
  // frame, as after a reincarnation, begins now.
  Main* RunningGame();
  void LoadScene(SceneKind kind, const SaveDocuments& from);
  void ApplySettings(const Save* save);
  void SetClock();

  Process& _process;
  SceneView* _sceneView = nullptr;
  bool _mayClose = false;
  QTranslator _qtWords;  // in Qt's file dialog
  QTimer _clock, _tidying;
  QElapsedTimer _sinceFrame;
};
