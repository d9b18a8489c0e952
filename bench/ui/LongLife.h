#pragma once

#include <QCoreApplication>

#include "engine/StoredSettings.h"
#include "game/story/TutorialContainer.h"
#include "LateGame.h"
#include "ui/window/SceneView.h"
#include "ui/window/Window.h"

// The main page of the ninth life, in the real window, drawn by the processor.
class LongLife {
 public:
  LongLife() : window(std::make_unique<Window>(*_late.process)) {
    // The life moves into the window with its process, whose clock and time server are the fixture's.
    Process& process = *_late.process;
    window->Open();
    window->view.resize(1280, 814);
    window->view.show();
    process.settings->SetInt("isMobile", 2);
    _late->beforeSave.Emit();
    process.LoadScene(SceneKind::Generated,
                      {std::make_shared<Save>(_late->S), std::make_shared<SaveR>(_late->SR)});
    for (int i = 0; i < 60; ++i) window->Frame(0.02);
    Main& game = Game();
    game.tutorials->Start();  // the automatic player never looks at the opening
    while (game.tutorials->monologues.Shown()) {
      game.tutorials->monologues.SkipFadeIn();
      game.tutorials->monologues.Continue();
    }
    CloseWindows(game);
    KeepBusy(game);
    for (int i = 0; i < 10; ++i) Look();
  }

  Main& Game() { return dynamic_cast<Main&>(*window->loop.Current()); }
  void Look() {
    window->Frame(0.02);
    QCoreApplication::processEvents();
    DeleteReplacedRows();
    window->view.grabWindow();
  }
  // The lists look at the game anew, as they do ten times a second.
  void Refresh() {
    window->CurrentView()->Frame(0.1);
    DeleteReplacedRows();
  }

 private:
  // Outside of an event loop Qt keeps them, and every refresh would take longer than the one before.
  static void DeleteReplacedRows() { QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete); }

  LateGame _late;

 public:
  const std::unique_ptr<Window> window;
};
