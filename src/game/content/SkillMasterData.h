#pragma once

#include <optional>
#include <vector>

#include "game/content/SkillData.h"
#include "game/core/Condition.h"

// A skill that the hero can learn.
struct SkillMasterData {
  SkillId kind;
  int Rank = 0;
  DealingList cost;
  std::vector<AdditionalEffectId> additionalEffects;
  ConditionList requireConditions;
  std::optional<SkillData> skill;
};
