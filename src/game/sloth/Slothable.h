#pragma once

#include <string>

#include "game/sloth/CellSetting.h"

struct ExecuteOnceResult {
  bool Finished;          // it is done once more
  float RemainingTime;    // seconds not used
  bool ToCancel = false;  // the queue has to stop for now

  bool operator==(const ExecuteOnceResult&) const = default;
};

// Something that a queue can do. Whoever has such things gives the queues an adapter for each when the
// running game is made: main.sloth->Add(std::make_unique<Dungeon_Slothable>(...)).
struct ISlothable {
  virtual ~ISlothable() = default;

  virtual SlothId Id() const = 0;
  // Spends at most `seconds`. Asked again while there is time and it can go on.
  virtual ExecuteOnceResult ExecuteOnce(float seconds) = 0;
  virtual void OnAllFinished() {}  // the line has been done as often as it says

  virtual bool Available() const = 0;   // it may stand in a queue
  virtual bool CanExecute() const = 0;  // and may run now
  virtual bool CanWorkInOffline() const { return true; }
  // A long absence repeats what one run changed: only as often as there is room for it?
  virtual bool ToStopWhenMaxedOnOfflineBonus() const { return true; }
  // False if a run changes more than amounts and counts (a rank, a level). An absence then never multiplies
  // it, but does it for real from time to time.
  virtual bool CanBeReckoned() const { return true; }
  virtual ResourceId SelfRestored() const { return {}; }  // see IWorker
  virtual bool IsFailing() const { return false; }        // its present run has failed and begun anew
  virtual SlothId NextReservedId() const { return {}; }   // takes over the line when this is used up

  virtual float ProgressItSelf() const = 0;  // 0 to 1
  virtual std::string Name() const = 0;
  virtual std::string Description() const = 0;
  virtual std::string Info() const = 0;
  virtual std::string ErrorWhenItFailedToAdd() const;
};

// Whatever is a single click by hand: the queue makes ten clicks a second.
class OneTime_Slothable : public ISlothable {
 public:
  static constexpr float INTERVAL = 0.1f;

  explicit OneTime_Slothable(const SlothId& id) : _id(id) {}

  SlothId Id() const final { return _id; }
  ExecuteOnceResult ExecuteOnce(float seconds) final;
  float ProgressItSelf() const final { return _elapsedSeconds / INTERVAL; }

 protected:
  // One click. False: this isn't all of it yet.
  virtual bool ExecuteUniqueAction() = 0;
  virtual bool ToCancel() const { return false; }

 private:
  SlothId _id;
  float _elapsedSeconds = 0;
};
