/*
 * Measures the engine's building blocks without any game: the frame loop, the task scheduler,
 * signals and text formatting. Objects are set up before the timed loop, so that just the repeated
 * call is counted. Where one call does the work of many, the items processed are scaled to give
 * the cost of a single one.
 */
#include <benchmark/benchmark.h>

#include "engine/FrameLoop.h"
#include "engine/Signal.h"
#include "engine/Text.h"

namespace {

// What the frame loop itself costs: all that is spent beyond it is spent on the game.
void EmptyFrame(benchmark::State& state) {
  FrameLoop loop;
  loop.ChangeScene([] { return std::make_unique<Scene>(); });
  for (auto _ : state) loop.Frame(0.001);
}
BENCHMARK(EmptyFrame);

// One frame of 0.2 seconds is counted as ten physics steps, which makes 0.02 seconds a step.
void EmptyPhysicsStep(benchmark::State& state) {
  FrameLoop loop;
  loop.ChangeScene([] { return std::make_unique<Scene>(); });
  for (auto _ : state) loop.Frame(0.2);
  state.SetItemsProcessed(state.iterations() * 10);
}
BENCHMARK(EmptyPhysicsStep);

// It never finishes, so all hundred tasks are still waiting in the last frame as in the first.
Task<> WaitForever() {
  for (;;) co_await Scheduler::NextFrame();
}

void FrameWithTasks(benchmark::State& state) {
  Scheduler scheduler;
  for (int i = 0; i < 100; i++) scheduler.Start(WaitForever());
  for (auto _ : state) scheduler.Frame(0.02, 0.02);
  state.SetItemsProcessed(state.iterations() * 100);
}
BENCHMARK(FrameWithTasks);

void EmitToTenListeners(benchmark::State& state) {
  Signal<int> signal;
  int sum = 0;
  for (int i = 0; i < 10; i++) signal.ConnectForever([&](int value) { sum += value; });
  for (auto _ : state) signal.Emit(1);
  // Keeps the sum in use, so that the listeners' additions are not dropped as dead code.
  benchmark::DoNotOptimize(sum);
}
BENCHMARK(EmitToTenListeners);

void FormatANumber(benchmark::State& state, const char* format) {
  std::string text;
  double value = 0.1;
  for (auto _ : state) {
    text.clear();
    // The value moves on each time, so that no two turns format the same number.
    DecimalNumber(value += 1.37).AppendTo(text, format);
    benchmark::DoNotOptimize(text.data());
  }
}
BENCHMARK_CAPTURE(FormatANumber, fixed, "F2");
BENCHMARK_CAPTURE(FormatANumber, thousands, "N0");
BENCHMARK_CAPTURE(FormatANumber, shortest, "");

void FillInASentence(benchmark::State& state) {
  std::string text;
  for (auto _ : state) {
    text.clear();
    const TextArgument arguments[] = {"gold", 1234.5};
    AppendFormat(text, "{0}: {1:F1}", arguments);
    benchmark::DoNotOptimize(text.data());
  }
}
BENCHMARK(FillInASentence);

}  // namespace
