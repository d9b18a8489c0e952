#pragma once

#include "game/numbers/BigNumber.h"
#include "game/routines/Routine.h"

struct HabitRoutineMasterData;
struct ICalculateMethod;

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

  // One tick: a thirtieth of a second.
  void GetProgress();
  // The same for many seconds at once.
  void GetOfflineBonus(float seconds);
  // What a dark ritual does to it.
  virtual void AscendedAction();
  bool OutlastsDarkRitual() const;

 private:
  bool IsPractised() const { return AgentNum() > 0 && CanClick() && IsShown(); }
  double PriceOfNext() const;
  bool CanBegin() const;
  // Pays for the next level, unless that is done. False: it can't be paid.
  bool Begin();
  void Finish(int64_t levels);
  bool IsFull() const;
  bool& Paid() const;
  BigNumber& CurrentExp() const;

  const ICalculateMethod& CostMethod() const;

  // CurrentMax at _levelOfMax: each tick asks for it, and it is slow to calculate.
  mutable int64_t _levelOfMax = -1;
  mutable BigNumber _max;
  const HabitRoutineMasterData& _habitData;  // what Routine::_data points to
};
