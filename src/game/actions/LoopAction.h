#pragma once

#include <memory>
#include <string>

#include "game/conditions/ReleaseComplete.h"
#include "game/dealings/Dealing.h"
#include "kinds/generated/Ids.h"

struct IPopUpInfo;
struct LoopActionMasterData;
struct Main;
class Highlights;

// Work: farm work, copying, resting. It repeats until it is stopped. A run may have a cost at its start,
// costs and effects for each second, and effects at its end, when the gauge is full. The progress of a run is
// saved.
class LoopAction : public IReleaseComplete {
 public:
  LoopAction(Main& main, const LoopActionMasterData& data);

  const LoopId kind;
  const LoopActionMasterData& data;

  // The row in the list.
  bool IsActive() const { return IsReleased() && !IsCompleted(); }  // available in this life
  bool IsShown() const;                                             // and in the selected area
  Obstacle WhyNot() const;                                          // why it can't begin or go on
  bool CanClick() const { return IsActive() && !WhyNot(); }
  void ExecuteClick();  // starts it, if possible
  bool HasGauge() const { return _plus > 0; }
  double CurrentProgress() const;           // 0 to 1
  double HowManySecondsToComplete() const;  // 0 without a gauge
  std::shared_ptr<const IPopUpInfo> Info() const;
  std::string Description() const;  // costs and effects, for use in other tooltips
  void Highlight(Highlights& highlights) const;

  // Reasons why it can't run.
  bool MeetsRestrictions() const;
  bool ShouldButCantPayInitCost() const;
  bool CantPayProgressCost(float seconds) const;
  bool EffectIsCapped() const;

  // Works until the run is complete or something stops it.
  enum class ExecuteResultKind {
    completed,
    stopByTime,
    stopByProgressCost,
    stopByEffectIsMax,
    stopByInitCost,
    stopByRestriction
  };
  struct ExecuteOutput {
    ExecuteResultKind ResultKind;
    float RemainingTime;  // seconds not used
  };
  ExecuteOutput ExecuteOnce(float seconds);
  // Called before each step of an absence.
  void BeginStepAway(float seconds);
  // How much of the step is left in which it goes on although its rewards are full.
  double& SecondsWhileFull() { return _secondsWhileFull; }
  // The work, or a rest from it, may take so much of the next `seconds`, and has taken it.
  float Allowance(float seconds) const;
  void Spend(float seconds);
  bool RewardsAreFull() const;

 private:
  double CommonEffectFactor() const;
  std::string PerSecond(std::string dealings) const;  // and at which speed
  double RowIntervalFactor() const;
  double LimitedIntervalFactor(float interval) const;
  float SecondsUntilAChange(double speed) const;
  void SliderFullAction();

  bool Requires() const override;
  void ReleasedAction() override;
  bool CompleteCondition() const override;
  void CompletedAction() override;

  Main& _main;
  double _max;   // the value of the full gauge
  double _plus;  // added to the gauge in a second of work, without bonuses

  // What a second of an absence has shown that was played in physics steps.
  struct CloseLook {
    double seconds = 0, spent = 0;
    bool wasFull = false;
  };
  CloseLook _look;
  double _shareWhileFull = 0;  // of the time, that it goes on although its rewards are mostly full
  double _secondsWhileFull = 0;
};
