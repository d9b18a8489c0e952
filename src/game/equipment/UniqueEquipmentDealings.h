#pragma once

#include "game/dealings/Dealing.h"
#include "kinds/generated/Ids.h"

enum class UniqueEquipmentDraw;

// Rewards of unique equipment, drawn at random or with fixed effects. They need a free place for it.
std::shared_ptr<Normal_Dealing> UniqueEquipmentGetDealing(UniqueEquipmentDraw draw, bool isShown);
std::shared_ptr<Normal_Dealing> UniqueEquipmentCustomGetDealing(UniqueEquipmentNameId name);
