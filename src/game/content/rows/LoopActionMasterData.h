#pragma once

#include <optional>
#include <vector>

#include "game/conditions/Condition.h"
#include "game/content/rows/FlagMasterData.h"
#include "game/dealings/Dealing.h"
#include "kinds/generated/Ids.h"

// Work: takes a time and repeats until it is stopped, such as farm work or resting.
struct LoopActionMasterData {
  LoopId kind;
  double maxValue = 60;                 // seconds that a run takes
  std::optional<double> plusValue = 1;  // progress in a second; nullopt: without a progress bar
  DealingList initCost, completeEffect;
  DealingList progressCost, progressEffect;  // for a second of work
  ConditionList restrictions, requireConditions, completeConditions;
  Dependency Event;
  std::vector<AreaId> Areas;
  bool enableSloth = true;           // may be queued
  bool enableIntervalFactor = true;  // stats for speed apply
  FolderLoopId folderId;
  bool shouldUseCommonFolder = false;
};
