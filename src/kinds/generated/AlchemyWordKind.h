#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class AlchemyWordKind : int {
    /* 0 */ nothing, ingredientSettingTitle, alchemyPotTitle, plateTitle, transmute, dusts, tarot, mixScore, Smash, Replace,
    /* 10 */ Pick, PickOpposite, TarotCard, deal, tier, Upright, Reversed, reserved17,
};

namespace DomainAlchemyWord {
inline constexpr AlchemyWordId
    mixScore{AlchemyWordKind::mixScore}, tarot{AlchemyWordKind::tarot}, TarotCard{AlchemyWordKind::TarotCard},
    deal{AlchemyWordKind::deal}, tier{AlchemyWordKind::tier}, Upright{AlchemyWordKind::Upright},
    Reversed{AlchemyWordKind::Reversed};
}  // namespace DomainAlchemyWord
// clang-format on
