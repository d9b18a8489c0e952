#pragma once

#include <vector>

#include "game/content/AllyMasterData.h"
#include "game/content/FlagMasterData.h"
#include "game/core/Condition.h"
#include "game/dealings/Dealing.h"

// A scenario: the aim of one life, reached with a certain step of the story.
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
