#pragma once

#include <functional>
#include <memory>

#include "engine/Frame.h"
#include "engine/Task.h"

// The window (or a test) tells the frame loop how much real time has passed. The loop turns it into game
// time, divided into fixed physics steps and frames, and runs the current scene with it.

// What the program shows at a time: the start screen or the running game.
class Scene {
 public:
  virtual ~Scene() = default;

  virtual void Step() {}                          // every 0.02 s of game time (PhysicsStep)
  virtual void Frame(float /*scaledSeconds*/) {}  // after the frame's steps

  // They run after Frame, and are cancelled before the scene is destroyed, so they may refer to it.
  Scheduler tasks;
};

class FrameLoop {
 public:
  FrameLoop() = default;
  ~FrameLoop() { EndScene(); }

  // Seconds of game time in a real second. 0 pauses the game.
  float timeScale = 1;

  // Tasks that outlive a scene.
  Scheduler tasks;

  // nullptr before the first scene, and as soon as ChangeScene was called.
  Scene* Current() const { return _next ? nullptr : _scene.get(); }

  // At the end of the frame the current scene is destroyed, and then `make` is called for the new one.
  void ChangeScene(std::function<std::unique_ptr<Scene>()> make) { _next = std::move(make); }

  void Frame(double realSeconds);

 private:
  template <class Do>
  void Run(const Do& toDo);
  void EndScene();

  std::unique_ptr<Scene> _scene;
  std::function<std::unique_ptr<Scene>()> _next;
  double _untilStep = 0;  // game time that no physics step has used yet
};
