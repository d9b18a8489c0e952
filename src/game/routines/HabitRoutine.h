#pragma once

#include "engine/Remembered.h"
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
  // While it has habits but doesn't go on: what the next level's price lacks, or what is full.
  std::string WaitsFor() const;

  bool IsPractised() const { return AgentNum() > 0 && IsShown() && CanClick(); }
  double Price() const;  // of the next level; 0: it costs nothing

  void GetProgress();  // one tick: a thirtieth of a second
  // The same for many seconds at once, of a habit that is practised.
  void GetOfflineBonus(float seconds);
  // What a dark ritual does to it.
  virtual void AscendedAction();
  bool OutlastsDarkRitual() const;

 private:
  BigNumber ProgressPerTick() const { return Power(AgentNum()) / 30; }
  double PriceOfNext() const;
  bool CanPay(double factor) const;
  bool CanBegin() const;
  // Pays for the next level, unless that is done. False: it can't be paid.
  bool Begin() { return _paid || (_paid = Pay()); }
  bool Pay();
  void Finish(int64_t levels);
  bool IsFull() const;  // there is no room for anything that it gives

  const ICalculateMethod& CostMethod() const;

  Remembered<BigNumber, int64_t> _enough;    // progress for the next level, by level: powers take long
  bool& _paid;                               // for the next level; in the save
  BigNumber& _exp;                           // the progress towards it; in the save
  const HabitRoutineMasterData& _habitData;  // what Routine::_data points to
};
