#pragma once

#include <optional>
#include <vector>

#include "game/conditions/Condition.h"
#include "game/content/rows/FlagMasterData.h"
#include "game/dealings/Dealing.h"
#include "kinds/generated/Ids.h"

// Something that takes its time and begins anew when it is done: resting, farm work.
struct LoopActionMasterData {
  LoopId kind;
  double maxValue = 60;                 // seconds of work in one lap
  std::optional<double> plusValue = 1;  // progress a second; without it there is no gauge
  DealingList initCost, completeEffect;
  DealingList progressCost, progressEffect;  // for a second of work
  ConditionList restrictions, requireConditions, completeConditions;
  Dependency Event;
  std::vector<AreaId> Areas;
  bool enableSloth = true;           // may be queued
  bool enableIntervalFactor = true;  // gets faster with the numbers for speed
  FolderLoopId folderId;
  bool shouldUseCommonFolder = false;
};
