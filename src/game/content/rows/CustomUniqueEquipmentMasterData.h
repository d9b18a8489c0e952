#pragma once

#include <vector>

#include "kinds/EffectKind.h"
#include "kinds/generated/Ids.h"

// Unique equipment with fixed effects, which are not drawn at random.
struct CustomUniqueEquipmentMasterData {
  struct PassiveSkillData {
    EffectId effect;
    float quality = 0;
  };

  UniqueEquipmentNameId Id;
  std::vector<AdditionalEffectId> AdditionalEffectIds;
  std::vector<PassiveSkillData> Effects;
};
