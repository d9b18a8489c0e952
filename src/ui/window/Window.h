#pragma once

#include <QElapsedTimer>
#include <QTimer>

#include "engine/FrameLoop.h"
#include "ui/window/View.h"

class Stage;
enum class SceneKind;
struct Process;

// Makes the widgets known to QML. Once is enough, more does no harm.
void RegisterWidgets(QQmlEngine& engine);
// The singleton of Theme.qml, which the engine owns.
QObject* ThemeOf(QQmlEngine& engine);

// The game's window. It drives the game: a frame of its clock is a frame of the game, and then a look at
// what has changed.
class Window : public QObject {
  Q_OBJECT
  Q_PROPERTY(Stage* stage READ CurrentStage NOTIFY stageChanged)

 public:
  // Makes ready what the title needs. Until `Open` it looks at no text and no other content, so that another
  // thread can read them meanwhile.
  explicit Window(Process& process);
  ~Window() override;
  void Open();  // at the title

  // Lets time run. A test calls Frame itself.
  void StartClock();
  void Frame(double realSeconds);

  Stage* CurrentStage() const { return _stage; }
  void Show(Stage* stage);  // null while there is none
  // Whoever closes the window by its frame quits the game: it is saved first. Until then the answer is no.
  bool MayClose();

  View view{*this};
  FrameLoop loop;

 signals:
  void stageChanged();

 private:
  void LoadScene(SceneKind kind);
  void ApplySettings();
  void SetClock();

  Process& _process;
  Stage* _stage = nullptr;
  bool _mayClose = false;
  QTimer _clock;
  QElapsedTimer _sinceFrame;
};
