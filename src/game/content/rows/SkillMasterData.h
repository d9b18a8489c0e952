#pragma once

#include <optional>
#include <vector>

#include "game/conditions/Condition.h"
#include "game/content/rows/SkillData.h"

// A skill that the hero can learn.
struct SkillMasterData {
  SkillId kind;
  int Rank = 0;
  DealingList cost;
  std::vector<AdditionalEffectId> additionalEffects;
  ConditionList requireConditions;
  std::optional<SkillData> skill;
};
