#pragma once

#include <functional>
#include <memory>

#include "engine/Frame.h"
#include "engine/Task.h"

// The heartbeat. Whoever drives the game (the window, a test) tells how much real time has passed; the loop
// turns it into the game's own time, fixed physics steps and frames, and gives them to the scene that is up.

// One stage of the program: the start screen, the running game.
class Scene {
 public:
  virtual ~Scene() = default;

  virtual void Step() {}                          // every 0.02 s of game time (PhysicsStep)
  virtual void Frame(float /*scaledSeconds*/) {}  // after the frame's steps

  // They go on after its frame and end before it does: what they hold may still speak to the scene.
  Scheduler tasks;
};

class FrameLoop {
 public:
  FrameLoop() = default;
  ~FrameLoop() { EndScene(); }

  // How fast the game's time runs. At 0 everything in it stands still.
  float timeScale = 1;

  // Tasks that outlive a scene.
  Scheduler tasks;

  // The scene that is up; none from the moment when another is asked for.
  Scene* Current() const { return _next ? nullptr : _scene.get(); }

  // At the end of the frame the old scene is destroyed and then the new one made.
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
