#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "game/conditions/Condition.h"
#include "game/dealings/BulkDealing.h"
#include "game/stats/LevelEffect.h"
#include "kinds/generated/Ids.h"

struct IBigCalculateMethod;
struct ICalculateMethod;

// What is fixed about a routine, whoever practises it and however well.
struct RoutineMasterData {
  RoutineId kind;
  LevelEffectSummaryId group;  // the family: its effects are added up there

  ConditionList setActives;         // its row is shown
  ConditionList requireConditions;  // any of them releases it; without any, only a reward does
  ConditionList completeConditions;
  ConditionList restrictions;                                       // all must hold for it to go on
  std::vector<std::function<bool(const Main&)>> canAllocateAgents;  // for habits that choose by themselves

  std::vector<EffectGrowth> newLevelEffects;
  SingleEffectId familyEffect;  // a number that makes the whole family stronger

  using Curve = std::shared_ptr<const ICalculateMethod>;
  void AddEffect(const EffectKind& effect, StatsType type, Curve curve);
  // On health, attack and defence, and on the magical two.
  void AddEffectOnStatuses(StatsType type, const Curve& curve);
};

// For what everybody can do on the first day of a life.
ConditionList FromTheStart();

// One that habits practise.
struct HabitRoutineMasterData : RoutineMasterData {
  std::vector<CurrentResource_BulkDealing> cost;       // of each level, before the practice for it begins
  std::vector<CurrentResource_BulkDealing> effect;     // paid out with each level
  std::shared_ptr<const ICalculateMethod> costMethod;  // what it is multiplied by; none: always 1
  std::shared_ptr<const IBigCalculateMethod> intervalMethod;  // the practice that each level takes
  bool ToResetAfterAscend = true;                             // the dark ritual takes the levels away
  std::function<void(Main&)> onSliderIsMax;                   // more to do with each level
};
