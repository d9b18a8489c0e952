#pragma once

#include "engine/Remembered.h"
#include "game/numbers/BigNumber.h"
#include "game/routines/Routine.h"

struct HabitRoutineMasterData;
struct ICalculateMethod;
class Resource;

// A routine that habits work on in the background. Each level is paid for first, then takes progress, and
// then pays out. It goes on while the player is away and gains the same levels.
class Habit_Routine : public Routine {
 public:
  Habit_Routine(Main& main, std::shared_ptr<const HabitRoutineMasterData> data);

  const HabitRoutineMasterData& Data() const { return _habitData; }

  // The progress per second with so many habits.
  virtual BigNumber Power(int64_t habits) const;
  BigNumber CurrentMax() const;    // the progress that the next level takes
  double CurrentProgress() const;  // 0 to 1
  bool IsCapped() const;           // a tick would more than fill a level: one level a tick is the most
  virtual std::string IntervalText() const;  // the time until the next level
  std::shared_ptr<const IPopUpInfo> Info() const override;
  void Highlight(Highlights& highlights) const override;
  virtual bool ToShowLevel() const;
  virtual std::string Sub_Name() const { return {}; }  // shown beside its name
  bool GoesOn() const;                                 // it has habits, and nothing keeps it from progressing
  // While it has habits but doesn't go on: what the next level's price lacks, or what is full.
  std::string WaitsFor() const;

  // To be called before the next tick when stats or habits have changed.
  void SetCourse() { RenewCourse(CourseLevel()); }
  // One tick: a thirtieth of a second. The next ticks may add the result to Progress() instead, while it
  // takes it.
  PlainStep GetProgress();
  BigNumber& Progress() { return _exp; }
  // The same for many seconds at once.
  void GetOfflineBonus(float seconds);
  // What a dark ritual does to it.
  virtual void AscendedAction();
  bool OutlastsDarkRitual() const;

 protected:
  // For changes that come without a recalculation of the stats.
  void PowerHasChanged();

 private:
  // The progress that the next level takes, and the part of it that is enough.
  struct Goal {
    BigNumber practice, enough;
  };

  // What a tick needs. Only recalculated when the stats, the habits or the level have changed.
  struct Course {
    int64_t recalculation = -1, habits = 0, level = 0;
    bool isOpen = false;  // until the next recalculation, since levels, ranks and limits don't fall before
    RepeatedSum ticks;    // adds the progress per tick, until it is enough for the next level
    double payout = 0;    // what a level gives is multiplied by this
  };

  // What each level adds to a resource.
  struct Gain {
    Resource& resource;
    double amount;
  };

  const Goal& NextGoal() const;
  int64_t CourseLevel() const { return _alwaysTakesTheSame ? 0 : Level(); }
  Course& Now() const;
  void RenewCourse(int64_t level) const;
  bool IsOpen() const { return IsShown() && CanClick(); }
  bool IsPractised() const { return AgentNum() > 0 && IsOpen(); }
  double PriceOfNext() const;
  bool CanPay(double factor) const;
  bool CanBegin() const;
  // Pays for the next level, unless that is done. False: it can't be paid.
  bool Begin() { return _paid || (_paid = _isFree || Pay()); }
  bool Pay();
  void Finish(int64_t levels, double payout);
  // There is no room for anything that it gives.
  bool IsFull() const { return !_gains.empty() && AllIsCapped(); }
  bool AllIsCapped() const;

  const ICalculateMethod& CostMethod() const;

  const bool _alwaysTakesTheSame;  // whatever the level
  const bool _isFree;
  mutable Remembered<Goal, int64_t> _goal;
  mutable Course _course;
  bool& _paid;                               // for the next level; in the save
  BigNumber& _exp;                           // the progress towards it; in the save
  const HabitRoutineMasterData& _habitData;  // what Routine::_data points to
  std::vector<Gain> _gains;
};
