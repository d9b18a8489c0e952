#pragma once

#include "game/numbers/BigNumber.h"
#include "game/routines/Routine.h"

struct HabitRoutineMasterData;
struct ICalculateMethod;

// A routine that habits practise, all day, while the player does something else. Each level first has its
// price, then takes its time, and then pays off. It goes on while the player is away, and comes to the same
// levels.
class Habit_Routine : public Routine {
 public:
  Habit_Routine(Main& main, std::shared_ptr<const HabitRoutineMasterData> data);

  const HabitRoutineMasterData& Data() const { return _habitData; }

  // The practice that so many habits are worth, a second.
  virtual BigNumber Power(int64_t habits) const;
  BigNumber CurrentMax() const;              // the practice that the next level takes
  double CurrentProgress() const;            // how much of it is done, 0 to 1
  bool IsCapped() const;                     // faster than a level with each tick nobody learns
  virtual std::string IntervalText() const;  // the time until the next level
  std::shared_ptr<const IPopUpInfo> Info() const override;
  void Highlight(Highlights& highlights) const override;
  virtual bool ToShowLevel() const;
  virtual std::string Sub_Name() const { return {}; }  // what else there is to say beside its name
  bool GoesOn() const;  // at this moment: habits are at it, and nothing is lacking

  // A thirtieth of a second of practice.
  void GetProgress();
  // The same for seconds at once.
  void GetOfflineBonus(float seconds);
  // The dark ritual takes the level, of most.
  virtual void AscendedAction();
  bool OutlastsDarkRitual() const;

 private:
  bool IsPractised() const { return AgentNum() > 0 && CanClick() && IsShown(); }
  double PriceOfNext() const;
  bool CanBegin() const;
  // The price of the next level is paid, or was before.
  bool Begin();
  void Finish(int64_t levels);
  bool IsFull() const;
  bool& Paid() const;
  BigNumber& CurrentExp() const;

  const ICalculateMethod& CostMethod() const;

  // CurrentMax as of a level: it is asked for at each tick, and takes several powers.
  mutable int64_t _levelOfMax = -1;
  mutable BigNumber _max;
  const HabitRoutineMasterData& _habitData;  // the same that every routine has, and more
};
