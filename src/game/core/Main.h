#pragma once

#include <memory>

#include "engine/Signal.h"
#include "game/core/Timing.h"
#include "game/save/Save.h"
#include "game/save/SaveR.h"

struct ILog;
struct Process;
class Scheduler;

// The running game, from one load to the next: a new life, a loaded one, a reborn one. All that must last
// is in the two documents; everything else is built from them in the order below and ends in reverse.
struct Main {
  explicit Main(Process& process);
  ~Main();
  Main(const Main&) = delete;
  Main& operator=(const Main&) = delete;

  Process& process;
  Save S;    // lasts through every life
  SaveR SR;  // this life only

  Timing timing;
  Signal<> beforeSave;           // raised before every save: put into the documents what isn't there yet
  std::unique_ptr<Scheduler> tasks;  // waits and timed work; ends with this game
  std::unique_ptr<ILog> log;

  double secondsSinceStart = 0;  // game time since this object was made

  // The world moves on: a picture's time, and the fixed steps in which work, battles and growth happen.
  void Frame(float seconds);
  void PhysicsStep(float seconds);
};
