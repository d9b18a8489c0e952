#pragma once

#include <vector>

#include "game/stats/EffectKind.h"
#include "kinds/generated/Ids.h"

// A unique piece of equipment that isn't drawn but made by hand.
struct CustomUniqueEquipmentMasterData {
  struct PassiveSkillData {
    EffectId effect;
    float quality = 0;
  };

  UniqueEquipmentNameId Id;
  std::vector<AdditionalEffectId> AdditionalEffectIds;
  std::vector<PassiveSkillData> Effects;
};
