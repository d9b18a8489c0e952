#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class QuestProgressEffectKind : int {
    /* 0 */ nothing, woodenStatus, weed, herb, flower, medicine, wood, firewood, stone, pelt,
    /* 10 */ leather, muddy_mucus, dung, wheat, bread, mushroom, apple, slimeJelly, wine, fish,
    /* 20 */ salt, egg, pork, mysteriousMeat, chicken, magic_fiber, scrap_metal, stone_statue,
};

namespace DomainQuestProgressEffect {
inline constexpr QuestProgressEffectId
    nothing{QuestProgressEffectKind::nothing};
}  // namespace DomainQuestProgressEffect
// clang-format on
