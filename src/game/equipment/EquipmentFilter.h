#pragma once

#include <string>
#include <vector>

#include "game/pages/Filters.h"
#include "kinds/generated/Ids.h"

// Finds equipment by its name, passive effects or additional effects. The player chooses which are searched.
struct EquipmentFilter {
  EquipmentFilterId id;  // all of them at first
  TextFilter text;

  bool ToBeActive(const std::string& name, const std::vector<std::string>& passiveSkill,
                  const std::vector<AdditionalEffectId>& additionalEffects) const;
};
