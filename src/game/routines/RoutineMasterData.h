#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "game/conditions/Condition.h"
#include "game/resources/BulkResourceDealings.h"
#include "game/stats/LevelEffect.h"
#include "kinds/generated/Ids.h"

struct IBigCalculateMethod;
struct ICalculateMethod;

// The fixed data of a routine: conditions and effects.
struct RoutineMasterData {
  RoutineId kind;
  LevelEffectSummaryId group;  // where the effects of its family are added up

  ConditionList requireConditions;  // any of them releases it; without any, only a reward does
  ConditionList restrictions;       // all must hold for it to go on
  ElementId page;                   // a plan assigns habits to it while this page is open; none: always

  std::vector<EffectGrowth> newLevelEffects;
  SingleEffectId familyEffect;  // a stat that multiplies the effects of the whole family

  using Curve = std::shared_ptr<const ICalculateMethod>;
  void AddEffect(const EffectKind& effect, StatsType type, Curve curve);
  // On health, attack and defence, and on the magical two.
  void AddEffectOnStatuses(StatsType type, const Curve& curve);
};

// Released at the start of every life.
ConditionList FromTheStart();

// A routine that habits work on.
struct HabitRoutineMasterData : RoutineMasterData {
  std::vector<CurrentResource_BulkDealing> cost;       // paid once for each level, before progress begins
  std::vector<CurrentResource_BulkDealing> effect;     // paid out with each level
  std::shared_ptr<const ICalculateMethod> costMethod;  // what it is multiplied by; none: always 1
  std::shared_ptr<const IBigCalculateMethod> intervalMethod;  // the progress that each level takes
  bool ToResetAfterAscend = true;                             // a dark ritual sets the level to 0
  std::function<void(Main&)> onSliderIsMax;  // called at each level, not for those gained while away
};
