#pragma once

#include <memory>
#include <string>

#include "game/conditions/ReleaseComplete.h"
#include "kinds/generated/Ids.h"

struct IPopUpInfo;
struct LoopActionMasterData;
struct Main;
class Highlights;

// Work that takes its time and begins anew when it is done: resting, a day in the field, copying the parish
// register. Each lap may have a price; then it tires the hero and earns by the second, and pays when the
// gauge is full. The lap survives a night's sleep and ends with the life.
class LoopAction : public IReleaseComplete {
 public:
  LoopAction(Main& main, const LoopActionMasterData& data);

  const LoopId kind;
  const LoopActionMasterData& data;

  // Its row.
  bool IsActive() const { return IsReleased() && !IsCompleted(); }  // it is to be had in this life
  bool IsShown() const;                                             // and on this page
  bool CanClick() const;
  void ExecuteClick();  // the hero turns to it, if he can
  bool HasGauge() const { return _plus > 0; }
  double CurrentProgress() const;           // 0 to 1
  double HowManySecondsToComplete() const;  // 0 without a gauge
  std::shared_ptr<const IPopUpInfo> Info() const;
  std::string Description() const;  // costs and effects, for tooltips that speak of something else too
  void Highlight(Highlights& highlights) const;

  // What keeps it from running.
  bool MeetsRestrictions() const;
  bool ShouldButCantPayInitCost() const;
  bool CantPayProgressCost(float seconds) const;
  bool EffectIsCapped() const;

  // Works until the lap is done or something stops it.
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

 private:
  double CommonEffectFactor() const;
  double RowIntervalFactor() const;
  double LimitedIntervalFactor(float interval) const;
  void SliderFullAction();

  bool Requires() const override;
  void ReleasedAction() override;
  bool CompleteCondition() const override;
  void CompletedAction() override;

  Main& _main;
  double _max;   // the full gauge
  double _plus;  // what a second of work adds to it, at normal speed
};
