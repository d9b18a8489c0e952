#pragma once

#include "game/clock/GameParameters.h"
#include "game/save/SlothSave.h"

// When the player comes back, a few minutes of the absence are played through, and this notes what each of
// the hero's activities changes in them. It tells how the rest of the time went. During play it does nothing.
//
//   recorder.ResetOngoingDiff();   // before the work begins
//   ... one run of it ...
//   recorder.RecordDiff({SlothKind::loopAction, farmWork.Order}, false);
class DiffRecorder {
 public:
  explicit DiffRecorder(const GameParameters& parameters) : _parameters(parameters) {}

  // What has changed up to now is not the work of what comes next.
  void ResetOngoingDiff();
  // What has changed since then is the work of this activity. `toStop`: it ends when the first thing that it
  // changes is full or used up.
  void RecordDiff(const SerializableSlothId& id, bool toStop);

  // What one activity has changed in all.
  struct Activity {
    SerializableSlothId id;
    bool toStop;
    GameParameters::Row diff;
  };
  void Start();
  std::vector<Activity> Finish();

 private:
  const GameParameters& _parameters;
  bool _isRecording = false;
  GameParameters::Row _last;
  std::vector<Activity> _activities;
};
