#pragma once

#include <limits>

#include "game/clock/GameParameters.h"
#include "game/save/SlothSave.h"

inline constexpr double EndlessRuns = std::numeric_limits<double>::infinity();

// Whoever does an activity and knows when it ends: a queue, the hero at what the player chose by hand.
struct IWorker {
  virtual ~IWorker() = default;
  // How many more runs of it may be reckoned. 0: it has stopped, or can't happen again.
  virtual double RunsLeft(const SerializableSlothId& id) const = 0;
  // A resource that it refilled by itself in the measured minutes, as work does stamina by resting. The time
  // for that is in the measured rate, so the resource sets no limit. `nothing`: none.
  virtual ResourceId SelfRestored(const SerializableSlothId&) const { return {}; }
  virtual void OnReckoned(const SerializableSlothId&, double /*runs*/) {}
};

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
  // changes is full or used up. Without a `worker` it ends in no other way. `isFinished`: a run is complete;
  // one that takes longer than a step is recorded in parts.
  void RecordDiff(const SerializableSlothId& id, bool toStop, IWorker* worker = nullptr,
                  bool isFinished = true);

  // What one activity has changed in all.
  struct Activity {
    SerializableSlothId id;
    bool toStop;
    IWorker* worker;
    GameParameters::Row diff;
    double runs = 0;           // finished ones
    bool isDivisible = false;  // a part of a run changes something
  };
  void Start();
  std::vector<Activity> Finish();

  // What has been recorded since Start doesn't tell what comes next: a queue has left a line for good.
  void MarkOutdated() { _isOutdated = true; }
  bool IsOutdated() const { return _isOutdated; }

 private:
  const GameParameters& _parameters;
  bool _isRecording = false;
  bool _isOutdated = false;
  GameParameters::Row _last;
  std::vector<Activity> _activities;
};
