#include "engine/FrameLoop.h"

#include <algorithm>

#include "engine/Log.h"

namespace {

// Seconds. A longer pause, as when the computer sleeps, is not played; TimeManager makes up for it.
constexpr double LongestFrame = 0.25;

}  // namespace

// An exception ends only the step in which it is thrown, and is logged.
template <class Do>
void FrameLoop::Run(const Do& toDo) {
  Scene* scene = Current();
  if (!scene) return;
  try {
    toDo(*scene);
  } catch (const std::exception& error) {
    Debug::Log("FrameLoop", error.what());
  }
}

void FrameLoop::EndScene() {
  if (_scene) _scene->tasks.CancelAll();
  _scene = nullptr;
}

void FrameLoop::Frame(double realSeconds) {
  realSeconds = std::clamp(realSeconds, 0.0, LongestFrame);
  const double seconds = realSeconds * std::max(timeScale, 0.f);

  constexpr double step = 0.02, rounding = 1e-9;
  for (_untilStep += seconds; _untilStep > step - rounding; _untilStep -= step)
    Run([](Scene& scene) { scene.Step(); });
  Run([&](Scene& scene) { scene.Frame(static_cast<float>(seconds)); });
  Run([&](Scene& scene) { scene.tasks.Frame(seconds, realSeconds); });
  tasks.Frame(seconds, realSeconds);

  if (!_next) return;
  EndScene();
  _untilStep = 0;
  _scene = std::exchange(_next, nullptr)();
}
