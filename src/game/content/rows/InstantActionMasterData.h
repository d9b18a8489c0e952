#pragma once

#include <vector>

#include "game/conditions/Condition.h"
#include "game/dealings/Dealing.h"
#include "kinds/generated/EffectDealingSummaryKind.h"

// An action that is done at once by a click: pulling weeds, selling herbs.
struct InstantActionMasterData {
  InstantId kind;
  DealingList cost, effect;
  std::vector<AreaId> Areas;
  ConditionList requireConditions, completeConditions, restrictions;
  bool canWorkInOffline = true;
  EffectDealingSummaryId Destination = EffectDealingSummaryKind::instantAction;
  bool ToShowClearedNum = false;
  FolderInstantId folderId;
  bool shouldUseCommonFolder = false;
};
