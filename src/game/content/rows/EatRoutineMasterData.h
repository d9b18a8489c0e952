#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "game/conditions/Condition.h"
#include "game/content/rows/EffectGrowth.h"
#include "game/dealings/BulkDealing.h"

// A routine of greed or gluttony: it consumes something and gains levels from that.
struct EatRoutineMasterData {
  RoutineId kind;
  ConditionList requireConditions;
  std::vector<BulkDealingPtr> costs;
  double plusWholePower = 0;
  std::vector<EffectGrowth> newLevelEffects;
  std::shared_ptr<const ICalculateMethod> needExpMethod;
  // The button beside a dish that cooks more of it: one of the two, or neither.
  std::optional<InstantId> instantShortcut;
  std::optional<LoopId> loopShortcut;
  std::string shortcutName;
};
