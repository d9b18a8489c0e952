#pragma once

#include <string>

#include "game/notices/Highlights.h"
#include "game/sloth/CellSetting.h"

struct ExecuteOnceResult {
  bool Finished;          // a run is complete
  float RemainingTime;    // seconds not used
  bool ToCancel = false;  // it has replaced the queue

  bool operator==(const ExecuteOnceResult&) const = default;
};

// The adapter with which queues run an action. Features add one for each action when the game is made:
// main.sloth->Add(std::make_unique<Dungeon_Slothable>(...)).
struct ISlothable {
  virtual ~ISlothable() = default;

  virtual SlothId Id() const = 0;
  // Runs for at most `seconds`, up to the end of a run.
  virtual ExecuteOnceResult ExecuteOnce(float seconds) = 0;
  virtual void OnAllFinished() {}  // all runs of the line are complete

  virtual bool Available() const = 0;                     // it may be in a queue
  virtual bool CanExecute() const = 0;                    // and may run now
  virtual bool IsOffered() const { return Available(); }  // by hand, if not to queues
  virtual bool IsDone() const { return false; }           // and can't be done again in this life
  virtual bool IsDoneForGood() const { return false; }    // nor in any other
  virtual bool CanWorkInOffline() const { return true; }
  // False if a run changes more than amounts and counts (a rank): then no absence repeats its result.
  virtual bool CanBeExtrapolated() const { return true; }
  virtual SlothId NextReservedId() const { return {}; }  // replaces this in the queue when it is used up

  virtual float ProgressItSelf() const = 0;  // 0 to 1
  virtual std::string Name() const = 0;
  virtual std::string Description() const = 0;
  virtual std::string Info() const = 0;
  virtual void Highlight(Highlights& /*highlights*/) const {}  // what a run would give and take
  virtual std::string ErrorWhenItFailedToAdd() const;
};

// The base of actions that take a single click by hand. A queue does ten in a second.
class OneTime_Slothable : public ISlothable {
 public:
  static constexpr float INTERVAL = 0.1f;

  explicit OneTime_Slothable(const SlothId& id) : _id(id) {}

  SlothId Id() const final { return _id; }
  ExecuteOnceResult ExecuteOnce(float seconds) final;
  float ProgressItSelf() const final { return _elapsedSeconds / INTERVAL; }

 protected:
  // Does one click. Returns false if the run needs more clicks.
  virtual bool ExecuteUniqueAction() = 0;
  virtual bool ToCancel() const { return false; }
  float SecondsLeft() const { return _secondsLeft; }  // after the current click

 private:
  SlothId _id;
  float _elapsedSeconds = 0, _secondsLeft = 0;
};
