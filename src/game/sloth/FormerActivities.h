#pragma once

#include <array>

#include "game/clock/WhileAway.h"
#include "game/save/SlothSave.h"

struct Main;
class Sloth;

// What went on before the player changed it. A time server may answer long after he is back from an absence:
// then that is paid with what ran in it, the queues, the work and the fight. What he has chosen since waits
// meanwhile, and afterwards goes on where it was. What he hasn't touched stays as the absence leaves it.
//
// What differs from what the last physics step has left is the player's choice. While time is owed, the
// former state is kept for it, in the save.
class FormerActivities {
 public:
  FormerActivities(Main& main, Sloth& sloth);

  void SeeChanges();  // before a step
  void Note();        // after it

 private:
  void Keep(const FormerActivity& former, bool goesOn);
  void Exchange(FormerActivity& former);
  void Pass(float seconds, const WhileAway::PassUntil& pass);

  Main& _main;
  Sloth& _sloth;
  std::array<FormerActivity, QueueId::Length> _last;  // for each queue
};
