#pragma once

#include <limits>

#include "game/clock/GameParameters.h"
#include "game/save/SlothSave.h"

inline constexpr double EndlessRuns = std::numeric_limits<double>::infinity();

// What runs an activity and knows when it ends: a queue, or the activity that the player has started by hand.
struct IWorker {
  virtual ~IWorker() = default;
  // How many more runs may be extrapolated. 0: it has stopped, or can't happen again.
  virtual double RunsLeft(const SerializableSlothId& id) const = 0;
  // A resource that the activity refills by itself, as work does with stamina by resting. The time for that
  // is part of the measured rate, so this resource doesn't limit the runs. `nothing`: none.
  virtual ResourceId SelfRestored(const SerializableSlothId&) const { return {}; }
  virtual void OnExtrapolated(const SerializableSlothId&, double /*runs*/) {}
};

// Measures what each of the hero's activities changes in the minutes of an absence that are played. Absence
// extrapolates the rest of the time from that. During normal play it does nothing.
//
//   recorder.ResetOngoingDiff();   // before the work begins
//   ... one run of it ...
//   recorder.RecordDiff({SlothKind::loopAction, farmWork.Order}, false);
class DiffRecorder {
 public:
  explicit DiffRecorder(const GameParameters& parameters) : _parameters(parameters) {}

  // Changes up to now don't count for the activity that is recorded next.
  void ResetOngoingDiff();
  // Adds the changes since the last call of these two functions to an activity. `toStop`: the activity ends
  // when the first resource that it changes is full or used up. Without a `worker` nothing else ends it.
  // `isFinished`: a run is complete; one that takes longer than a step is recorded in parts.
  void RecordDiff(const SerializableSlothId& id, bool toStop, IWorker* worker = nullptr,
                  bool isFinished = true);

  struct Activity {
    SerializableSlothId id;
    bool toStop;
    IWorker* worker;
    GameParameters::Row diff;  // the sum of its changes
    double runs = 0;           // finished ones
    bool isDivisible = false;  // a part of a run changes something too
  };
  void Start();
  std::vector<Activity> Finish();

  // Called when a queue has finished a line for good: what has been recorded since Start can no longer be
  // extrapolated.
  void MarkOutdated() { _isOutdated = true; }
  bool IsOutdated() const { return _isOutdated; }

 private:
  const GameParameters& _parameters;
  bool _isRecording = false;
  bool _isOutdated = false;
  GameParameters::Row _last;
  std::vector<Activity> _activities;
};
