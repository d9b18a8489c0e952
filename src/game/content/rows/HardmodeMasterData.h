/*
 * Describes one hard mode as plain data: its scenario, when it opens, what it restricts and what
 * its clears pay.
 */
#pragma once

#include <vector>

#include "game/conditions/Condition.h"
#include "game/dealings/Dealing.h"
#include "kinds/generated/Ids.h"

// A hard mode of a scenario.
struct HardmodeMasterData {
  struct SpecificReward {
    // The number of clears that this reward belongs to, beside the `rewards` of every clear.
    int clearedNum = 0;
    DealingPtr reward;
  };

  HardmodeId kind;
  VarnelId varnelKind;
  HardmodeLabelId label;
  int maxClearNum = 0;
  ConditionPtr toBeActive;
  std::vector<HardmodeRestrictionId> restriction;
  int initial_level = 0, increase_level_per_clear = 0;  // of pride
  DealingList rewards;                                  // of every clear
  std::vector<SpecificReward> specificRewards;
};
