#pragma once

#include <string>
#include <vector>

#include "game/pages/Filters.h"
#include "kinds/generated/Ids.h"

// Finds a piece by its name or by what it does. The player chooses which of them the letters are looked for
// in.
struct EquipmentFilter {
  EquipmentFilterId id;  // at first in all of them
  TextFilter text;

  bool ToBeActive(const std::string& name, const std::vector<std::string>& passiveSkill,
                  const std::vector<AdditionalEffectId>& additionalEffects) const;
};
