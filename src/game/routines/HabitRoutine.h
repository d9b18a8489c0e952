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
  BigNumber Power(int64_t habits) const { return PaceOf(habits).second; }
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

 protected:
  // Progress per second and per tick.
  struct Pace {
    Pace() = default;
    Pace(const BigNumber& power) : second(power), tick(power / 30) {}
    BigNumber second, tick;
  };
  // Asked for at each tick, and reckoned only when the numbers or the habits have changed. A family that
  // knows more than those has a pace of its own.
  virtual const Pace& PaceOf(int64_t habits) const;
  double PlainPower(int64_t habits) const;

 private:
  // The progress that the next level takes, and the part of it that is enough.
  struct Goal {
    BigNumber practice, enough;
  };

  const Goal& NextGoal() const;
  bool IsPractised() const { return AgentNum() > 0 && CanClick() && IsShown(); }
  double PriceOfNext() const;
  bool CanPay(double factor) const;
  bool CanBegin() const;
  // Pays for the next level, unless that is done. False: it can't be paid.
  bool Begin();
  void Finish(int64_t levels);
  bool IsFull() const;

  const ICalculateMethod& CostMethod() const;

  mutable Remembered<Goal, int64_t> _goal;  // by the level
  const bool _alwaysTakesTheSame;           // whatever the level
  mutable Remembered<Pace, int64_t, int64_t> _pace;
  bool& _paid;                               // for the next level; in the save
  BigNumber& _exp;                           // the progress towards it; in the save
  const HabitRoutineMasterData& _habitData;  // what Routine::_data points to
};
