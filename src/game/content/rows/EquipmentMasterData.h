#pragma once

#include <cstdint>
#include <vector>

#include "game/conditions/Condition.h"
#include "game/content/rows/EffectGrowth.h"
#include "game/dealings/BulkDealing.h"
#include "game/dealings/Dealing.h"

// A value that counts from a bonus level of the equipment on.
template <class T>
struct FromBonusLevel {
  int64_t level = 0;
  T value;
};

// Normal equipment: forged once, then available and upgraded in all lives.
struct EquipmentMasterData {
  struct ResourceCost {
    ResourceId resource;
    double RequiredValue = 0;
  };
  struct ResearchCost {
    AllyId ally;
    double RequiredValue = 0;
  };

  EquipmentId kind;
  std::vector<ResourceCost> initResourceCost;
  std::vector<ResearchCost> initResearchCost;
  ConditionList requireConditions, completeConditions;
  std::vector<FromBonusLevel<EffectGrowth>> passiveSkill;
  std::vector<FromBonusLevel<AdditionalEffectId>> additionalEffects;
  std::vector<int64_t> randomAdditionalEffects;  // the bonus levels that each unlock a random effect
  std::vector<FromBonusLevel<float>> passiveSkillMultiplier;
  std::vector<AdditionalEffectId> AdditionalEffectCandidates;
  std::vector<BulkDealingPtr> additionalLevel_costs, bonusAdditionalLevel_costs;
  DealingList ReLotteryCost;
};
