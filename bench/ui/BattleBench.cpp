#include <benchmark/benchmark.h>

#include "game/dungeons/DungeonProcessor.h"
#include "LongLife.h"

// The window learns what has changed, and paints that: this 30 times a second.
static void FrameOfTheBattle(benchmark::State& state) {
  LongLife life;
  life.Game().dungeonProcessor->OpenBattleCanvas();
  life.Look();
  for (auto _ : state) {
    life.window->Frame(1.0 / 30);
    QEvent paint(QEvent::UpdateRequest);
    QCoreApplication::sendEvent(&life.window->view, &paint);
  }
  if (!life.Game().dungeonProcessor->DungeonCanvasIsActive()) state.SkipWithError("the battle is not shown");
}
BENCHMARK(FrameOfTheBattle)->Unit(benchmark::kMillisecond);
