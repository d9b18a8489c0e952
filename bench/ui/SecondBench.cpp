/*
 * Registers two benchmarks, without and with a tooltip, for each tab that can make a page. Each
 * run builds a life of its own, opens the tab, lets the page settle, and then measures seconds of
 * thirty frames. Registration happens during static initialisation, because the benchmarks must be
 * known before main() runs them.
 */
#include <benchmark/benchmark.h>

#include <QQuickItem>

#include "game/pages/Elements.h"
#include "kinds/generated/ElementKind.h"
#include "LongLife.h"
#include "ui/window/GameView.h"
#include "ui/window/PageTable.h"

namespace {

// Moves the pointer over the page until a tooltip with figures is open.
bool OpenTip(LongLife& life, const QQuickItem& in, bool onlyOnRunning) {
  if (!in.isVisible()) return false;
  // The property only has to exist, whatever its value: Qt returns an invalid QVariant for an
  // unknown name.
  if (in.property("pointed").isValid() && (!onlyOnRunning || in.property("running").toBool())) {
    const QPointF at = in.mapToScene({in.width() / 2, in.height() / 2});
    QMouseEvent move(QEvent::MouseMove, at, life.window->view.mapToGlobal(at), Qt::NoButton, {}, {});
    QCoreApplication::sendEvent(&life.window->view, &move);
    // The pointer's move takes effect through a frame and the pending events, so the tooltip is
    // looked up only after both.
    life.Look();
    const PopUp* tip = life.Game().popUp.Shown();
    if (tip && !tip->sections.empty()) return true;
  }
  // Depth first, and it stops at the first success, so the pointer stays on the item whose tooltip
  // is open.
  return std::ranges::any_of(in.childItems(),
                             [&](const QQuickItem* child) { return OpenTip(life, *child, onlyOnRunning); });
}

// A second with work and a fight going on. 10 ms are one percent of a core; asked are less than 50.
void ASecondOn(benchmark::State& state, const TabEntry& page, bool withTip) {
  LongLife life;
  Tabs& tabs = *dynamic_cast<GameView&>(*life.window->CurrentView()).GetTabs();
  if (page.parent != ElementKind::nothing) tabs.open(page.parent.Order);
  tabs.open(page.element.Order);
  for (int i = 0; i < 10; ++i) life.Look();
  const auto& shown = *life.window->view.rootObject()->findChild<QQuickItem*>("page");
  // Running items are tried first; the second search accepts idle ones too.
  if (withTip && !OpenTip(life, shown, true) && !OpenTip(life, shown, false))
    state.SetLabel("has no tooltip");
  for (auto _ : state) {
    constexpr int Frames = 30;
    for (int i = 0; i < Frames; ++i) {
      life.window->Frame(1.0 / Frames);
      QCoreApplication::processEvents();
    }
  }
  if (!life.Game().elements->CanOpen(page.element)) state.SkipWithError("the page is closed");
}

const bool areRegistered = [] {
  for (const TabEntry& page : AllTabs()) {
    if (!page.make) continue;
    const std::string name = "ASecondOn/" + std::string(page.element.Name());
    for (const bool withTip : {false, true}) {
      benchmark::RegisterBenchmark(
          (withTip ? name + "/tooltip" : name).c_str(),
          [&page, withTip](benchmark::State& state) { ASecondOn(state, page, withTip); })
          ->Unit(benchmark::kMillisecond);
    }
  }
  return true;
}();

}  // namespace
