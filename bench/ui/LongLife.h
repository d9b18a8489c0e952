#pragma once

#include <QCoreApplication>

#include "../FullContent.h"
#include "engine/StoredSettings.h"
#include "game/Main.h"
#include "game/Process.h"
#include "game/resources/Resources.h"
#include "game/story/TutorialContainer.h"
#include "ui/window/Stage.h"
#include "ui/window/Window.h"

// The main page of a long life, in the real window, drawn by the processor: 300 things to do.
class LongLife {
 public:
  LongLife() : process({FullContentFolder(), std::filesystem::temp_directory_path() / "quellmar-bench", {}}) {
    process.ReadContent();
    window = std::make_unique<Window>(process);
    window->view.resize(1280, 814);
    window->view.show();
    process.settings->SetInt("isMobile", 2);
    process.LoadScene(SceneKind::Generated);
    for (int i = 0; i < 60; ++i) window->Frame(0.02);
    Main& game = Game();
    for (int i = 1; i <= 130; ++i) game.SR.released_upgrade[UpgradeId(i)] = true;
    for (int i = 1; i <= 60; ++i) game.SR.released_loop[LoopId(i)] = true;
    for (int i = 1; i <= 110; ++i) game.SR.released_instant[InstantId(i)] = true;
    for (int i = 1; i <= 100; ++i) (*game.resources)[ResourceId(i)].SetValue(50);
    game.tutorials->Start();
    while (game.tutorials->monologues.Shown()) {
      game.tutorials->monologues.SkipFadeIn();
      game.tutorials->monologues.Continue();
    }
    while (!game.windows.Open().empty()) game.windows.Cancel(game.windows.Open().back().id);
    for (int i = 0; i < 10; ++i) Look();
  }

  Main& Game() { return dynamic_cast<Main&>(*window->loop.Current()); }
  void Look() {
    window->Frame(0.02);
    QCoreApplication::processEvents();
    window->view.grabWindow();
  }

  Process process;
  std::unique_ptr<Window> window;
};

inline LongLife& Life() {
  static LongLife* const life = new LongLife;
  return *life;
}
