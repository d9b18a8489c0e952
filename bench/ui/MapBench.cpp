#include <benchmark/benchmark.h>

#include <QQuickItem>
#include <QQuickView>

#include <cmath>

#include "game/Main.h"
#include "kinds/generated/UpgradeKind.h"
#include "support/Game.h"
#include "ui/model/Qml.h"
#include "ui/story/StoryMap.h"
#include "ui/window/Window.h"

namespace {

constexpr int Steps = 3000;

// The story as long as it can ever get: fifty roads that cross, a third of them walked.
StoryFlow LongStory() {
  StoryFlow flow;
  flow.containers.push_back({0, 0, 60 * 190, 50 * 60, {}, true});
  for (int i = 0; i < Steps; ++i) {
    const float x = float(i % 60) * 190 + 20, y = float(i / 60) * 60 + 10;
    flow.nodes.push_back({x, y, 160, 40, {UpgradeId(i + 1)}});
  }
  for (int i = 0; i < Steps; ++i) {
    for (const int to : {i + 1, i + 61}) {
      if (to >= Steps || to % 60 == 0) continue;
      flow.lines.push_back({{flow.nodes[i].Centre(), flow.nodes[to].Centre()}, size_t(i), size_t(to)});
    }
  }
  return flow;
}

struct OpenMap {
  OpenMap() {
    for (int i = 1; i < Steps; i += 3) game->S.clearNum_upgrade[UpgradeId(i)] = 1;
    for (int i = 1; i < Steps / 3; ++i)
      game->S.clearNum_upgrade[UpgradeId(i)] = game->SR.clearNum_upgrade[UpgradeId(i)] = 1;
    map = std::make_unique<StoryMap>(*game, LongStory());
    map->Refresh();
    RegisterWidgets(*view.engine());
    view.setResizeMode(QQuickView::SizeRootObjectToView);
    view.setInitialProperties({{"screen", QVariant::fromValue(map.get())}});
    view.setSource(QmlUrl("StoryMap.qml"));
    view.resize(886, 600);  // the page, in a window of 1280 by 814
    view.show();
    QCoreApplication::processEvents();
    if (view.grabWindow().pixelColor(443, 300) == QColor(Qt::white)) std::abort();  // it shows nothing
  }
  ~OpenMap() { view.setSource({}); }

  Game game;
  std::unique_ptr<StoryMap> map;
  QQuickView view;
};

// One picture while the map is dragged along, from near and from afar.
void Drag(benchmark::State& state) {
  OpenMap open;
  QObject* page = open.view.rootObject();
  page->setProperty("nearness", double(state.range(0)) / 10);
  double x = 0;
  for (auto _ : state) {
    x = std::fmod(x + 37, 4000);
    QMetaObject::invokeMethod(page, "moveTo", Q_ARG(QVariant, x), Q_ARG(QVariant, x / 4));
    open.view.grabWindow();
  }
}
BENCHMARK(Drag)->Arg(10)->Arg(5)->Arg(0)->Unit(benchmark::kMillisecond);

// One picture while it is brought nearer and farther.
void Zoom(benchmark::State& state) {
  OpenMap open;
  QObject* page = open.view.rootObject();
  int notch = 0;
  for (auto _ : state) {
    const double nearness = std::abs(10 - notch++ % 20) / 10.0;
    QMetaObject::invokeMethod(page, "setNearness", Q_ARG(QVariant, nearness), Q_ARG(QVariant, 440),
                              Q_ARG(QVariant, 300));
    open.view.grabWindow();
  }
}
BENCHMARK(Zoom)->Unit(benchmark::kMillisecond);

// Ten times a second it looks whether the story has gone on.
void LookForNews(benchmark::State& state) {
  OpenMap open;
  for (auto _ : state) open.map->Refresh();
}
BENCHMARK(LookForNews)->Unit(benchmark::kMicrosecond);

}  // namespace
