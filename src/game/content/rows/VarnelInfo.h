#pragma once

#include <vector>

#include "game/conditions/Condition.h"
#include "game/content/rows/AllyMasterData.h"
#include "game/content/rows/FlagMasterData.h"
#include "game/dealings/Dealing.h"

// A scenario, which is cleared by a certain story step.
struct VarnelInfo {
  ::VarnelId VarnelId;
  UpgradeId UpgradeIdToClear;
  int MaxClearNum = 0;
  DealingList FirstClearBonus, EachClearBonus, CompleteClearBonus;
  std::vector<AddResourceEffectData> ResourcePassiveSkill;
  ConditionList Restrictions;  // until it has been cleared once
  ConditionList ConditionToShowName;
  std::vector<FlagId> RequiredFlags;
};
